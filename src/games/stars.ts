import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { UpdateProgressReq } from '#messages/generated/kavuni/v2/api.ts';
import type { Init } from '#messages/message.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('games.stars');

const LEVELS = 100;
const MILESTONE = 6;

function starsFor(level: number): number {
  if (level === 1) return 0;
  if (level <= 12) return 6 + Math.floor((level - 1) / 3);
  if (level === LEVELS) return 1600;
  return Math.floor((level ** 2 * Math.sqrt(level)) / 64 + 0.5);
}

/** The stars that must be collected in the level before to reach each level. */
export const levelStarTable = Array.from({ length: LEVELS }, (_, place) => ({
  level: place + 1,
  stars: starsFor(place + 1),
  name: `level${place + 1}`,
}));

const entryOfLevel = (level: number) => levelStarTable[level - 1];

export const levelStarCount = (level: number): number => entryOfLevel(level)?.stars ?? 0;

/** All that a child has won, as far as its level tells: the service need not count them. */
export const starsOf = ({ level, levelStarCount }: Child): number =>
  levelStarTable.slice(0, level || 1).reduce((sum, { stars }) => sum + stars, levelStarCount);

type Progress = Init<UpdateProgressReq>;

/** What new stars change for a child: at most one level a time. */
export function reckonStars(stars: number, child?: Child): Progress {
  const level = child?.level || 1;
  const levelStars = (child?.levelStarCount ?? 0) + stars;
  const current = entryOfLevel(level);
  const next = entryOfLevel(level + 1);
  const isUp = current && next && levelStars >= next.stars;
  return {
    starsEarned: stars,
    levelStarCount: isUp ? levelStars - next.stars : levelStars,
    ...(isUp && { newLevel: next.level, badgesEarned: [{ name: current.name, level }] }),
  };
}

/** The same for a report to the service, of which the analytics learn too. */
export function checkLevelUp(stars: number, child = store.getState().common.child): Progress {
  const progress = reckonStars(stars, child);
  const { newLevel } = progress;
  if (newLevel) event('fb_mobile_level_achieved', { fb_level: String(newLevel) });
  if (newLevel === MILESTONE)
    event('fb_mobile_achievement_unlocked', { fb_description: `level-${MILESTONE}` });
  logger.warn('req', progress);
  return progress;
}
