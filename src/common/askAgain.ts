import { onReturn } from './onReturn.ts';

/** Before a page asks again, after so many tries: one that stays open for a day would ask thousands of times. */
export const retryPause = (tries: number): number => Math.min(tries * 10_000, 60_000);

/** A page that looks anew by itself when it is seen again ends the question before: nothing is asked twice. */
const SOON = 100;

/**
 * Asks once more after such a pause, or as soon as the app comes back to the front: somebody may have
 * seen to the network. Tells how many tries count by then, and gives the way to ask no more.
 */
export function askAgain(ask: (tries: number) => unknown, tries: number): () => void {
  const askAfter = (pause: number, count: number) =>
    setTimeout(() => {
      stop();
      ask(count);
    }, pause);
  let timer = askAfter(retryPause(tries), tries);
  const leave = onReturn(() => {
    clearTimeout(timer);
    timer = askAfter(SOON, 0);
  });
  const stop = () => {
    clearTimeout(timer);
    leave();
  };
  return stop;
}
