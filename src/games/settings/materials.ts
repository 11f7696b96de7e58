import { event } from '#sdk/analytics/index.ts';
import type { Settings } from '../savedData.ts';

const SCORES_VALID_MS = 6 * 60 * 1000;

export const SCORE_CACHE = { validMs: SCORES_VALID_MS, ignoreCache: true };

/** Returns the name of a material in the score reports: "apple" for the id `_item_en_apple`. */
export const itemName = (id: string, language: string): string =>
  id.slice(`_item_${language}_`.length);

export function createMaterialChange(
  gameId: string,
  materialId: string,
  status: boolean,
): Settings {
  event('family:games:material-status', { gameId, materialId, status });
  return { [materialId]: status };
}
