import { setStreakData, updateGoal } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { ActiveGoal, UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { cachedStreakData, saveStreakData } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { DEFAULT_GOAL_SECONDS } from './goalTiers.ts';
import { KavuniStreakNotifications } from './reminders/streak.ts';

interface GoalAndStreak {
  /** Seconds of play a day; 0 until loaded. */
  goal: number;
  /** Days in a row on which the goal was met, until today or yesterday. */
  streak: number;
}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

export function streakFromStatus({ history }: UserTargetStatus): number {
  const entryOf = (day: string) => history.findLast(({ date }) => date === day);
  return (entryOf(daysAgo(0)) ?? entryOf(daysAgo(1)))?.streak ?? 0;
}

export const goalFromStatus = ({ activeTargets: [target] }: UserTargetStatus): number =>
  target ? target.goal : DEFAULT_GOAL_SECONDS;

const isSelected = (childId: string) => store.getState().common.child?.id === childId;

function updateStore(status: UserTargetStatus): void {
  // The store has only the selected child's goal and streak.
  if (!isSelected(status.ownerId)) return;
  const highestStreak = status.activeTargets[0]?.highestStreak ?? 0;
  store.dispatch(setStreakData(streakFromStatus(status), highestStreak, goalFromStatus(status)));
}

export function cacheStreakData(status: UserTargetStatus): void {
  saveStreakData(status);
  updateStore(status);
}

const cachedStatus = (childId: string) => tryRead(() => cachedStreakData(childId));

/** The cached status is shown until a new one is loaded. */
export function loadCachedStreakData(childId: string): void {
  const status = cachedStatus(childId);
  if (status?.activeTargets.length) updateStore(status);
}

let goalSaveCount = 0;
/** Increases when a goal is saved. A status that was requested before may still contain the old goal. */
export const getGoalSaveCount = (): number => goalSaveCount;

export function cacheGoal(childId: string, goal: number): void {
  goalSaveCount++;
  const status = cachedStatus(childId) ?? UserTargetStatus.create({ ownerId: childId });
  const target = ActiveGoal.create({ ...status.activeTargets[0], goal });
  saveStreakData({ ...status, activeTargets: [target] });
  if (isSelected(childId)) store.dispatch(updateGoal(goal));
}

const isGoalMet = (seconds: number, goal: number) => goal > 0 && seconds >= goal;

/** Recalculates today, since today's play and the goal can be newer than `status`. */
function streakWithToday(childId: string, status: UserTargetStatus): number {
  const goal = goalFromStatus(status);
  const today = status.history.find(({ date }) => date === daysAgo(0));
  const reportedSeconds = today?.progress ?? 0;
  const playedSeconds = Math.max(
    reportedSeconds,
    KavuniStreakNotifications.getGamePlayDuration(childId),
  );
  const isTodayCounted = isGoalMet(reportedSeconds, today?.goal || goal);
  return streakFromStatus(status) - Number(isTodayCounted) + Number(isGoalMet(playedSeconds, goal));
}

/**
 * If no status is cached, as when the phone's storage is full, returns the store's values for the selected
 * child, and 0 for others.
 */
export function goalAndStreakOf(childId: string): GoalAndStreak {
  const status = cachedStatus(childId);
  if (status) return { goal: goalFromStatus(status), streak: streakWithToday(childId, status) };
  const { activeGoal, currentStreak } = store.getState().common;
  return isSelected(childId) ? { goal: activeGoal, streak: currentStreak } : { goal: 0, streak: 0 };
}
