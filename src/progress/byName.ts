import { dayjs } from '#i18n/dates.ts';
import { DataSet, type SimplifiedReq } from '#messages/generated/apipb/analytics.ts';
import type { Init } from '#messages/message.ts';
import { timezoneSeconds } from '#sdk/native/device.ts';
import { SimplifiedAnalytics } from '#sdk/rpc/clients.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { requestAfterSending } from './requestAfterSending.ts';

let lastPlayEndedAt = 0;

/** Called when a game ends, since responses cached before lack its play time and score. */
export function expireCachedReports(): void {
  lastPlayEndedAt = Date.now();
}

function readCache(key: string, now: number): DataSet | undefined {
  const entry = getItem(key);
  if (entry === null) return;
  try {
    const { ds, expiresAt, askedAt: requestedAt, zone } = JSON.parse(entry);
    // A response with a future date was cached while the phone's clock was wrong.
    const isOutdated = expiresAt <= now || requestedAt <= lastPlayEndedAt || requestedAt > now;
    return isOutdated || zone !== timezoneSeconds() ? undefined : DataSet.fromJSON(ds);
  } catch {
    // Ignore a damaged entry: the next response replaces it.
    return;
  }
}

/** Requests an analysis of a child's play, or returns a cached one that is still valid. */
export async function byName(
  request: Init<SimplifiedReq>,
  key: string,
  validMs: number,
  ignoreCache = false,
): Promise<DataSet> {
  const now = Date.now();
  const entryKey = `${key}-${request.childId ?? ''}`;
  const cachedResponse = ignoreCache ? undefined : readCache(entryKey, now);
  if (cachedResponse) return cachedResponse;
  const zone = timezoneSeconds();
  let isComplete = false;
  const response = await requestAfterSending((isAllSent) => {
    isComplete = isAllSent;
    return new SimplifiedAnalytics().byName({ ...request, timezoneSeconds: zone });
  });
  // Don't cache a response that may lack unsent plays.
  if (!isComplete) return response;
  // The periods of all analyses end today, so no response is valid after midnight.
  const expiresAt = Math.min(now + validMs, dayjs(now).endOf('day').valueOf());
  setItem(
    entryKey,
    JSON.stringify({ ds: DataSet.toJSON(response), expiresAt, askedAt: now, zone }),
  );
  return response;
}
