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
import { readableJson } from '#sdk/storage/readable.ts';
import type { SpeechProgress } from './slice.ts';

const logger = createLogger('speech.progress');
const CACHE_KEY = 'speech-progress-cache';
const VALID_FOR = 3600;
const DAYS = 7;
/** While one question is open no other is asked. */
const ANSWER = { timeout: 20_000 };

function cached(seconds: number): SpeechProgress | undefined {
  const kept = readableJson<{ validUntil: number; data: SpeechProgress }>(CACHE_KEY);
  if (!kept) return undefined;
  const { validUntil, data } = kept;
  // Valid for longer than any answer: it was given while the clock was wrong.
  if (validUntil <= seconds || validUntil > seconds + VALID_FOR) return undefined;
  for (const { byTime } of Object.values(data))
    for (const day of byTime) day.datetime = new Date(day.datetime);
  return data;
}

/** How long each user has practised on each of the last seven days. */
export async function progress(force = false): Promise<SpeechProgress> {
  const seconds = Math.floor(Date.now() / 1000);
  const known = force ? undefined : cached(seconds);
  if (known) return known;

  const hasLeft = watchAccount();
  const first = dayjs()
    .startOf('day')
    .subtract(DAYS - 1, 'day');
  const days = Array.from({ length: DAYS }, (_, i) => first.add(i, 'day'));
  const answer = await new SimplifiedAnalytics().byName(
    {
      analysis: 'speech-progress',
      interval: DataInterval.DAILY,
      from: first.unix(),
      to: seconds,
      timezoneSeconds: timezoneSeconds(),
    },
    ANSWER,
  );
  if (hasLeft()) throw new Error(ACCOUNT_LEFT);

  const times = new Map<string, Map<string, number>>();
  for (const [kid, date, duration] of readColumns(answer, ['kid', 'date', 'duration'])) {
    const user = textOf(kid);
    if (!user) continue;
    const ofUser = times.get(user) ?? new Map<string, number>();
    times.set(user, ofUser.set(textOf(date), duration.real ?? 0));
  }
  const data: SpeechProgress = {};
  for (const [user, ofUser] of times) {
    const byTime = days.map((day) => {
      const text = day.format('YYYY-MM-DD');
      return { date: text, datetime: day.toDate(), progress: ofUser.get(text) ?? 0 };
    });
    const byDate = Object.fromEntries(byTime.map((day) => [day.date, day.progress]));
    data[user] = { byDate, byTime };
  }
  setItem(CACHE_KEY, JSON.stringify({ validUntil: seconds + VALID_FOR, data }));
  return data;
}

/** Whether the account has been left that a question is open for: the next family asks its own. */
let hasAskerLeft: (() => boolean) | undefined;

export const loadProgress =
  (force = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (hasAskerLeft?.() === false) return;
    const hasLeft = watchAccount();
    hasAskerLeft = hasLeft;
    try {
      const value = await progress(force);
      if (!hasLeft()) dispatch({ type: 'SpeechAnalytics', value });
    } catch (error) {
      logger.error('Progress failed', error);
    } finally {
      if (hasAskerLeft === hasLeft) hasAskerLeft = undefined;
    }
  };

/** The last seven days by user, fetched when nothing is known of them. */
export function useAnalytics(): [SpeechProgress] {
  const { analytics, hasAnalytics } = useAppSelector((state) => state.speech);
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!hasAnalytics) dispatch(loadProgress());
  }, [hasAnalytics, dispatch]);
  return [analytics];
}
