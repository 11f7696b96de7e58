import { Image } from 'react-native';
import { CONTENT_TIMEOUT_MS, withTimeout } from '#sdk/timeout.ts';

const ROUND_MS = 10_000;
/**
 * Short, since the image may not be missing at all: on Android, loading also stops when the image
 * leaves the screen.
 */
const FIRST_ROUND_MS = 1000;
/** Six rounds are a minute, so that images appear soon after the network is back. */
const MAX_ROUNDS_BETWEEN_TRIES = 6;

const listenersByUrl = new Map<string, Set<() => void>>();
/**
 * Not reset by a successful download: a file that is not an image fails again at once, and would be
 * downloaded again and again.
 */
const requestCounts = new Map<string, number>();
let roundCount = 0;
let isScheduled = false;

const requestCountOf = (url: string) => requestCounts.get(url) ?? 0;

/** On Android, React Native also reports the request's id, for `Image.abortPrefetch`. */
type Prefetch = (url: string, onRequest: (id: number) => void) => Promise<boolean>;

async function download(url: string): Promise<boolean> {
  requestCounts.set(url, requestCountOf(url) + 1);
  let requestId = 0;
  try {
    const request = (Image.prefetch as Prefetch)(url, (id) => {
      requestId = id;
    });
    // iOS aborts by itself after this time. On Android, a hanging request blocks other images
    await withTimeout(request, CONTENT_TIMEOUT_MS);
  } catch {
    Image.abortPrefetch?.(requestId);
    return false;
  }
  const listeners = listenersByUrl.get(url) ?? [];
  listenersByUrl.delete(url);
  for (const onAvailable of listeners) onAvailable();
  return true;
}

/**
 * Requests a single missing image to find out whether the network is back: the one with the fewest
 * requests so far. If it loads, requests all the others too. After its first request, an image is
 * requested again only in every second round, then in every fourth, then in every sixth.
 */
async function runRound(): Promise<void> {
  roundCount += 1;
  const [next, ...others] = [...listenersByUrl.keys()].sort(
    (a, b) => requestCountOf(a) - requestCountOf(b),
  );
  if (!next) requestCounts.clear();
  else if (
    roundCount % Math.min(2 ** requestCountOf(next), MAX_ROUNDS_BETWEEN_TRIES) === 0 &&
    (await download(next))
  )
    await Promise.all(others.map(download));
  isScheduled = false;
  scheduleRound();
}

function scheduleRound(delay = ROUND_MS): void {
  if (isScheduled || listenersByUrl.size + requestCounts.size === 0) return;
  isScheduled = true;
  setTimeout(runRound, delay);
}

/** Returns a function that cancels the callback. */
export function retryImage(url: string, onAvailable: () => void): () => void {
  const listeners = listenersByUrl.get(url) ?? new Set();
  listenersByUrl.set(url, listeners.add(onAvailable));
  scheduleRound(FIRST_ROUND_MS);
  return () => {
    listeners.delete(onAvailable);
    if (listeners.size === 0 && listenersByUrl.get(url) === listeners) listenersByUrl.delete(url);
  };
}
