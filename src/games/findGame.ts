import type { GameRecord } from './record.ts';

type Games = readonly GameRecord[];

/** One index for each list, because catalogues look up hundreds of games. */
const indexes = new WeakMap<Games, Map<string, GameRecord>>();

function createIndex(list: Games): Map<string, GameRecord> {
  const index = new Map<string, GameRecord>();
  for (const game of list) {
    for (const id of [game.gameId, game.uniqueName]) if (!index.has(id)) index.set(id, game);
  }
  indexes.set(list, index);
  return index;
}

/** Finds a game by its id or its unique name: links and catalogues may contain either. */
export const findGame = (list: Games, id: unknown): GameRecord | undefined =>
  typeof id === 'string' ? (indexes.get(list) ?? createIndex(list)).get(id) : undefined;
