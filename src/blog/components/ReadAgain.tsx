import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { Button, colors, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { WikiCardItem } from '../posts.ts';
import { WikiCard } from './WikiCard.tsx';

const MIN_TWO_CARDS_WIDTH = 450;

interface ReadAgainProps {
  cards: WikiCardItem[];
  open: (slug: string) => void;
  openAll: () => void;
}

/** A row of posts that the parent has read. */
export function ReadAgain({ cards, open, openAll }: ReadAgainProps) {
  const { width } = useWindowDimensions();
  const cardWidth =
    IS_IPAD || width > MIN_TWO_CARDS_WIDTH
      ? width / 2 - 2 * (FAMILY_MARGIN - 10)
      : width - 2 * FAMILY_MARGIN;
  return (
    <View style={styles.band}>
      <View style={styles.head}>
        <KavuniText variant="title1" accessibilityRole="header">
          {t('wiki.readAgain')}
        </KavuniText>
        <Button size="small" apperance="subtle" title={t('wiki.seeAll')} onPress={openAll} />
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        decelerationRate="fast"
        snapToAlignment="center"
        snapToInterval={cardWidth + GAP}
        contentContainerStyle={styles.cards}
      >
        {cards.map((item) => (
          <WikiCard key={item.slug} item={item} onPress={open} style={{ width: cardWidth }} />
        ))}
      </ScrollView>
    </View>
  );
}

const GAP = 16;

const styles = StyleSheet.create({
  band: { marginBottom: 24, paddingVertical: 24, backgroundColor: colors.grayscale.a1light },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 16,
    marginBottom: 16,
  },
  cards: { gap: GAP, paddingHorizontal: 16 },
});
