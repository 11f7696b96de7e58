import { Alert, type View } from 'react-native';
import { type GameFrame, startGame } from '#games/launcher.ts';
import type { GameRecord } from '#games/record.ts';
import { t } from '#i18n/lookup.ts';
import { logError } from '#sdk/analytics/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

type Settings = Parameters<typeof startGame>[1];

/** What a game takes at most to cover the card: a child's next taps still land there. */
const OPENING = 1000;
let isOpening = false;

/** Starts a game, or says that it could not be. `where` and `fields` tell the log what was tried. */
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
  }, OPENING);
  try {
    await startGame(game, extra, frame);
  } catch (error) {
    logError(where, error, fields);
    Alert.alert(t('premium-pages.errorTitle'), t('no-connection'));
  }
}

/** On iOS a game grows out of the picture that was touched. */
export function withFrame(
  view: View | null,
  look: { color: string; imageUrl: string },
  start: (frame?: GameFrame) => void,
): void {
  if (!IS_IOS || !view) start();
  else view.measureInWindow((x, y, width, height) => start({ x, y, width, height, ...look }));
}
