import { store } from '#app/store/index.ts';
import { timeOfLargeCall } from '#sdk/accounts/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { ANSWER_LIMIT, inTime, isNoAnswer } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { countAnswers } from '#sdk/rpc/transport.ts';
import { isRefusedAs, isRefusedForGood } from './failure.ts';

const logger = createLogger('waiting');
const RETRY_MS = 60_000;
/** With these errors the remaining items would fail too. */
const STOPPING_CODES = ['UNAVAILABLE', 'DEADLINE_EXCEEDED', 'UNAUTHENTICATED'] as const;
/** After a timeout the service may still process the request for this long. */
const PROCESSING_MS = 60_000;
/** Drawings may upload for minutes. After this time the parent is asked whether to sign out anyway. */
const SIGN_OUT_LIMIT_MS = 90_000;

/** Data of one kind that is stored on the device until the service has received it, by child or account. */
interface UnsentData {
  /** Ids of the children or accounts that have unsent data, or other keys such as `childId/gameId`. */
  owners(): string[];
  /** Whether the id is this account's. Other data causes no retries and delays no sign-out. */
  isOurs?(id: string): boolean;
  /**
   * Sends all unsent data of an id, and deletes what the service has received. The items in `justSaved` are
   * so recent that the service can't have newer ones.
   */
  send(id: string, justSaved: ReadonlySet<string>): Promise<unknown>;
  /** Deletes the oldest unsent item, which the service has rejected for good. */
  giveUp?(id: string, error: unknown): void;
}

interface Sender {
  hasUnsent(): boolean;
  send(): Promise<void>;
}

const senders: Sender[] = [];

export const isWaiting = (): boolean => senders.some((sender) => sender.hasUnsent());

/** Gives up an item if the service has rejected it for good. Returns whether it did. */
function giveUpIfRejected(error: unknown, giveUp?: () => void): boolean {
  if (!giveUp || !isRefusedForGood(error)) {
    logger.warn('failed to send data, retrying later:', error);
    return false;
  }
  logger.error('discarding unsent data, the service rejected it:', error);
  giveUp();
  return true;
}

async function sendAllOf(
  { owners, send, giveUp }: UnsentData,
  id: string,
  justSaved: ReadonlySet<string>,
): Promise<void> {
  do {
    try {
      await send(id, justSaved);
      return;
    } catch (error) {
      if (!giveUpIfRejected(error, giveUp && (() => giveUp(id, error)))) return;
    }
  } while (owners().includes(id));
}

interface Each<T> {
  send(item: T): Promise<unknown>;
  /** Deletes an item that the service has rejected for good. */
  giveUp(item: T, error: unknown): void;
  /** Items of the same kind are sent in order: if one fails, the later ones wait. */
  kindOf(item: T): string;
}

/**
 * Sends the items of one child. If an item fails, later items of its kind wait for the next run. An item that
 * the service has rejected for good is discarded instead. Throws if a request fails with one of
 * `STOPPING_CODES`, or fails after the account has changed.
 */
export async function sendEach<T>(items: readonly T[], { send, giveUp, kindOf }: Each<T>) {
  const hasLeft = watchAccount();
  const blockedKinds = new Set<string>();
  for (const item of items) {
    if (blockedKinds.has(kindOf(item))) continue;
    try {
      await send(item);
    } catch (error) {
      if (hasLeft() || isRefusedAs(error, ...STOPPING_CODES)) throw error;
      if (!giveUpIfRejected(error, () => giveUp(item, error))) blockedKinds.add(kindOf(item));
    }
  }
}

let retry: ReturnType<typeof setTimeout>;

/**
 * Registers unsent data and returns a function that sends it, to be called after each change. Its argument
 * names the item that was just saved, for `justSaved`. It never rejects: failed data is retried. Its runs
 * follow one another, so that older data arrives first.
 */
export function registerSender(unsent: UnsentData): (savedItem?: string) => Promise<void> {
  let lastRun: Promise<void> = Promise.resolve();
  let nextRun: Promise<void> | undefined;
  let savedSince = new Set<string>();
  const hasUnsent = () => unsent.owners().some((id) => unsent.isOurs?.(id) ?? true);
  const run = async () => {
    nextRun = undefined;
    const justSaved = savedSince;
    savedSince = new Set();
    if (!store.getState().config.session) return;
    const owners = unsent.owners();
    if (!owners.length) return;
    await Promise.all(owners.map((id) => sendAllOf(unsent, id, justSaved)));
    if (!hasUnsent()) return;
    clearTimeout(retry);
    retry = setTimeout(sendWaiting, RETRY_MS);
  };
  const send = (savedItem?: string) => {
    if (savedItem) savedSince.add(savedItem);
    // A run that has not started yet sends the new data too.
    nextRun ??= lastRun
      .then(run)
      .catch((error) => logger.error('failed to read or send unsent data:', error));
    lastRun = nextRun;
    return nextRun;
  };
  senders.push({ hasUnsent, send });
  return send;
}

/** Sends all unsent data. The kinds are sent in parallel, so that a hanging request holds up only its own. */
export async function sendWaiting(): Promise<void> {
  clearTimeout(retry);
  await Promise.all(senders.map(({ send }) => send()));
}

/** Waits until the work is finished or the services stop responding. */
async function waitWhileResponding(work: Promise<void>): Promise<void> {
  const finishesWithin = (limit: number) =>
    inTime(work, limit).then(
      () => true,
      () => false,
    );
  for (let answers = -1; answers !== countAnswers(); ) {
    answers = countAnswers();
    if (await finishesWithin(ANSWER_LIMIT)) return;
    // The upload of a drawing gets no response until it is complete.
    if (answers === countAnswers() && (await finishesWithin(timeOfLargeCall()))) return;
  }
}

async function sendAll(): Promise<void> {
  const answers = countAnswers();
  await waitWhileResponding(sendWaiting());
  // The network works, so a single request may have failed: try once more.
  if (isWaiting() && answers !== countAnswers()) await waitWhileResponding(sendWaiting());
}

/** Sends all unsent data before a sign-out deletes it. Returns whether none of this account's is left. */
export async function sendBeforeLeaving(): Promise<boolean> {
  await inTime(sendAll(), SIGN_OUT_LIMIT_MS).catch(() => {});
  return !isWaiting();
}

/**
 * For requests that are not idempotent. `saveSentAt` stores when the request was sent; pass that time as
 * `sentAt` when you send it again. Throws while the service may still be processing the previous request. A
 * `call` that is queued first calls `onSend` when it is really sent.
 */
export async function sendOnce<T>(
  sentAt: number | undefined,
  saveSentAt: (sentAt?: number) => void,
  call: (onSend: () => void) => Promise<T>,
): Promise<T> {
  const onSend = () => saveSentAt(Date.now());
  // The clock may have been set back since.
  if (sentAt !== undefined && Math.abs(Date.now() - sentAt) < PROCESSING_MS)
    throw new Error('the service may still be processing the previous request');
  onSend();
  try {
    return await call(onSend);
  } catch (error) {
    if (!isNoAnswer(error)) saveSentAt(undefined);
    throw error;
  }
}
