/** What a parent may choose as the day's goal. */
export const goalTiers = [
  { tier: 'basic', seconds: 480 },
  { tier: 'casual', seconds: 960 },
  { tier: 'engaged', seconds: 1800 },
] as const;

export type GoalTier = (typeof goalTiers)[number]['tier'];

/** The middle one for a child whose goal is not known. */
export const tierOfGoal = (goalSeconds: number): GoalTier =>
  goalSeconds === 0
    ? 'casual'
    : (goalTiers.find(({ seconds }) => seconds === goalSeconds)?.tier ?? 'basic');

export const secondsOfTier = (wanted: GoalTier): number =>
  goalTiers.find(({ tier }) => tier === wanted)?.seconds ?? 0;
