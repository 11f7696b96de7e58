/** Daily goal of children whose family has chosen none, in seconds of play. */
export const DEFAULT_GOAL_SECONDS = 960;

/** The daily goals that parents can choose from. */
export const goalTiers = [
  { tier: 'basic', seconds: 480 },
  { tier: 'casual', seconds: 960 },
  { tier: 'engaged', seconds: 1800 },
] as const;

export type GoalTier = (typeof goalTiers)[number]['tier'];

/** For 0, when the goal is not loaded yet, returns the tier of the default goal. */
export const tierOfGoal = (goalSeconds: number): GoalTier =>
  goalTiers.find(({ seconds }) => seconds === (goalSeconds || DEFAULT_GOAL_SECONDS))?.tier ??
  'basic';

export const secondsOfTier = (goalTier: GoalTier): number =>
  goalTiers.find(({ tier }) => tier === goalTier)?.seconds ?? 0;
