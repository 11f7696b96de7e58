import { setStreakData, updateGoal } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { ActiveGoal, UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { cachedStreakData, keepStreakData } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { USUAL_GOAL } from './goalTiers.ts';
import { KavuniStreakNotifications } from './reminders/streak.ts';

export interface Goal {
  /** Seconds of play a day; 0 until known. */
  goal: number;
  /** Days in a row. One that ended yesterday can still go on today. */
  streak: number;
}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

export function streakNow({ history }: UserTargetStatus): number {
  const of = (day: string) => history.findLast(({ date }) => date === day);
  return (of(daysAgo(0)) ?? of(daysAgo(1)))?.streak ?? 0;
}

export const goalIn = ({ activeTargets: [target] }: UserTargetStatus): number =>
  target ? target.goal : USUAL_GOAL;

const isSelected = (childId: string) => store.getState().common.child?.id === childId;

function show(status: UserTargetStatus): void {
  // The store shows the selected child.
  if (!isSelected(status.ownerId)) return;
  const highestStreak = status.activeTargets[0]?.highestStreak ?? 0;
  store.dispatch(setStreakData(streakNow(status), highestStreak, goalIn(status)));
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

let saved = 0;
/** A status that was asked for before the last of them may still tell the goal before. */
export const goalsSaved = (): number => saved;

/** Takes a new goal into what is known of the child's days. */
export function keepGoal(childId: string, goal: number): void {
  saved++;
  const status = known(childId) ?? UserTargetStatus.create({ ownerId: childId });
  const target = ActiveGoal.create({ ...status.activeTargets[0], goal });
  keepStreakData({ ...status, activeTargets: [target] });
  if (isSelected(childId)) store.dispatch(updateGoal(goal));
}

const isMet = (seconds: number, goal: number) => goal > 0 && seconds >= goal;

/** With today if it meets the goal of now. The service may not have been asked since a play or a new goal. */
function streakWithToday(childId: string, status: UserTargetStatus): number {
  const goal = goalIn(status);
  const today = status.history.find(({ date }) => date === daysAgo(0));
  const told = today?.progress ?? 0;
  const played = Math.max(told, KavuniStreakNotifications.getGamePlayDuration(childId));
  const isCounted = isMet(told, today?.goal || goal);
  return streakNow(status) - Number(isCounted) + Number(isMet(played, goal));
}

/** What a full device could not keep is still on show while the child is selected. */
export function goalOf(childId: string): Goal {
  const status = known(childId);
  if (status) return { goal: goalIn(status), streak: streakWithToday(childId, status) };
  const { activeGoal, currentStreak } = store.getState().common;
  return isSelected(childId) ? { goal: activeGoal, streak: currentStreak } : { goal: 0, streak: 0 };
}
