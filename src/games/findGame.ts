import type { GameRecord } from './record.ts';

type Games = readonly GameRecord[];

/** Catalogues name hundreds of games; each list is read through once. */
const indexes = new WeakMap<Games, Map<string, GameRecord>>();

function indexOf(list: Games): Map<string, GameRecord> {
  const index = new Map<string, GameRecord>();
  for (const game of list) {
    for (const id of [game.gameId, game.uniqueName]) if (!index.has(id)) index.set(id, game);
  }
  indexes.set(list, index);
  return index;
}

/** Links and catalogues name a game by its id or by its unique name. */
export const findGame = (list: Games, id: unknown): GameRecord | undefined =>
  typeof id === 'string' ? (indexes.get(list) ?? indexOf(list)).get(id) : undefined;
