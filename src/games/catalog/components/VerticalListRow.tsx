import { StyleSheet, View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { Divider, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { openGameAndNavigate } from '../../actions.ts';
import { GameActionButton } from './GameActionButton.tsx';
import { GameIconCard, type GameInput, useGame } from './GameIconCard.tsx';

/** A game with a large icon, as a row of full width. */
export function VerticalListRow({
  navigation,
  ...gameInput
}: GameInput & { navigation: Pick<Navigation, 'navigate'> }) {
  const dispatch = useAppDispatch();
  const game = useGame(gameInput);
  if (!game) return null;
  const open = () => dispatch(openGameAndNavigate(game, navigation));
  return (
    <>
      <View style={styles.row}>
        <GameIconCard game={game} navigation={navigation} style={styles.icon} />
        <View style={styles.column}>
          <Pressable accessibilityRole="button" onPress={() => requestAnimationFrame(open)}>
            <KavuniText variant="body" style={styles.name}>
              {game.visibleName}
            </KavuniText>
            <KavuniText variant="caption" color="textSecondary">
              {game.categoryTitle}
            </KavuniText>
          </Pressable>
          <View style={styles.space} />
          <View style={styles.action}>
            <GameActionButton game={game} navigation={navigation} />
          </View>
        </View>
      </View>
      <Divider size="thin" position="center" />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: 16 },
  icon: { width: 128, height: 128, marginRight: 16 },
  column: { flex: 1, paddingTop: 4 },
  name: { fontFamily: 'Nunito-Bold' },
  space: { flex: 1, minHeight: 8 },
  action: { alignSelf: 'flex-end' },
});
