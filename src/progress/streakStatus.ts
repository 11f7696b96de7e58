import { colors } from '#packages/kavuni-ui/index.ts';
import type { GoalStatus } from './goalStatus.ts';

/** Laps that ring and bubbles run, one each time that the goal is reached. */
const LAPS = 4;

/** How far the ring or a bubble is filled, from 0 to 1; empty without a goal. */
export const ringProgress = (seconds: number, goalSeconds: number): number =>
  goalSeconds > 0 ? Math.min(seconds / (LAPS * goalSeconds), 1) : 0;

/** Begun minutes count only until the first is full. */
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
  /** Minutes, as the goal. */
  played: number;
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

/** Unlike the status, a colour waits until more than the goal has been played. */
export function playedColor<Below>(played: number, goal: number, reached: string, below: Below) {
  if (goal > 0 && played > 2 * goal) return colors.orange.dark1;
  return goal > 0 && played > goal ? reached : below;
}

export interface ShownGoal {
  /** Seconds. */
  goal: number;
  streak: number;
}

/** What another goal makes of today's streak, before the service is asked again. */
export function changeGoal(shown: ShownGoal, goal: number, saved: GoalStatus): ShownGoal {
  const played = saved.data.at(-1)?.value ?? 0;
  if (shown.goal > played && goal < played)
    return { goal, streak: saved.currentStreak + (goal < saved.currentGoal ? 1 : 0) };
  if (shown.goal < played && goal > played)
    return { goal, streak: saved.currentStreak - (goal > saved.currentGoal ? 1 : 0) };
  return { ...shown, goal };
}
