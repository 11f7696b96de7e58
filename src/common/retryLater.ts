import { onForeground } from './onForeground.ts';

/**
 * Returns ms. The delay grows, so that a page that stays open for a day doesn't send thousands of
 * requests.
 */
export const retryDelay = (tries: number): number => Math.min(tries * 10_000, 60_000);

/** Time for pages that reload by themselves in the foreground to cancel the retry. */
const FOREGROUND_DELAY_MS = 100;

/**
 * Calls `retry(tries)` after `retryDelay(tries)`. If the app returns to the foreground before that,
 * calls `retry(0)` instead: the user may have fixed the network. Returns a function that cancels
 * the retry.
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
