import { event } from '#sdk/analytics/index.ts';
import type { Settings } from '../savedData.ts';

const FIGURES_HOLD_FOR = 6 * 60 * 1000;

export const FIGURES = { validMs: FIGURES_HOLD_FOR, ignoreCache: true };

/** The name under which a material's successes are counted. */
export const itemName = (id: string, language: string): string =>
  id.slice(`_item_${language}_`.length);

export function materialChange(gameId: string, materialId: string, status: boolean): Settings {
  event('family:games:material-status', { gameId, materialId, status });
  return { [materialId]: status };
}
