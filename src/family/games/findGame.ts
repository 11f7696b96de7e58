import type { GameRecord } from './record.ts';

/** Links name a game by its id or by its unique name. */
export const findGame = (list: readonly GameRecord[], id: unknown): GameRecord | undefined =>
  typeof id === 'string'
    ? list.find(({ gameId, uniqueName }) => gameId === id || uniqueName === id)
    : undefined;
