import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
import { ANSWER_LIMIT } from '#sdk/inTime.ts';
import type { CallOptions } from '#sdk/rpc/transport.ts';

/** By so much more than others a large call may take. */
const LARGE = 1000;

let last: Promise<unknown> = Promise.resolve();
/** By a clock that nobody can set back, as a sign-out may wait for it. */
let silentUntil = 0;

/** How long the large call that is under way may still stay silent, on a network that works. */
export const timeOfLargeCall = (): number => Math.max(silentUntil - performance.now(), 0);

/**
 * For what waits on the device and is sent side by side: large calls would take the network from each
 * other until none is answered in its time. Nobody waits for these, so they go one after another.
 */
export function inTurn<T>(
  { timeout = ANSWER_LIMIT }: CallOptions,
  call: () => Promise<T>,
): Promise<T> {
  if (timeout < ANSWER_LIMIT + LARGE) return call();
  const hasLeft = watchAccount();
  const turn = last.then(async () => {
    if (hasLeft()) throw new Error(ACCOUNT_LEFT);
    silentUntil = performance.now() + timeout;
    return call().finally(() => {
      silentUntil = 0;
    });
  });
  // Without its answer: a child's drawings would stay in memory, also after a sign-out.
  const over = () => {};
  last = turn.then(over, over);
  return turn;
}
