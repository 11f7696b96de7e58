import { getLevel, getLevels, type LPLevelRecord, saveLevel } from '#games/path/levels.ts';

export const levelOf = (childId: string, level: number): LPLevelRecord | undefined =>
  getLevel(childId, level);

/** Returns the first level after `previousLevel` that has this game. */
export const findNextLevel = (
  childId: string,
  previousLevel: number,
  gameId: string,
): LPLevelRecord | undefined =>
  getLevels(childId, previousLevel).find((level) => level.gameId === gameId);

/** Adds a play to the level. The higher revision makes the app send the level to the service. */
export function completeLevel(childId: string, level: number, stars: number): void {
  const record = getLevel(childId, level);
  if (!record) return;
  saveLevel({
    ...record,
    starsEarned: record.starsEarned + stars,
    numberOfPlay: record.numberOfPlay + 1,
    revision: record.revision + 1,
    completedAt: record.completedAt ?? new Date(),
  });
}
