import { setStreakData } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import type { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { cachedStreakData, cacheStreakData as keepStreakData } from '#sdk/storage/index.ts';
import { readable } from './readable.ts';

const DEFAULT_GOAL = 480;

const today = () => dayjs().format('YYYY-MM-DD');

/** Keeps a fresh status and shows it. */
export function cacheStreakData(status: UserTargetStatus): void {
  keepStreakData(status);
  const streak = status.history.findLast(({ date }) => date === today())?.streak ?? 0;
  const [target] = status.activeTargets;
  store.dispatch(setStreakData(streak, target?.highestStreak ?? 0, target?.goal ?? DEFAULT_GOAL));
}

/** Shows the status of an earlier run until a fresh one is there. */
export function loadCachedStreakData(): void {
  const status = readable(cachedStreakData);
  const [target] = status?.activeTargets ?? [];
  if (!target) return;
  const [latest] = status?.history ?? [];
  const streak = latest?.date === today() ? latest.streak : 0;
  store.dispatch(setStreakData(streak, target.highestStreak, target.goal));
}
