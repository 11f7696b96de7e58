import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Divider } from '#packages/kavuni-ui/index.ts';
import { findGame } from '../../findGame.ts';
import { Strip } from '../components/Strip.tsx';
import { type CardProps, textIn } from './card.ts';
import { HugeGameCard, useCardWidth } from './HugeGameCard.tsx';

const INSET = 16;
/** Minimum width for two cards side by side. Their titles need room between icon and button. */
const MIN_TWO_CARDS_WIDTH = 640;

/** A swipe scrolls by one card, or by two if both fit. */
export function HugeScrollCard({ group, language, allGames, navigation }: CardProps) {
  const scrollStep = useCardWidth();
  const width = scrollStep < MIN_TWO_CARDS_WIDTH ? scrollStep : scrollStep / 2;
  const [isShown, setShown] = useState(false);
  const knownItems = group.items.filter(({ id }) => findGame(allGames, id));
  const hasGame = knownItems.length > 0;
  useEffect(() => {
    if (hasGame) setShown(true);
  }, [hasGame]);
  if (!isShown) return null;
  return (
    <View style={styles.card}>
      <AppText variant="display1" accessibilityRole="header" style={styles.title}>
        {textIn(language, group.title)}
      </AppText>
      <Strip
        items={knownItems}
        getKey={({ id }) => id}
        itemWidth={width}
        inset={INSET}
        renderItem={({ id }) => <HugeGameCard gameId={id} width={width} navigation={navigation} />}
        decelerationRate="fast"
        snapToInterval={scrollStep}
        snapToAlignment="start"
        contentContainerStyle={styles.games}
      />
      <Divider size="thin" position="center" style={styles.divider} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 24 },
  title: { marginHorizontal: 16 },
  games: { paddingLeft: INSET },
  divider: { marginTop: 24 },
});
