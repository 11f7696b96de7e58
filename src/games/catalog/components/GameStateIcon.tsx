import { StyleSheet, View } from 'react-native';
import { colors, Icon } from '#packages/kavuni-ui/index.ts';

type GameState = 'active' | 'none';

export const stateOf = ({ isActive }: { isActive: boolean }): GameState =>
  isActive ? 'active' : 'none';

/** A badge in the corner of a game's icon, shown if the child has the game. */
export function GameStateIcon({ state }: { state: GameState }) {
  if (state !== 'active') return null;
  return (
    <View style={styles.badge}>
      <Icon name="check" size={14} color="white" />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -6,
    left: -6,
    width: 26,
    height: 26,
    borderWidth: 2,
    borderColor: 'white',
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand.green,
  },
});
