import { store } from '#app/store/index.ts';
import { getLargeCallTimeLeft } from '#sdk/accounts/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { countResponses } from '#sdk/rpc/transport.ts';
import { isTimeout, RESPONSE_TIMEOUT_MS, withTimeout } from '#sdk/timeout.ts';
import { hasStatus, isRefusedForGood } from './failure.ts';

const logger = createLogger('unsentData');
const RETRY_MS = 60_000;
/** After one of these errors, the remaining items are not sent: they would fail too. */
const STOPPING_CODES = ['UNAVAILABLE', 'DEADLINE_EXCEEDED', 'UNAUTHENTICATED'] as const;
/** After a timeout the service may still process the request for this long. */
const PROCESSING_MS = 60_000;
/** Drawings may upload for minutes. After this time, the parent is asked whether to lose them. */
const SIGN_OUT_LIMIT_MS = 90_000;

/** A kind of data that is stored on the device until the service has received it. */
interface UnsentData {
  /** Ids of children or accounts with unsent data, or other keys such as `childId/gameId`. */
  owners(): string[];
  /** Whether this account owns the data. Other data causes no retries and delays no sign-out. */
  isOurs?(ownerId: string): boolean;
  /**
   * Sends all unsent data of an owner, and deletes what the service has received. `justSavedKeys` has
   * the keys of items that were saved a moment ago, such as `childId/gameId`: the service can't have
   * newer ones.
   */
  send(ownerId: string, justSavedKeys: ReadonlySet<string>): Promise<unknown>;
  /**
   * Called after the service has rejected data for good, unless the next run is about to send it again.
   * Stops sending the owner's oldest item, or all.
   */
  giveUp?(ownerId: string, error: unknown): void;
}

interface Sender {
  hasUnsent(): boolean;
  send(): Promise<void>;
}

const senders: Sender[] = [];

export const hasUnsent = (): boolean => senders.some((sender) => sender.hasUnsent());

/** Returns whether `giveUp` was called. */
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
  ownerId: string,
  justSavedKeys: ReadonlySet<string>,
  isNextRunPending: () => boolean,
): Promise<void> {
  do {
    try {
      await send(ownerId, justSavedKeys);
      return;
    } catch (error) {
      // Newer data may have been saved during the request, and `giveUp` might discard it too.
      const canGiveUp = giveUp && !isNextRunPending();
      if (!giveUpIfRejected(error, canGiveUp ? () => giveUp(ownerId, error) : undefined)) return;
    }
  } while (owners().includes(ownerId));
}

interface ItemSender<T> {
  send(item: T): Promise<unknown>;
  /** Deletes an item that the service has rejected for good. */
  giveUp(item: T, error: unknown): void;
  /** The item's queue, such as a game id. */
  queueOf(item: T): string;
}

/**
 * Sends the items of one child. If an item fails, later items of the same queue wait for the next
 * run. If the service has rejected the item for good, it is discarded, and the later ones are sent.
 * Throws if a request fails with one of `STOPPING_CODES`, or if it fails and the user has left the
 * account.
 */
export async function sendEach<T>(items: readonly T[], { send, giveUp, queueOf }: ItemSender<T>) {
  const hasLeftAccount = watchAccount();
  const blockedQueues = new Set<string>();
  for (const item of items) {
    if (blockedQueues.has(queueOf(item))) continue;
    try {
      await send(item);
    } catch (error) {
      if (hasLeftAccount() || hasStatus(error, ...STOPPING_CODES)) throw error;
      if (!giveUpIfRejected(error, () => giveUp(item, error))) blockedQueues.add(queueOf(item));
    }
  }
}

let retryTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Registers a kind of unsent data and returns a function that sends it. Call that function after
 * each change; its argument is the key of the item that was just saved, for `justSavedKeys`. It never
 * rejects, since failed data is sent again later. Each run waits for the previous one, so that older
 * data arrives first.
 */
export function registerSender(unsent: UnsentData): (savedKey?: string) => Promise<void> {
  let lastRun: Promise<void> = Promise.resolve();
  let nextRun: Promise<void> | undefined;
  let savedSinceLastRun = new Set<string>();
  const hasOwnUnsent = () => unsent.owners().some((ownerId) => unsent.isOurs?.(ownerId) ?? true);
  const run = async () => {
    nextRun = undefined;
    const justSavedKeys = savedSinceLastRun;
    savedSinceLastRun = new Set();
    if (!store.getState().config.session) return;
    const owners = unsent.owners();
    if (!owners.length) return;
    const isNextRunPending = () => nextRun !== undefined;
    await Promise.all(
      owners.map((ownerId) => sendAllOf(unsent, ownerId, justSavedKeys, isNextRunPending)),
    );
    if (!hasOwnUnsent()) return;
    // A timer that is already running is kept: another kind of data may be waiting for it.
    retryTimer ??= setTimeout(sendUnsent, RETRY_MS);
  };
  const send = (savedKey?: string) => {
    if (savedKey) savedSinceLastRun.add(savedKey);
    // A run that has not started yet sends the new data too.
    nextRun ??= lastRun
      .then(run)
      .catch((error) => logger.error('failed to read or send unsent data:', error));
    lastRun = nextRun;
    return nextRun;
  };
  senders.push({ hasUnsent: hasOwnUnsent, send });
  return send;
}

/** Kinds are sent in parallel, so a hanging request delays only its kind. */
export async function sendUnsent(): Promise<void> {
  clearTimeout(retryTimer);
  retryTimer = undefined;
  await Promise.all(senders.map(({ send }) => send()));
}

/** Waits until the work is finished or the services stop responding. */
async function waitWhileResponding(work: Promise<void>): Promise<void> {
  const finishesWithin = (limit: number) =>
    withTimeout(work, limit).then(
      () => true,
      () => false,
    );
  for (let responseCount = -1; responseCount !== countResponses(); ) {
    responseCount = countResponses();
    if (await finishesWithin(RESPONSE_TIMEOUT_MS)) return;
    // The upload of a drawing gets no response until it is complete.
    if (responseCount === countResponses() && (await finishesWithin(getLargeCallTimeLeft())))
      return;
  }
}

async function sendAll(): Promise<void> {
  const responseCount = countResponses();
  await waitWhileResponding(sendUnsent());
  // Some responses have arrived, so the network works: send once more what has failed.
  if (hasUnsent() && responseCount !== countResponses()) await waitWhileResponding(sendUnsent());
}

/** Returns whether this account has no unsent data left. */
export async function sendBeforeSignOut(): Promise<boolean> {
  await withTimeout(sendAll(), SIGN_OUT_LIMIT_MS).catch(() => {});
  return !hasUnsent();
}

/**
 * Sends a request that is not idempotent. `saveSentAt` has to store the time of sending. After any
 * error except a timeout, it is called with `undefined`. To send the request again, pass the stored
 * time as `sentAt`: this function throws while the service may still be processing the previous
 * try. If `call` queues the request, it has to call `onSend` when the request is really sent.
 */
export async function sendOnce<T>(
  sentAt: number | undefined,
  saveSentAt: (sentAt?: number) => void,
  call: (onSend: () => void) => Promise<T>,
): Promise<T> {
  const onSend = () => saveSentAt(Date.now());
  // `Math.abs`, since the clock may have been set back.
  if (sentAt !== undefined && Math.abs(Date.now() - sentAt) < PROCESSING_MS)
    throw new Error('the service may still be processing the previous request');
  onSend();
  try {
    return await call(onSend);
  } catch (error) {
    if (!isTimeout(error)) saveSentAt(undefined);
    throw error;
  }
}
