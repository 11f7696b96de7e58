import { dayjs } from '#i18n/dates.ts';
import { DataSet, type SimplifiedReq } from '#messages/generated/apipb/analytics.ts';
import type { Init } from '#messages/message.ts';
import { timezoneSeconds } from '#sdk/native/device.ts';
import { SimplifiedAnalytics } from '#sdk/rpc/clients.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { askAboutPlay } from './askAboutPlay.ts';

let lastPlay = 0;

/** What was answered before a play no longer tells the child's day. */
export function noteEndOfPlay(): void {
  lastPlay = Date.now();
}

function cachedAnswer(key: string, now: number): DataSet | undefined {
  const entry = getItem(key);
  if (entry === null) return;
  try {
    const { ds, expiresAt, askedAt, zone } = JSON.parse(entry);
    // One from the future was given while the clock was wrong.
    const isOutdated = expiresAt <= now || askedAt <= lastPlay || askedAt > now;
    return isOutdated || zone !== timezoneSeconds() ? undefined : DataSet.fromJSON(ds);
  } catch {
    // As if it were not there: the next answer takes its place.
    return;
  }
}

/** Asks for an analysis of a child's play, or takes the answer of a moment ago. */
export async function byName(
  request: Init<SimplifiedReq>,
  key: string,
  validMs: number,
  ignoreCache = false,
): Promise<DataSet> {
  const now = Date.now();
  const entryKey = `${key}-${request.childId ?? ''}`;
  const cached = ignoreCache ? undefined : cachedAnswer(entryKey, now);
  if (cached) return cached;
  const zone = timezoneSeconds();
  let isWhole = false;
  const answer = await askAboutPlay((isAllThere) => {
    isWhole = isAllThere;
    return new SimplifiedAnalytics().byName({ ...request, timezoneSeconds: zone });
  });
  // What lacks a play is not kept.
  if (!isWhole) return answer;
  // Every analysis counts its days from today.
  const expiresAt = Math.min(now + validMs, dayjs(now).endOf('day').valueOf());
  setItem(entryKey, JSON.stringify({ ds: DataSet.toJSON(answer), expiresAt, askedAt: now, zone }));
  return answer;
}
