import { Image } from 'react-native';
import { inTime } from '#sdk/inTime.ts';

const RETRY_AFTER = 10_000;

/** Who wants to hear of which picture. The next to be asked for comes first. */
const missing = new Map<string, Set<() => void>>();
let isWaiting = false;

async function hasCome(address: string): Promise<boolean> {
  try {
    await inTime(Image.prefetch(address));
  } catch {
    return false;
  }
  const listeners = missing.get(address) ?? [];
  missing.delete(address);
  for (const tell of listeners) tell();
  return true;
}

/** However many are missing, one of them tries the network; the others follow when it comes. */
async function retry(): Promise<void> {
  const [next, ...others] = missing.keys();
  if (next && (await hasCome(next))) {
    await Promise.all(others.map(hasCome));
  } else if (next) {
    const listeners = missing.get(next);
    missing.delete(next);
    if (listeners) missing.set(next, listeners);
  }
  isWaiting = false;
  wait();
}

function wait(): void {
  if (isWaiting || missing.size === 0) return;
  isWaiting = true;
  setTimeout(retry, RETRY_AFTER);
}

/** Tells when a picture that failed can be had. Gives the way to wait no longer. */
export function awaitPicture(address: string, tell: () => void): () => void {
  const listeners = missing.get(address) ?? new Set();
  missing.set(address, listeners.add(tell));
  wait();
  return () => {
    listeners.delete(tell);
    if (listeners.size === 0 && missing.get(address) === listeners) missing.delete(address);
  };
}
