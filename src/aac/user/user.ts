import { store } from '#app/store/index.ts';
import { AACUser, UpdateUserReq } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Init } from '#messages/message.ts';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { tts } from '#sdk/native/tts.ts';
import { AACUserService } from '#sdk/rpc/clients.ts';
import { getBlobDecoded, getItem, setBlob, setItem } from '#sdk/storage/index.ts';
import { DefaultOptions, handleOptions } from '../options.ts';
import { chooseVoice } from '../voices.ts';
import { type Change, changesList, mergeFavorites, mergeOptions, withChanges } from './merge.ts';
import { createQueue } from './queue.ts';

const logger = createLogger('aac.user');
const queue = createQueue('UpdateUserReq', UpdateUserReq, AACUser);
const { edition } = deviceinfo;

/** A board must not wait for its user longer than a child does. */
const START_PATIENCE = 8000;
const WAITING_CHECK = 1000;

export interface FoundUser {
  type: 'cached' | 'remote' | 'simulated';
  user: AACUser;
  /** Whether changes wait to be sent. */
  isWaiting: boolean;
}

const userKey = (id: string) => `AAC:${id}`;
const cacheUser = (user: AACUser) => setBlob(userKey(user.id), user, AACUser);

type Ask = (service: InstanceType<typeof AACUserService>) => Promise<AACUser>;

/** A network that answers in the service's place knows nobody. */
async function askFor(id: string, ask: Ask): Promise<AACUser> {
  const user = await ask(new AACUserService());
  if (user.id !== id) throw new Error('the answer is about nobody');
  return user;
}

/** The service's copy as it was last seen. */
function getCachedUser(id: string): AACUser | undefined {
  try {
    return getBlobDecoded(userKey(id), AACUser);
  } catch (error) {
    logger.warn('the stored user is not readable:', error);
    return undefined;
  }
}

const simulatedUser = (id: string): AACUser =>
  AACUser.create({ id, options: DefaultOptions, revision: -1 });

const waitingTransactions = (id: string) => queue.listTransactions(id, edition);

/**
 * Without an account this device has the only copy. Earlier versions had its changes wait to be sent
 * all the same, where they would cover whatever is changed from now on.
 */
function takeOver(changes: readonly Change[]): void {
  cacheUser(withChanges(getCachedUser('') ?? simulatedUser(''), changes));
  // The oldest first: should the app be killed, those that are left lead to the same copy again.
  queue.removeTransactions(changes.map((change) => change.id));
}

export async function getUser(id: string, preferCache: boolean): Promise<FoundUser> {
  let changes = waitingTransactions(id);
  if (!id && changes.length) {
    takeOver(changes);
    changes = [];
  }
  const found = (type: FoundUser['type'], user: AACUser): FoundUser => ({
    type,
    user: withChanges(user, changes),
    isWaiting: changes.length > 0,
  });
  const cached = getCachedUser(id);
  if (preferCache && cached) return found('cached', cached);
  if (!id) return found('simulated', simulatedUser(id));
  try {
    const user = await askFor(id, (service) =>
      service.ensureUser({ id }, { timeout: START_PATIENCE }),
    );
    cacheUser(user);
    return found('remote', user);
  } catch (error) {
    logger.warn('the service gives no user:', error);
    return cached ? found('cached', cached) : found('simulated', simulatedUser(id));
  }
}

let lastTurn: Promise<unknown> = Promise.resolve();

/** One exchange after the other: an older value must never arrive after a newer one. */
function inTurn<T>(exchange: () => Promise<T>): Promise<T> {
  const turn = lastTurn.then(exchange);
  lastTurn = turn.catch(() => undefined);
  return turn;
}

/** Takes the service's answer, unless the account or the board's user has changed meanwhile. */
async function exchange(id: string, ask: Ask) {
  const account = store.getState().common.profileID;
  const user = await askFor(id, ask);
  if (store.getState().common.profileID !== account) throw new Error('the account has changed');
  cacheUser(user);
  return { user, adopt: () => adopt(id, user) };
}

function adopt(id: string, user: AACUser): void {
  const { aac } = store.getState();
  if (aac.user.id !== id) return;
  // What was changed meanwhile stays as it is on screen
  const view = withChanges(user, waitingTransactions(id));
  const options = handleOptions(view, aac.engine);
  store.dispatch({ type: 'AACUpdateUser', user: view, options });
  if (options.locale !== aac.options.locale)
    followAccent(id, options.locale).catch((error) => logger.warn('the voice stays:', error));
}

/** Another device has chosen it, for which this one needs a voice of its own. */
async function followAccent(id: string, locale: string): Promise<void> {
  tts.setDefaultLanguage(locale);
  const chosen = await chooseVoice(locale, getVoice(id));
  const { aac } = store.getState();
  // Without one the last goes on: the accent may have taken it away.
  const voice = chosen || aac.voice;
  if (voice && aac.user.id === id && aac.options.locale === locale)
    store.dispatch({ type: 'AACChangeVoice', voice });
}

/** Phrases and options come whole. */
const timeout = CONTENT_LIMIT;

const subjectsOf = ({ request }: Change) => [
  ...(request.fields?.paths ?? []),
  ...request.addedFavoritePhrases.map(({ id }) => `phrase ${id}`),
  ...request.removedFavoritePhrases.map((id) => `phrase ${id}`),
];

/**
 * Older changes of the same things are out of date now. Newer ones were made against a copy that
 * did not have this change yet, which must not look like another device's.
 */
function settle(id: string, sent: readonly Change[], user: AACUser): void {
  const ids = new Set(sent.map((change) => change.id));
  const subjects = new Set(sent.flatMap(subjectsOf));
  const waiting = waitingTransactions(id);
  const lastSent = waiting.findLastIndex((change) => ids.has(change.id));
  const isSame = (change: Change) =>
    !ids.has(change.id) &&
    // It tells by itself what it switches
    !changesList(change) &&
    subjectsOf(change).every((subject) => subjects.has(subject));
  const idsOf = (changes: Change[]) => changes.filter(isSame).map((change) => change.id);
  queue.removeTransactions([...ids, ...idsOf(waiting.slice(0, Math.max(lastSent, 0)))]);
  queue.moveTransactions(idsOf(waiting.slice(lastSent + 1)), withoutPhrases(user));
}

/** Sends all that waits as one change of the service's present copy. */
async function sendWaitingTransactions(id: string): Promise<void> {
  const changes = waitingTransactions(id);
  if (!changes.length) return;
  const { user: server } = await exchange(id, (service) =>
    // Without a copy here the service may not know it yet
    getCachedUser(id)
      ? service.getUser({ id }, { timeout })
      : service.ensureUser({ id }, { timeout }),
  );
  const user = AACUser.create({ id: server.id, parentId: server.parentId, options: {} });
  const paths = mergeOptions(changes, server, user);
  const { added, removed } = mergeFavorites(changes, server.favoritePhrases);
  if (!paths.length && !added.length && !removed.length) {
    settle(id, changes, server);
    adopt(id, server);
    return;
  }
  const request = {
    knownRevision: server.revision,
    fields: { paths },
    user,
    addedFavoritePhrases: added,
    removedFavoritePhrases: removed,
  };
  const answer = await exchange(id, (service) => service.updateUser(request, { timeout }));
  settle(id, changes, answer.user);
  answer.adopt();
}

export const handleWaitingUpdateTransactions = (id: string): Promise<void> =>
  inTurn(() => sendWaitingTransactions(id));

function scheduleWaitingCheck(id: string): void {
  setTimeout(() => {
    handleWaitingUpdateTransactions(id).catch(() => undefined);
  }, WAITING_CHECK);
}

async function sendTransaction(userId: string, transactionId: string): Promise<void> {
  const change = waitingTransactions(userId).find(({ id }) => id === transactionId);
  // Sent with others meanwhile
  if (!change) return;
  try {
    // A list is sent whole: first the service's own must be known
    if (changesList(change)) return await sendWaitingTransactions(userId);
    const { user, adopt } = await exchange(userId, (service) =>
      service.updateUser(change.request, { timeout }),
    );
    settle(userId, [change], user);
    adopt();
    scheduleWaitingCheck(userId);
  } catch (error) {
    logger.warn('updating aac user data failed', error);
    await sendWaitingTransactions(userId).catch((reason) =>
      logger.warn('handleWaitingUpdateTransactions failed', reason),
    );
  }
}

/**
 * What a change is compared with later. Of the favourites it tells by itself what it does: hundreds of
 * them beside each change of an offline week would take a slow phone seconds to read.
 */
const withoutPhrases = (user: AACUser): AACUser => ({ ...user, favoritePhrases: [] });

/** Keeps a change until the service has taken it. Whoever asks shows it at once. */
export function enqueueUserUpdate(change: Init<UpdateUserReq>): Promise<void> {
  const { user, options } = store.getState().aac;
  const { id, parentId } = user;
  // Before the board has started there is nobody to keep it for
  if (id === undefined) return Promise.resolve();
  // Not what is on screen: that already has this device's own changes
  const held = getCachedUser(id) ?? simulatedUser(id);
  // But of the lists: only that tells what is switched now
  const lists = Object.fromEntries(
    Object.entries(options).filter(([, value]) => Array.isArray(value)),
  );
  const checkpoint = withoutPhrases({
    ...held,
    options: held.options && { ...held.options, ...lists },
  });
  const request = UpdateUserReq.create({
    // Without any mask a service may take the whole user as new
    fields: { paths: [] },
    ...change,
    knownRevision: held.revision,
    user: { ...change.user, id, parentId },
  });
  if (!id) {
    // Nobody has signed in: this device has the only copy
    cacheUser(withChanges(held, [{ id, request, checkpoint, timestamp: 0 }]));
    return Promise.resolve();
  }
  const transactionId = queue.addTransaction(id, edition, request, checkpoint);
  return inTurn(() => sendTransaction(id, transactionId));
}

/** Some time after the start: what waits goes out, or what others have changed comes in. */
export async function syncWithRemoteUserData(id: string): Promise<void> {
  if (!id) return;
  if (waitingTransactions(id).length) return handleWaitingUpdateTransactions(id);
  await inTurn(async () => {
    const { adopt } = await exchange(id, (service) => service.ensureUser({ id }, { timeout }));
    adopt();
  }).catch((error) => logger.warn('failed to get user data', error));
}

const voiceKey = (userId: string) => `${userId}:AACVoice`;
export const getVoice = (userId: string) => getItem(voiceKey(userId));
export const setVoice = (userId: string, voice: string): void => setItem(voiceKey(userId), voice);
