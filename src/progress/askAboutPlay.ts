import { isWaiting, sendWaiting } from '#common/waiting.ts';
import { ofThisAccount } from '#sdk/app.ts';
import { inTime } from '#sdk/inTime.ts';

/** Rather an answer that lacks the last play than none. */
const PATIENCE = 3000;

let isAllSent: boolean | undefined;

/** Looks once for all questions that a page asks together, since it takes many calls to the host. */
function lookOnce(): boolean {
  if (isAllSent === undefined) {
    isAllSent = !isWaiting();
    queueMicrotask(() => {
      isAllSent = undefined;
    });
  }
  return isAllSent;
}

/**
 * What was played without a network has to be at the service first, or the answer lacks it. The
 * question hears whether all is there.
 */
export const askAboutPlay = <T>(question: (isAllThere: boolean) => Promise<T>): Promise<T> =>
  ofThisAccount(async () => {
    if (lookOnce()) return question(true);
    await inTime(sendWaiting(), PATIENCE).catch(() => {});
    return question(!isWaiting());
  });
