import { colors } from '#packages/kavuni-ui/index.ts';
import type { GoalStatus } from './goalStatus.ts';

/** The ring and the bubbles are full when this many times the goal has been played. */
const GOALS_IN_RING = 4;

/** Returns how far the ring or a bubble is filled, from 0 to 1. */
export const ringProgress = (seconds: number, goalSeconds: number): number =>
  goalSeconds > 0 ? Math.min(seconds / (GOALS_IN_RING * goalSeconds), 1) : 0;

/** Rounds down, but counts an incomplete first minute as 1. */
export const wholeMinutes = (minutes: number): number =>
  minutes < 1 ? Math.ceil(minutes) : Math.floor(minutes);

export const streakStatuses = {
  noStreak: { text: 'mychild.streakStatus.freshStart', color: colors.mono.black },
  playedaBit: { text: 'mychild.streakStatus.playedaBit', color: colors.mono.black },
  goalReached: { text: 'mychild.streakStatus.goalReached', color: colors.brand.orange },
  overPlayed: { text: 'mychild.streakStatus.goalReached', color: colors.orange.dark1 },
  streakLost: { text: 'mychild.streakStatus.streakLost', color: colors.mono.black },
} as const;

interface Today {
  /** Minutes played. */
  played: number;
  /** Minutes. */
  goal: number;
  currentStreak: number;
  highestStreak: number;
}

export function streakStatusOf({
  played,
  goal,
  currentStreak,
  highestStreak,
}: Today): keyof typeof streakStatuses {
  if (goal > 0) {
    if (played >= 2 * goal) return 'overPlayed';
    if (played >= goal) return 'goalReached';
    if (played > 0) return 'playedaBit';
  }
  return played === 0 && currentStreak === 0 && highestStreak > 0 ? 'streakLost' : 'noStreak';
}

/**
 * Returns the colour for a play time. Exactly the goal still gets `belowColor`, although `streakStatusOf`
 * already returns 'goalReached'.
 */
export function playedColor<Below>(
  played: number,
  goal: number,
  reachedColor: string,
  belowColor: Below,
) {
  if (goal > 0 && played > 2 * goal) return colors.orange.dark1;
  return goal > 0 && played > goal ? reachedColor : belowColor;
}

export interface ShownGoal {
  /** Seconds. */
  goal: number;
  streak: number;
}

/** Returns the goal and the streak to show after a change of the goal, until a new status is loaded. */
export function applyGoalChange(shownGoal: ShownGoal, goal: number, status: GoalStatus): ShownGoal {
  const playedSeconds = status.data.at(-1)?.value ?? 0;
  if (shownGoal.goal > playedSeconds && goal < playedSeconds)
    return { goal, streak: status.currentStreak + (goal < status.currentGoal ? 1 : 0) };
  if (shownGoal.goal < playedSeconds && goal > playedSeconds)
    return { goal, streak: status.currentStreak - (goal > status.currentGoal ? 1 : 0) };
  return { ...shownGoal, goal };
}
