import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Divider } from '#packages/kavuni-ui/index.ts';
import { findGame } from '../../findGame.ts';
import { Strip } from '../components/Strip.tsx';
import { type CardProps, textIn } from './card.ts';
import { HugeGameCard, useStep } from './HugeGameCard.tsx';

const INSET = 16;
/** Below it, a name would be broken between its icon and its button. */
const ROOM_FOR_TWO = 640;

/** Large games side by side; a swipe moves on by the width of the window. */
export function HugeScrollCard({ group, language, allGames, navigation }: CardProps) {
  const step = useStep();
  const width = step < ROOM_FOR_TWO ? step : step / 2;
  const [isShown, setShown] = useState(false);
  const known = group.items.filter(({ id }) => findGame(allGames, id));
  const hasGame = known.length > 0;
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
        items={known}
        keyOf={({ id }) => id}
        itemWidth={width}
        inset={INSET}
        draw={({ id }) => <HugeGameCard gameId={id} width={width} navigation={navigation} />}
        decelerationRate="fast"
        snapToInterval={step}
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
