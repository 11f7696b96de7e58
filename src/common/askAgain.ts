import { onReturn } from './onReturn.ts';

/** Before a page asks again, after so many tries: one that stays open for a day would ask thousands of times. */
export const retryPause = (tries: number): number => Math.min(tries * 10_000, 60_000);

/**
 * Asks once more after such a pause, or as soon as the app comes back to the front: somebody may have
 * seen to the network. Tells how many tries count by then, and gives the way to ask no more.
 */
export function askAgain(ask: (tries: number) => unknown, tries: number): () => void {
  const stop = () => {
    clearTimeout(timer);
    leave();
  };
  const askAfter = (count: number) => {
    stop();
    ask(count);
  };
  const timer = setTimeout(() => askAfter(tries), retryPause(tries));
  const leave = onReturn(() => askAfter(0));
  return stop;
}
