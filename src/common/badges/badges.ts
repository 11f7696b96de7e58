import { badges } from '#assets/badges/index.ts';
import { greyBadges } from '#assets/greyBadges/index.ts';

const of = (pictures: Record<string, number>) => (level: number) => pictures[`level${level}`];

/** The badge of a level, 1 to 100. */
export const getBadgeImage = of(badges);

/** The same for a child who has not reached it. */
export const getGreyBadgeImage = of(greyBadges);
