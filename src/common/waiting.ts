import { store } from '#app/store/index.ts';
import { timeOfLargeCall } from '#sdk/accounts/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { ANSWER_LIMIT, inTime, isNoAnswer } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { countAnswers } from '#sdk/rpc/transport.ts';
import { isRefusedAs, isRefusedForGood } from './failure.ts';

const logger = createLogger('waiting');
/** The network may come back while the app is used. */
const RETRY = 60_000;
/** None of what else waits would arrive then. */
const STOPS = ['UNAVAILABLE', 'DEADLINE_EXCEEDED', 'UNAUTHENTICATED'] as const;
/** So long a service may still carry out what it has not answered. */
const DOUBT = 60_000;
/** On a slow network drawings may arrive for many minutes: by then a parent is asked whether to wait. */
const LEAVE_LIMIT = 90_000;

/** Something kept on the device until the service has it, by child or account. */
interface Waiting {
  /** Of whom something waits. */
  owners(): string[];
  /** What isn't is sent with the rest, but neither a sign-out nor a further try is held for it. */
  isOurs?(id: string): boolean;
  /**
   * Sends all that waits of one of them, and forgets what has arrived. What is named as `justKept`
   * has not waited: nothing at the service is newer.
   */
  send(id: string, justKept: ReadonlySet<string>): Promise<unknown>;
  /** Forgets what was sent first: the service refuses it, and would do so again. */
  giveUp?(id: string, error: unknown): void;
}

interface Entry {
  isLeft(): boolean;
  send(): Promise<void>;
}

const list: Entry[] = [];

export const isWaiting = (): boolean => list.some((entry) => entry.isLeft());

/** Whether the service would refuse it again, so that it is given up. */
function isGivenUp(error: unknown, giveUp?: () => void): boolean {
  if (!giveUp || !isRefusedForGood(error)) {
    logger.warn('something waits on the device', error);
    return false;
  }
  logger.error('the service does not take it', error);
  giveUp();
  return true;
}

async function sendOf(
  { owners, send, giveUp }: Waiting,
  id: string,
  justKept: ReadonlySet<string>,
): Promise<void> {
  do {
    try {
      await send(id, justKept);
      return;
    } catch (error) {
      if (!isGivenUp(error, giveUp && (() => giveUp(id, error)))) return;
    }
  } while (owners().includes(id));
}

interface Each<T> {
  send(item: T): Promise<unknown>;
  /** Forgets one that the service would refuse again. */
  giveUp(item: T, error: unknown): void;
  /** Of one kind none may overtake another. */
  kindOf(item: T): string;
}

/** For what waits of one child: one that can't be sent now holds up only what is of its kind. */
export async function sendEach<T>(items: readonly T[], { send, giveUp, kindOf }: Each<T>) {
  const hasLeft = watchAccount();
  const refused = new Set<string>();
  for (const item of items) {
    if (refused.has(kindOf(item))) continue;
    try {
      await send(item);
    } catch (error) {
      if (hasLeft() || isRefusedAs(error, ...STOPS)) throw error;
      if (!isGivenUp(error, () => giveUp(item, error))) refused.add(kindOf(item));
    }
  }
}

let retry: ReturnType<typeof setTimeout>;

/**
 * Enters what is kept. Gives the way to send it: one run after another, so that nothing overtakes
 * what is older. It never fails: what has not arrived is tried again. Whoever has just kept something
 * may name it.
 */
export function sendsWhatWaits(waiting: Waiting): (kept?: string) => Promise<void> {
  let last: Promise<void> = Promise.resolve();
  let next: Promise<void> | undefined;
  let named = new Set<string>();
  const isLeft = () => waiting.owners().some((id) => waiting.isOurs?.(id) ?? true);
  const run = async () => {
    next = undefined;
    const justKept = named;
    named = new Set();
    if (!store.getState().config.session) return;
    const owners = waiting.owners();
    if (!owners.length) return;
    await Promise.all(owners.map((id) => sendOf(waiting, id, justKept)));
    if (!isLeft()) return;
    clearTimeout(retry);
    retry = setTimeout(sendWaiting, RETRY);
  };
  const send = (kept?: string) => {
    if (kept) named.add(kept);
    // One that has not begun yet sends this too.
    next ??= last.then(run).catch((error) => logger.error('nothing was sent', error));
    last = next;
    return next;
  };
  list.push({ isLeft, send });
  return send;
}

/** Side by side: a call that gets no answer holds up nothing but what is of its kind. */
export async function sendWaiting(): Promise<void> {
  clearTimeout(retry);
  await Promise.all(list.map(({ send }) => send()));
}

/** Until the work is over, or the services no longer answer. */
async function whileAnswered(work: Promise<void>): Promise<void> {
  const isOverIn = (limit: number) =>
    inTime(work, limit).then(
      () => true,
      () => false,
    );
  for (let answers = -1; answers !== countAnswers(); ) {
    answers = countAnswers();
    if (await isOverIn(ANSWER_LIMIT)) return;
    // A drawing that is still on its way tells nothing until it has arrived.
    if (answers === countAnswers() && (await isOverIn(timeOfLargeCall()))) return;
  }
}

async function sendAll(): Promise<void> {
  const answers = countAnswers();
  await whileAnswered(sendWaiting());
  // A single call may fail on a network that works.
  if (isWaiting() && answers !== countAnswers()) await whileAnswered(sendWaiting());
}

/** The same before a sign-out empties the device. Tells whether all has arrived. */
export async function sendBeforeLeaving(): Promise<boolean> {
  await inTime(sendAll(), LEAVE_LIMIT).catch(() => {});
  return !isWaiting();
}

/**
 * For what would count twice when it is done twice. `note` keeps when it was sent, until it is known
 * what came of it; who sends it again hands that time over. A call that has to wait for its turn tells
 * when it goes out.
 */
export async function sendOnce<T>(
  sentAt: number | undefined,
  note: (sentAt?: number) => void,
  call: (goesOut: () => void) => Promise<T>,
): Promise<T> {
  const goesOut = () => note(Date.now());
  // The clock may have been set back since.
  if (sentAt !== undefined && Math.abs(Date.now() - sentAt) < DOUBT)
    throw new Error('the service may still carry it out');
  goesOut();
  try {
    return await call(goesOut);
  } catch (error) {
    if (!isNoAnswer(error)) note(undefined);
    throw error;
  }
}
