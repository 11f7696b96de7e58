import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { GameStateIcon, stateOf } from '#games/catalog/components/GameStateIcon.tsx';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

interface SearchGameCardProps {
  uniqueName: string;
  openGame: () => void;
}

export function SearchGameCard({ uniqueName, openGame }: SearchGameCardProps) {
  const game = useAppSelector(({ games }) =>
    games.list.find((item) => item.uniqueName === uniqueName),
  );
  if (!game) return null;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={game.visibleName}
      onPress={openGame}
      style={styles.row}
    >
      <View style={styles.words}>
        <AppText bold style={styles.name}>
          {game.visibleName}
        </AppText>
        <AppText style={styles.category}>{game.categoryTitle}</AppText>
      </View>
      <View style={styles.frame}>
        <Image source={{ uri: game.icon }} resizeMode="contain" style={styles.icon} />
        <GameStateIcon state={stateOf(game)} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 24 },
  words: { flex: 1, marginRight: 16 },
  name: { fontSize: 24, letterSpacing: 0.2, color: '#323232' },
  category: { marginTop: 4 },
  frame: { padding: 4, borderWidth: 1, borderColor: '#e4e4e4', borderRadius: 16 },
  icon: { width: 96, height: 96, borderRadius: 12, backgroundColor: 'white' },
});
