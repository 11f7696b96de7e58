import { hasUnsent, sendUnsent } from '#common/unsentData.ts';
import { runForAccount } from '#sdk/app.ts';
import { withTimeout } from '#sdk/timeout.ts';

/** After this time the request is sent anyway: reports without the last play are better than none. */
const SEND_LIMIT_MS = 3000;

let isAllSent: boolean | undefined;

/** All requests that a screen sends at once share one check, since it takes many native calls. */
function checkAllSent(): boolean {
  if (isAllSent === undefined) {
    isAllSent = !hasUnsent();
    queueMicrotask(() => {
      isAllSent = undefined;
    });
  }
  return isAllSent;
}

/**
 * Tries to send all unsent data before calling `request`, so that the requested figures include offline
 * plays. `isAllSent` is false if some data could not be sent within `SEND_LIMIT_MS`.
 */
export const requestAfterSending = <T>(request: (isAllSent: boolean) => Promise<T>): Promise<T> =>
  runForAccount(async () => {
    if (checkAllSent()) return request(true);
    await withTimeout(sendUnsent(), SEND_LIMIT_MS).catch(() => {});
    return request(!hasUnsent());
  });
