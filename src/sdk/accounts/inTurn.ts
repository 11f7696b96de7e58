import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
import type { CallOptions } from '#sdk/rpc/transport.ts';
import { RESPONSE_TIMEOUT_MS } from '#sdk/timeout.ts';

/** A call is large if its timeout exceeds the default by at least this. */
const LARGE_CALL_EXTRA_MS = 1000;

let lastCall: Promise<unknown> = Promise.resolve();

/**
 * When the current large call times out, by `performance.now()`. A sign-out may wait until then.
 * With `Date.now()`, setting back the phone's clock would prolong that.
 */
let timeoutAt = 0;

/** Returns how many milliseconds the current large call has left, or 0 if there is none. */
export const getLargeCallTimeLeft = (): number => Math.max(timeoutAt - performance.now(), 0);

/**
 * Runs large calls one after another, and small ones without delay. In parallel, large calls would
 * slow each other down until all of them time out. Use this only for calls that no user waits for.
 */
export function queueLargeCall<T>(
  { timeout = RESPONSE_TIMEOUT_MS }: CallOptions,
  call: () => Promise<T>,
): Promise<T> {
  if (timeout < RESPONSE_TIMEOUT_MS + LARGE_CALL_EXTRA_MS) return call();
  const hasLeftAccount = watchAccount();
  const result = lastCall.then(async () => {
    if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
    timeoutAt = performance.now() + timeout;
    return call().finally(() => {
      timeoutAt = 0;
    });
  });
  // `lastCall` must not keep the result: a child's drawings would stay in memory after a sign-out.
  const dropResult = () => {};
  lastCall = result.then(dropResult, dropResult);
  return result;
}
