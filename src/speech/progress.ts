import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import type { AppThunk } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { DataInterval } from '#messages/generated/apipb/analytics.ts';
import { readColumns, textOf } from '#progress/cells.ts';
import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { timezoneSeconds } from '#sdk/native/device.ts';
import { SimplifiedAnalytics } from '#sdk/rpc/clients.ts';
import { setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';
import type { SpeechProgress } from './slice.ts';

const logger = createLogger('speech.progress');
const CACHE_KEY = 'speech-progress-cache';
const CACHE_VALID_SECONDS = 3600;
const DAYS = 7;
/** A pending request blocks the next one, so it must not stay pending for long. */
const REQUEST_OPTIONS = { timeout: 20_000 };

function readCache(nowSeconds: number): SpeechProgress | undefined {
  const entry = getJsonItem<{ validUntil: number; data: SpeechProgress }>(CACHE_KEY);
  if (!entry) return undefined;
  const { validUntil, data } = entry;
  // An entry that would be valid for too long was saved while the phone's clock was wrong.
  if (validUntil <= nowSeconds || validUntil > nowSeconds + CACHE_VALID_SECONDS) return undefined;
  for (const { byTime } of Object.values(data))
    for (const day of byTime) day.datetime = new Date(day.datetime);
  return data;
}

/** `force` skips the cache. */
export async function fetchProgress(force = false): Promise<SpeechProgress> {
  const nowSeconds = Math.floor(Date.now() / 1000);
  const cachedProgress = force ? undefined : readCache(nowSeconds);
  if (cachedProgress) return cachedProgress;

  const hasLeftAccount = watchAccount();
  const firstDay = dayjs()
    .startOf('day')
    .subtract(DAYS - 1, 'day');
  const days = Array.from({ length: DAYS }, (_, i) => firstDay.add(i, 'day'));
  const response = await new SimplifiedAnalytics().byName(
    {
      analysis: 'speech-progress',
      interval: DataInterval.DAILY,
      from: firstDay.unix(),
      to: nowSeconds,
      timezoneSeconds: timezoneSeconds(),
    },
    REQUEST_OPTIONS,
  );
  if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);

  const timesByUser = new Map<string, Map<string, number>>();
  for (const [kid, date, duration] of readColumns(response, ['kid', 'date', 'duration'])) {
    const user = textOf(kid);
    if (!user) continue;
    const userTimes = timesByUser.get(user) ?? new Map<string, number>();
    timesByUser.set(user, userTimes.set(textOf(date), duration.real ?? 0));
  }
  const data: SpeechProgress = {};
  for (const [user, userTimes] of timesByUser) {
    const byTime = days.map((day) => {
      const dateText = day.format('YYYY-MM-DD');
      return { date: dateText, datetime: day.toDate(), progress: userTimes.get(dateText) ?? 0 };
    });
    const byDate = Object.fromEntries(byTime.map((day) => [day.date, day.progress]));
    data[user] = { byDate, byTime };
  }
  setItem(CACHE_KEY, JSON.stringify({ validUntil: nowSeconds + CACHE_VALID_SECONDS, data }));
  return data;
}

/**
 * Tells whether the pending request is for a previous account, and so must not block a new request.
 * `undefined` if no request is pending.
 */
let isPendingOutdated: (() => boolean) | undefined;

export const loadProgress =
  (force = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (isPendingOutdated?.() === false) return;
    const hasLeftAccount = watchAccount();
    isPendingOutdated = hasLeftAccount;
    try {
      const value = await fetchProgress(force);
      if (!hasLeftAccount()) dispatch({ type: 'SpeechAnalytics', value });
    } catch (error) {
      logger.error('Progress failed', error);
    } finally {
      if (isPendingOutdated === hasLeftAccount) isPendingOutdated = undefined;
    }
  };

/** Loads the practice of the last seven days if the store has none. */
export function useAnalytics(): [SpeechProgress] {
  const { analytics, hasAnalytics } = useAppSelector((state) => state.speech);
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!hasAnalytics) dispatch(loadProgress());
  }, [hasAnalytics, dispatch]);
  return [analytics];
}
