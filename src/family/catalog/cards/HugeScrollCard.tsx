import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { findGame } from '#family/games/findGame.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Divider } from '#packages/kavuni-ui/index.ts';
import { type CardProps, textIn } from './card.ts';
import { HugeGameCard, useStep } from './HugeGameCard.tsx';

/** Large games side by side; a swipe moves on by the width of the window. */
export function HugeScrollCard({ group, language, allGames, navigation }: CardProps) {
  const isWide = useAppSelector((state) => state.common.orientation === 'landscape') || IS_IPAD;
  const step = useStep();
  const [isShown, setShown] = useState(false);
  const hasGame = group.items.some(({ id }) => findGame(allGames, id));
  useEffect(() => {
    if (hasGame) setShown(true);
  }, [hasGame]);
  if (!isShown) return null;
  return (
    <View style={styles.card}>
      <AppText variant="display1" accessibilityRole="header" style={styles.title}>
        {textIn(language, group.title)}
      </AppText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        decelerationRate="fast"
        snapToInterval={step}
        snapToAlignment="start"
        contentContainerStyle={styles.games}
      >
        {group.items.map(({ id }) => (
          <HugeGameCard
            key={id}
            gameId={id}
            width={isWide ? step / 2 : step}
            navigation={navigation}
          />
        ))}
      </ScrollView>
      <Divider size="thin" position="center" style={styles.divider} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 24 },
  title: { marginHorizontal: 16 },
  games: { paddingLeft: 16 },
  divider: { marginTop: 24 },
});
