import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Button } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { changeActivation, openGameAndNavigate } from '../../actions.ts';
import type { GameRecord } from '../../record.ts';
import { tellFailure } from '../../tellFailure.ts';

/** Whether the parent must consent to the camera before the child gets the game. */
export const needsConsent = ({ isActive, labels }: GameRecord): boolean =>
  !isActive && labels['corvanta-emotions-ai-game'] === 'yes' && deviceinfo.edition === 'corvanta';

interface GameActionButtonProps {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
  /** Replaces the default action. */
  onPress?: () => void;
  apperance?: 'default' | 'subtle';
  size?: 'small' | 'medium';
  /** For the game's own page: the button of an added game says "Open" instead of "View". */
  header?: boolean;
}

/** Adds the game for the child. If the child already has it, opens the game's page. */
export function GameActionButton({
  game,
  navigation,
  onPress,
  apperance = 'subtle',
  size = 'small',
  header = false,
}: GameActionButtonProps) {
  const dispatch = useAppDispatch();
  const title = t(
    game.isActive ? (header ? 'games.action.open' : 'games.action.view') : 'games.action.add',
  );
  function handlePress(): void {
    if (onPress) {
      onPress();
      return;
    }
    // The game's page asks for the consent.
    if (game.isActive || needsConsent(game)) {
      dispatch(openGameAndNavigate(game, navigation));
      return;
    }
    logEvent('family:games:activate-game', { gameID: game.gameId });
    dispatch(changeActivation(game.gameId, true, tellFailure));
  }
  return (
    <Button
      title={title}
      accessibilityLabel={`${title} ${game.visibleName}`}
      apperance={apperance}
      size={size}
      onPress={() => requestAnimationFrame(handlePress)}
    />
  );
}
