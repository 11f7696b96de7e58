import { onForeground } from './onForeground.ts';

/** Delay before the next try in ms. It grows, or a page open for a day would send thousands of requests. */
export const retryDelay = (tries: number): number => Math.min(tries * 10_000, 60_000);

/** Gives pages that reload by themselves in the foreground the time to cancel the retry. */
const FOREGROUND_DELAY_MS = 100;

/**
 * Calls `retry` after `retryDelay(tries)`, or as soon as the app returns to the foreground: the user may have
 * fixed the network. `retry` receives the number of tries, which restarts at 0 in the foreground. Returns a
 * function that cancels the retry.
 */
export function retryLater(retry: (tries: number) => unknown, tries: number): () => void {
  const schedule = (delay: number, count: number) =>
    setTimeout(() => {
      stop();
      retry(count);
    }, delay);
  let timer = schedule(retryDelay(tries), tries);
  const unsubscribe = onForeground(() => {
    clearTimeout(timer);
    timer = schedule(FOREGROUND_DELAY_MS, 0);
  });
  const stop = () => {
    clearTimeout(timer);
    unsubscribe();
  };
  return stop;
}
