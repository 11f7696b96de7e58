import { Image } from 'react-native';
import { CONTENT_LIMIT, inTime } from '#sdk/inTime.ts';

const ROUND = 10_000;
/** Android stops loading, without a word, what leaves the screen: it may only seem to be missing. */
const FIRST_ROUND = 1000;
/** A minute: whoever waits for a picture sees it soon after the network is back. */
const LONGEST_REST = 6;

/** Who wants to hear of which picture. */
const missing = new Map<string, Set<() => void>>();
/** How often each was asked for. It may not exist, or come and be no picture. */
const tries = new Map<string, number>();
let round = 0;
let isWaiting = false;

const triesOf = (address: string) => tries.get(address) ?? 0;

/** Android also tells the number by which a request can be given up. */
type Prefetch = (address: string, tell: (request: number) => void) => Promise<boolean>;

async function hasCome(address: string): Promise<boolean> {
  tries.set(address, triesOf(address) + 1);
  let request = 0;
  try {
    const coming = (Image.prefetch as Prefetch)(address, (number) => {
      request = number;
    });
    // An iPhone gives up by itself then. Requests that hang would leave no place for other pictures
    await inTime(coming, CONTENT_LIMIT);
  } catch {
    Image.abortPrefetch?.(request);
    return false;
  }
  const listeners = missing.get(address) ?? [];
  missing.delete(address);
  for (const tell of listeners) tell();
  return true;
}

/**
 * However many are missing, one of them tries the network; the others follow when it comes. It is the
 * one asked for least, and it rests longer after each of its first tries.
 */
async function retry(): Promise<void> {
  round += 1;
  const [next, ...others] = [...missing.keys()].sort((a, b) => triesOf(a) - triesOf(b));
  if (!next) tries.clear();
  else if (round % Math.min(2 ** triesOf(next), LONGEST_REST) === 0 && (await hasCome(next)))
    await Promise.all(others.map(hasCome));
  isWaiting = false;
  wait();
}

function wait(time = ROUND): void {
  if (isWaiting || missing.size + tries.size === 0) return;
  isWaiting = true;
  setTimeout(retry, time);
}

/** Tells when a picture that failed can be had. Gives the way to wait no longer. */
export function awaitPicture(address: string, tell: () => void): () => void {
  const listeners = missing.get(address) ?? new Set();
  missing.set(address, listeners.add(tell));
  wait(FIRST_ROUND);
  return () => {
    listeners.delete(tell);
    if (listeners.size === 0 && missing.get(address) === listeners) missing.delete(address);
  };
}
