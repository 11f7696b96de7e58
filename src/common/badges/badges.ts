import { badges } from '#assets/badges/index.ts';
import { greyBadges } from '#assets/greyBadges/index.ts';

const imageOf = (pictures: Record<string, number>) => (level: number) => pictures[`level${level}`];

/** The badge of a level, 1 to 100. */
export const getBadgeImage = imageOf(badges);

/** For a child who has not reached the level. */
export const getGreyBadgeImage = imageOf(greyBadges);
