import { getLevel, getLevels, keepLevel, type LPLevelRecord } from '#games/path/levels.ts';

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
  const held = getLevel(childId, level);
  if (!held) return;
  keepLevel({
    ...held,
    starsEarned: held.starsEarned + stars,
    numberOfPlay: held.numberOfPlay + 1,
    revision: held.revision + 1,
    completedAt: held.completedAt ?? new Date(),
  });
}
