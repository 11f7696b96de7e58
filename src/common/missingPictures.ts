import { Image } from 'react-native';
import { CONTENT_LIMIT, inTime } from '#sdk/inTime.ts';

const ROUND_MS = 10_000;
/** Short, since the image may not be missing: Android silently stops loading images that leave the screen. */
const FIRST_ROUND_MS = 1000;
/** A minute, so that images appear soon after the network is back. */
const MAX_ROUNDS_BETWEEN_TRIES = 6;

/** Callbacks by the URL of the missing image. */
const missing = new Map<string, Set<() => void>>();
/** Number of requests by URL. Kept after a successful download too: the file may not be an image. */
const tries = new Map<string, number>();
let round = 0;
let isScheduled = false;

const triesOf = (url: string) => tries.get(url) ?? 0;

/** On Android, React Native also reports the request's id, for `Image.abortPrefetch`. */
type Prefetch = (url: string, onRequest: (id: number) => void) => Promise<boolean>;

async function download(url: string): Promise<boolean> {
  tries.set(url, triesOf(url) + 1);
  let requestId = 0;
  try {
    const loading = (Image.prefetch as Prefetch)(url, (id) => {
      requestId = id;
    });
    // After this time iOS aborts by itself. On Android, hanging requests would block other images
    await inTime(loading, CONTENT_LIMIT);
  } catch {
    Image.abortPrefetch?.(requestId);
    return false;
  }
  const listeners = missing.get(url) ?? [];
  missing.delete(url);
  for (const onAvailable of listeners) onAvailable();
  return true;
}

/**
 * Tests the network with a single image, the one requested least often, and requests the others only when it
 * has loaded. An image that has failed more often waits longer for its next try, up to a minute.
 */
async function retry(): Promise<void> {
  round += 1;
  const [next, ...others] = [...missing.keys()].sort((a, b) => triesOf(a) - triesOf(b));
  if (!next) tries.clear();
  else if (
    round % Math.min(2 ** triesOf(next), MAX_ROUNDS_BETWEEN_TRIES) === 0 &&
    (await download(next))
  )
    await Promise.all(others.map(download));
  isScheduled = false;
  scheduleRound();
}

function scheduleRound(delay = ROUND_MS): void {
  if (isScheduled || missing.size + tries.size === 0) return;
  isScheduled = true;
  setTimeout(retry, delay);
}

/** Retries an image that failed to load. Returns a function that cancels the callback. */
export function retryImage(url: string, onAvailable: () => void): () => void {
  const listeners = missing.get(url) ?? new Set();
  missing.set(url, listeners.add(onAvailable));
  scheduleRound(FIRST_ROUND_MS);
  return () => {
    listeners.delete(onAvailable);
    if (listeners.size === 0 && missing.get(url) === listeners) missing.delete(url);
  };
}
