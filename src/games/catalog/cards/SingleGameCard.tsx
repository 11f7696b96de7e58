import { StyleSheet, View } from 'react-native';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { findGame } from '../../findGame.ts';
import { GameActionButton } from '../components/GameActionButton.tsx';
import { GameIconCard } from '../components/GameIconCard.tsx';
import { type CardProps, textIn } from './card.ts';

export function SingleGameCard({ group, language, allGames, navigation }: CardProps) {
  const game = findGame(allGames, group.items[0]?.id);
  if (!game) return null;
  return (
    <View style={styles.card}>
      <AppText variant="display3" accessibilityRole="header" style={styles.centred}>
        {textIn(language, group.title)}
      </AppText>
      <GameIconCard game={game} navigation={navigation} style={styles.icon} />
      <AppText variant="display1" style={styles.centred}>
        {game.visibleName}
      </AppText>
      <AppText variant="subbody5">{game.categoryTitle}</AppText>
      <AppText variant="body2" style={[styles.centred, styles.summary]}>
        {textIn(language, group.subtitle) || game.summary}
      </AppText>
      <GameActionButton game={game} navigation={navigation} />
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingTop: 24, paddingHorizontal: 24, backgroundColor: 'white' },
  centred: { textAlign: 'center' },
  icon: { width: 128, height: 128, marginVertical: 16 },
  summary: { maxWidth: 420, marginTop: 8, marginBottom: 16 },
  line: { alignSelf: 'stretch', height: 1, marginTop: 24, backgroundColor: '#ececec' },
});
