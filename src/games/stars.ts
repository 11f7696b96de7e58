import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { UpdateProgressReq } from '#messages/generated/kavuni/v2/api.ts';
import type { Init } from '#messages/message.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('games.stars');

const MAX_LEVEL = 100;
const MILESTONE_LEVEL = 6;

function starsFor(level: number): number {
  if (level === 1) return 0;
  if (level <= 12) return 6 + Math.floor((level - 1) / 3);
  if (level === MAX_LEVEL) return 1600;
  return Math.floor((level ** 2 * Math.sqrt(level)) / 64 + 0.5);
}

/** For each level, the stars that a child must earn in the previous level to reach it. */
export const levelStarTable = Array.from({ length: MAX_LEVEL }, (_, index) => ({
  level: index + 1,
  stars: starsFor(index + 1),
  name: `level${index + 1}`,
}));

const entryOfLevel = (level: number) => levelStarTable[level - 1];

export const levelStarCount = (level: number): number => entryOfLevel(level)?.stars ?? 0;

/** Calculates a child's total stars from the level, since the service may not count them. */
export const totalStarsOf = ({ level, levelStarCount }: Child): number =>
  levelStarTable.slice(0, level || 1).reduce((sum, { stars }) => sum + stars, levelStarCount);

type Progress = Init<UpdateProgressReq>;

/** The child rises by one level at most. */
export function calculateProgress(stars: number, child?: Child): Progress {
  const level = child?.level || 1;
  const levelStars = (child?.levelStarCount ?? 0) + stars;
  const currentLevel = entryOfLevel(level);
  const nextLevel = entryOfLevel(level + 1);
  const isLevelUp = currentLevel && nextLevel && levelStars >= nextLevel.stars;
  return {
    starsEarned: stars,
    levelStarCount: isLevelUp ? levelStars - nextLevel.stars : levelStars,
    ...(isLevelUp && {
      newLevel: nextLevel.level,
      badgesEarned: [{ name: currentLevel.name, level }],
    }),
  };
}

/** Like `calculateProgress`, but also reports a new level to analytics. Used when stars are sent. */
export function checkLevelUp(stars: number, child = store.getState().common.child): Progress {
  const progress = calculateProgress(stars, child);
  const { newLevel } = progress;
  if (newLevel) event('fb_mobile_level_achieved', { fb_level: String(newLevel) });
  if (newLevel === MILESTONE_LEVEL)
    event('fb_mobile_achievement_unlocked', { fb_description: `level-${MILESTONE_LEVEL}` });
  logger.warn('req', progress);
  return progress;
}
