import { getLevel, getLevels, type LPLevelRecord } from '#games/path/levels.ts';
import { storage, LearningPathLevelsTable as table } from '#sdk/storage/index.ts';

/** The level of the path that is played, with what its game is started with. */
export const levelOf = (childId: string, level: number): LPLevelRecord | undefined =>
  getLevel(childId, level);

/** The next level after one that asks for this game. */
export const nextLevelWith = (
  childId: string,
  after: number,
  gameId: string,
): LPLevelRecord | undefined => getLevels(childId, after).find((one) => one.gameId === gameId);

/** The raised revision lets the app's next exchange tell the service. */
export function completeLevel(childId: string, level: number, stars: number): void {
  storage().db.execute(
    `UPDATE ${table} SET total_stars_earned = total_stars_earned + $3, num_of_play = num_of_play + 1, completed_at = COALESCE(completed_at, $4), revision = revision + 1 WHERE child_id = $1 AND level = $2`,
    [childId, level, stars, Date.now()],
  );
}
