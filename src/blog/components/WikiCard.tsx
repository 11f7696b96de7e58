import { memo } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CARD_RADIUS } from '#app/constants/layout.ts';
import { resizedImageUrl } from '#common/markdown/imageSize.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import type { WikiCardItem } from '../posts.ts';
import { CARD_PICTURE_WIDTH } from './measures.ts';
import { PostFacts } from './PostFacts.tsx';

interface WikiCardProps {
  item: WikiCardItem;
  onPress: (slug: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A post in a list. */
export const WikiCard = memo(({ item, onPress, style }: WikiCardProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={item.title}
    onPress={() => onPress(item.slug)}
    style={style}
  >
    <Image
      source={{ uri: resizedImageUrl(item.image, CARD_PICTURE_WIDTH), cache: 'force-cache' }}
      resizeMode="cover"
      style={styles.picture}
    />
    {item.tag === 'read' && (
      <View style={styles.pill}>
        <Icon name="check" size={12} color={colors.green.primary3} />
        <KavuniText variant="caption" style={styles.read}>
          {t('wiki.read')}
        </KavuniText>
      </View>
    )}
    <View style={styles.words}>
      <KavuniText variant="overline" color="primary">
        {item.category}
      </KavuniText>
      <KavuniText variant="title1">{item.title}</KavuniText>
    </View>
    <PostFacts minutes={item.subtitle} date={item.date} />
  </Pressable>
));

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    height: 192,
    borderRadius: CARD_RADIUS,
    backgroundColor: colors.grayscale.a2light,
  },
  pill: {
    position: 'absolute',
    top: 12,
    left: 12,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 16,
    backgroundColor: 'white',
  },
  read: { marginLeft: 6, color: colors.green.primary3 },
  words: { marginTop: 16, marginBottom: 8 },
});
