import { setStreakData } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import type { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { cachedStreakData, keepStreakData } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';

const DEFAULT_GOAL = 480;

export interface Goal {
  /** Seconds of play a day; 0 until known. */
  goal: number;
  /** Days in a row. One that ended yesterday can still go on today. */
  streak: number;
}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

export function streakNow({ history }: UserTargetStatus): number {
  const days = [daysAgo(1), daysAgo(0)];
  return history.findLast(({ date }) => days.includes(date))?.streak ?? 0;
}

function show(status: UserTargetStatus): void {
  // The store shows the selected child.
  if (store.getState().common.child?.id !== status.ownerId) return;
  const [target] = status.activeTargets;
  store.dispatch(
    setStreakData(streakNow(status), target?.highestStreak ?? 0, target?.goal ?? DEFAULT_GOAL),
  );
}

/** Keeps a fresh status, and shows it when its child is selected. */
export function cacheStreakData(status: UserTargetStatus): void {
  keepStreakData(status);
  show(status);
}

const known = (childId: string) => readable(() => cachedStreakData(childId));

/** Shows the selected child's status of an earlier run until a fresh one is there. */
export function loadCachedStreakData(childId: string): void {
  const status = known(childId);
  if (status?.activeTargets.length) show(status);
}

export function goalOf(childId: string): Goal {
  const status = known(childId);
  const goal = status?.activeTargets[0]?.goal ?? 0;
  return { goal, streak: status ? streakNow(status) : 0 };
}
