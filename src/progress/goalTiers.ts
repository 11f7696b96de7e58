/** Seconds of play a day, for a child whose family has chosen none. */
export const USUAL_GOAL = 960;

/** What a parent may choose as the day's goal. */
export const goalTiers = [
  { tier: 'basic', seconds: 480 },
  { tier: 'casual', seconds: 960 },
  { tier: 'engaged', seconds: 1800 },
] as const;

export type GoalTier = (typeof goalTiers)[number]['tier'];

/** That of the usual goal while the child's is not known. */
export const tierOfGoal = (goalSeconds: number): GoalTier =>
  goalTiers.find(({ seconds }) => seconds === (goalSeconds || USUAL_GOAL))?.tier ?? 'basic';

export const secondsOfTier = (wanted: GoalTier): number =>
  goalTiers.find(({ tier }) => tier === wanted)?.seconds ?? 0;
