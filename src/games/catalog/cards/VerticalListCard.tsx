import { StyleSheet, View } from 'react-native';
import { useIsWide } from '#common/useIsWide.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { findGame } from '../../findGame.ts';
import { VerticalListRow } from '../components/VerticalListRow.tsx';
import { type CardProps, textIn } from './card.ts';

/** Has two columns on a wide screen. */
export function VerticalListCard({ group, language, allGames, navigation }: CardProps) {
  const isWide = useIsWide();
  const knownItems = group.items.filter(({ id }) => findGame(allGames, id));
  if (!knownItems.length) return null;
  return (
    <View style={styles.card}>
      <AppText variant="display1" accessibilityRole="header" style={styles.title}>
        {textIn(language, group.title)}
      </AppText>
      <View style={isWide && styles.grid}>
        {knownItems.map(({ id }) => (
          <View key={id} style={isWide && styles.half}>
            <VerticalListRow gameId={id} navigation={navigation} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 24 },
  title: { marginHorizontal: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%' },
});
