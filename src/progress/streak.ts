import { setStreakData } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import type { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { cachedStreakData, cacheStreakData as keepStreakData } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';

const DEFAULT_GOAL = 480;

const today = () => dayjs().format('YYYY-MM-DD');

const streakToday = ({ history }: UserTargetStatus) =>
  history.findLast(({ date }) => date === today())?.streak ?? 0;

/** Keeps a fresh status and shows it. */
export function cacheStreakData(status: UserTargetStatus): void {
  keepStreakData(status);
  const streak = streakToday(status);
  const [target] = status.activeTargets;
  store.dispatch(setStreakData(streak, target?.highestStreak ?? 0, target?.goal ?? DEFAULT_GOAL));
}

/** Shows the status of an earlier run until a fresh one is there. */
export function loadCachedStreakData(): void {
  const status = readable(cachedStreakData);
  const [target] = status?.activeTargets ?? [];
  if (!status || !target) return;
  const streak = streakToday(status);
  store.dispatch(setStreakData(streak, target.highestStreak, target.goal));
}
