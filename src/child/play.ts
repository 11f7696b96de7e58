import { Alert, type View } from 'react-native';
import { type GameFrame, startGame } from '#games/launcher.ts';
import type { GameRecord } from '#games/record.ts';
import { t } from '#i18n/lookup.ts';
import { logError } from '#sdk/analytics/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

type Settings = Parameters<typeof startGame>[1];

/** After a game was started, taps are ignored for this long, until the game covers the cards. */
const OPENING_MS = 1000;
let isOpening = false;

/** Starts a game, or shows an alert if that fails. `where` and `fields` are for the error log. */
export async function play(
  game: GameRecord,
  where: string,
  fields: Record<string, string>,
  { extra, frame }: { extra?: Settings; frame?: GameFrame } = {},
): Promise<void> {
  if (isOpening) return;
  isOpening = true;
  setTimeout(() => {
    isOpening = false;
  }, OPENING_MS);
  try {
    await startGame(game, extra, frame);
  } catch (error) {
    logError(where, error, fields);
    Alert.alert(t('premium-pages.errorTitle'), t('no-connection'));
  }
}

/** Calls `start`, on iOS with the frame of the tapped picture, from which the game then grows. */
export function withFrame(
  view: View | null,
  appearance: { color: string; imageUrl: string },
  start: (frame?: GameFrame) => void,
): void {
  if (!IS_IOS || !view) start();
  else view.measureInWindow((x, y, width, height) => start({ x, y, width, height, ...appearance }));
}
