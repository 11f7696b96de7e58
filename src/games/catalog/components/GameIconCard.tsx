import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { openGameAndNavigate } from '../../actions.ts';
import { findGame } from '../../findGame.ts';
import type { GameRecord } from '../../record.ts';
import { GameStateIcon, stateOf } from './GameStateIcon.tsx';

export interface GameInput {
  game?: GameRecord;
  /** Id or unique name. Ignored if `game` is given. */
  gameId?: string;
}

export const useGame = ({ game, gameId }: GameInput): GameRecord | undefined =>
  useAppSelector((state) => game ?? findGame(state.games.list, gameId));

interface GameIconCardProps extends GameInput {
  navigation: Pick<Navigation, 'navigate'>;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function GameIconCard({ navigation, disabled, style, ...gameInput }: GameIconCardProps) {
  const dispatch = useAppDispatch();
  const game = useGame(gameInput);
  return (
    <Pressable
      accessibilityRole={disabled ? 'image' : 'button'}
      accessibilityLabel={game?.visibleName}
      disabled={disabled || !game}
      onPress={() => game && dispatch(openGameAndNavigate(game, navigation))}
      style={style}
    >
      {game && (
        <>
          <FirstImage
            urls={[game.icon]}
            cache="force-cache"
            resizeMode="contain"
            style={styles.picture}
          />
          <GameStateIcon state={stateOf(game)} />
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 1, borderRadius: 24 },
});
