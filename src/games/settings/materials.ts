import { event } from '#sdk/analytics/index.ts';
import type { Settings } from '../savedData.ts';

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
