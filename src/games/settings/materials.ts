import { errorMessage } from '#common/failure.ts';
import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import type { Settings } from '../savedData.ts';

const FIGURES_HOLD_FOR = 6 * 60 * 1000;

export const FIGURES = { validMs: FIGURES_HOLD_FOR, ignoreCache: true };

/** Tells that a setting did not reach the service; it goes there with the next change. */
export const tellFailure = (error: unknown): void =>
  tellGrownUp(t('games.failHeader'), errorMessage(String(error)));

/** The name under which a material's successes are counted. */
export const itemName = (id: string, language: string): string =>
  id.slice(`_item_${language}_`.length);

export function materialChange(gameId: string, materialId: string, status: boolean): Settings {
  event('family:games:material-status', { gameId, materialId, status });
  return { [materialId]: status };
}
