import { store } from '#app/store/index.ts';
import { AACUser, UpdateUserReq } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Init } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { tts } from '#sdk/native/tts.ts';
import { AACUserService } from '#sdk/rpc/clients.ts';
import { getBlobDecoded, getItem, setBlob, setItem } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { DefaultOptions, handleOptions } from '../options.ts';
import { chooseVoice } from '../voices.ts';
import { type Change, hasListChange, mergeFavorites, mergeOptions, withChanges } from './merge.ts';
import { createQueue } from './queue.ts';

const logger = createLogger('aac.user');
const queue = createQueue('UpdateUserReq', UpdateUserReq, AACUser);
const { edition } = deviceinfo;

/** After this time the board opens without the service's response: a child won't wait longer. */
const START_TIMEOUT_MS = 8000;
const UNSENT_CHECK_DELAY_MS = 1000;

interface FoundUser {
  type: 'cached' | 'remote' | 'simulated';
  user: AACUser;
  hasUnsent: boolean;
}

const userKey = (id: string) => `AAC:${id}`;
const cacheUser = (user: AACUser) => setBlob(userKey(user.id), user, AACUser);

type UserRequest = (service: InstanceType<typeof AACUserService>) => Promise<AACUser>;

/** Checks the id in the response, since a Wi-Fi sign-in page may respond instead of the service. */
async function requestUser(id: string, request: UserRequest): Promise<AACUser> {
  const user = await request(new AACUserService());
  if (user.id !== id) throw new Error('the response does not contain the requested user');
  return user;
}

/**
 * Returns the user as last sent by the service or, without an account, as stored on this device.
 */
const getCachedUser = (id: string): AACUser | undefined =>
  tryRead(() => getBlobDecoded(userKey(id), AACUser));

const simulatedUser = (id: string): AACUser =>
  AACUser.create({ id, options: DefaultOptions, revision: -1 });

const waitingTransactions = (id: string) => queue.listTransactions(id, edition);

/**
 * Applies the changes that earlier app versions queued without an account. They can't be sent, and
 * would override later changes if they stayed in the queue.
 */
function migrateChanges(changes: readonly Change[]): void {
  cacheUser(withChanges(getCachedUser('') ?? simulatedUser(''), changes));
  // The oldest are deleted first. If the app is killed meanwhile, the others are applied again at
  // the next start, with the same result.
  queue.removeTransactions(changes.map((change) => change.id));
}

export async function getUser(id: string, preferCache: boolean): Promise<FoundUser> {
  let changes = waitingTransactions(id);
  if (!id && changes.length) {
    migrateChanges(changes);
    changes = [];
  }
  const toResult = (type: FoundUser['type'], user: AACUser): FoundUser => ({
    type,
    user: withChanges(user, changes),
    hasUnsent: changes.length > 0,
  });
  const cachedUser = getCachedUser(id);
  if (preferCache && cachedUser) return toResult('cached', cachedUser);
  if (!id) return toResult('simulated', simulatedUser(id));
  try {
    const user = await requestUser(id, (service) =>
      service.ensureUser({ id }, { timeout: START_TIMEOUT_MS }),
    );
    cacheUser(user);
    return toResult('remote', user);
  } catch (error) {
    logger.warn('failed to load the user from the service:', error);
    return cachedUser ? toResult('cached', cachedUser) : toResult('simulated', simulatedUser(id));
  }
}

let lastTask: Promise<unknown> = Promise.resolve();

/** Runs the tasks one after another. Otherwise the service might receive an older value last. */
function runInOrder<T>(task: () => Promise<T>): Promise<T> {
  const result = lastTask.then(task);
  lastTask = result.catch(() => undefined);
  return result;
}

/**
 * Throws if the account has changed meanwhile, so that the previous account's data is not stored
 * again. Call the returned `show` to update the board.
 */
async function requestAndCache(id: string, request: UserRequest) {
  const account = store.getState().common.profileID;
  const user = await requestUser(id, request);
  if (store.getState().common.profileID !== account) throw new Error('the account has changed');
  cacheUser(user);
  return { user, show: () => showUser(id, user) };
}

function showUser(id: string, user: AACUser): void {
  const { aac } = store.getState();
  if (aac.user.id !== id) return;
  // Without the unsent changes, the board would go back to the old values until they are sent
  const shownUser = withChanges(user, waitingTransactions(id));
  const options = handleOptions(shownUser, aac.engine);
  store.dispatch({ type: 'AACUpdateUser', user: shownUser, options });
  if (options.locale !== aac.options.locale)
    switchVoice(id, options.locale).catch((error) =>
      logger.warn('failed to switch to a voice for the new locale:', error),
    );
}

/** Chooses one of this phone's voices for a locale that was set on another device. */
async function switchVoice(id: string, locale: string): Promise<void> {
  tts.setDefaultLanguage(locale);
  const chosenVoice = await chooseVoice(locale, getVoice(id));
  const { aac } = store.getState();
  // Without a voice for this locale, keep the current one. It must be set again, since
  // `setDefaultLanguage` may have reset it.
  const voice = chosenVoice || aac.voice;
  if (voice && aac.user.id === id && aac.options.locale === locale)
    store.dispatch({ type: 'AACChangeVoice', voice });
}

/** Responses contain all favourite phrases, which takes long on a slow network. */
const timeout = CONTENT_TIMEOUT_MS;

const changedKeys = ({ request }: Change) => [
  ...(request.fields?.paths ?? []),
  ...request.addedFavoritePhrases.map(({ id }) => `phrase ${id}`),
  ...request.removedFavoritePhrases.map((id) => `phrase ${id}`),
];

/**
 * Deletes the sent changes from the queue, and older changes of the same fields and phrases. Newer
 * changes of these fields stay queued. Their checkpoint becomes `user`, the service's response, unless
 * they change a list. With the old checkpoint, `mergeOptions` would mistake the values that were just
 * sent for changes from another device, and skip the newer changes.
 */
function removeSent(id: string, sentChanges: readonly Change[], user: AACUser): void {
  const ids = new Set(sentChanges.map((change) => change.id));
  const sentKeys = new Set(sentChanges.flatMap(changedKeys));
  const unsent = waitingTransactions(id);
  const lastSentIndex = unsent.findLastIndex((change) => ids.has(change.id));
  const isRelated = (change: Change) =>
    !ids.has(change.id) &&
    // A list change needs its own checkpoint to know which entries it adds or removes
    !hasListChange(change) &&
    changedKeys(change).every((key) => sentKeys.has(key));
  const relatedIds = (changes: Change[]) => changes.filter(isRelated).map((change) => change.id);
  queue.removeTransactions([...ids, ...relatedIds(unsent.slice(0, Math.max(lastSentIndex, 0)))]);
  queue.moveTransactions(relatedIds(unsent.slice(lastSentIndex + 1)), withoutPhrases(user));
}

/** Merges all unsent changes with the service's current copy, and sends what is left to change. */
async function sendWaitingTransactions(id: string): Promise<void> {
  const changes = waitingTransactions(id);
  if (!changes.length) return;
  const { user: serverUser } = await requestAndCache(id, (service) =>
    // If the user isn't cached, it may not exist on the service yet: `ensureUser` creates it
    getCachedUser(id)
      ? service.getUser({ id }, { timeout })
      : service.ensureUser({ id }, { timeout }),
  );
  const user = AACUser.create({ id: serverUser.id, parentId: serverUser.parentId, options: {} });
  const paths = mergeOptions(changes, serverUser, user);
  const { added, removed } = mergeFavorites(changes, serverUser.favoritePhrases);
  if (!paths.length && !added.length && !removed.length) {
    removeSent(id, changes, serverUser);
    showUser(id, serverUser);
    return;
  }
  const request = {
    knownRevision: serverUser.revision,
    fields: { paths },
    user,
    addedFavoritePhrases: added,
    removedFavoritePhrases: removed,
  };
  const response = await requestAndCache(id, (service) => service.updateUser(request, { timeout }));
  removeSent(id, changes, response.user);
  response.show();
}

export const handleWaitingUpdateTransactions = (id: string): Promise<void> =>
  runInOrder(() => sendWaitingTransactions(id));

function scheduleWaitingCheck(id: string): void {
  setTimeout(() => {
    handleWaitingUpdateTransactions(id).catch(() => undefined);
  }, UNSENT_CHECK_DELAY_MS);
}

async function sendTransaction(userId: string, transactionId: string): Promise<void> {
  const change = waitingTransactions(userId).find(({ id }) => id === transactionId);
  // The change may have been sent together with others meanwhile
  if (!change) return;
  try {
    // The request would replace the service's whole list, so merge the change with that list first
    if (hasListChange(change)) return await sendWaitingTransactions(userId);
    const { user, show } = await requestAndCache(userId, (service) =>
      service.updateUser(change.request, { timeout }),
    );
    removeSent(userId, [change], user);
    show();
    scheduleWaitingCheck(userId);
  } catch (error) {
    logger.warn('updating aac user data failed', error);
    await sendWaitingTransactions(userId).catch((reason) =>
      logger.warn('handleWaitingUpdateTransactions failed', reason),
    );
  }
}

/**
 * Merging doesn't need the phrases in a checkpoint. Hundreds of them with every offline change would
 * take a slow phone seconds to read.
 */
const withoutPhrases = (user: AACUser): AACUser => ({ ...user, favoritePhrases: [] });

/**
 * Queues a change until the service has accepted it, and sends it. Without an account, only stores
 * it on this device. Call this before you dispatch the change to the store: the checkpoint needs the
 * previous options.
 */
export function enqueueUserUpdate(change: Init<UpdateUserReq>): Promise<void> {
  const { user, options } = store.getState().aac;
  const { id, parentId } = user;
  // The board has not started yet
  if (id === undefined) return Promise.resolve();
  // The user in the store would be wrong here, since it may include unsent changes
  const cachedUser = getCachedUser(id) ?? simulatedUser(id);
  // Lists are taken from the store, to find out which entries this change adds or removes
  const currentLists = Object.fromEntries(
    Object.entries(options).filter(([, value]) => Array.isArray(value)),
  );
  const checkpoint = withoutPhrases({
    ...cachedUser,
    options: cachedUser.options && { ...cachedUser.options, ...currentLists },
  });
  const request = UpdateUserReq.create({
    // Without a mask, the service may replace the whole user
    fields: { paths: [] },
    ...change,
    knownRevision: cachedUser.revision,
    user: { ...change.user, id, parentId },
  });
  if (!id) {
    // Nobody is signed in
    cacheUser(withChanges(cachedUser, [{ id, request, checkpoint, timestamp: 0 }]));
    return Promise.resolve();
  }
  const transactionId = queue.addTransaction(id, edition, request, checkpoint);
  return runInOrder(() => sendTransaction(id, transactionId));
}

/** Sends the unsent changes. If there are none, loads the changes of other devices. */
export async function syncWithRemoteUserData(id: string): Promise<void> {
  if (!id) return;
  if (waitingTransactions(id).length) return handleWaitingUpdateTransactions(id);
  await runInOrder(async () => {
    const { show } = await requestAndCache(id, (service) =>
      service.ensureUser({ id }, { timeout }),
    );
    show();
  }).catch((error) => logger.warn('failed to get user data', error));
}

const voiceKey = (userId: string) => `${userId}:AACVoice`;
export const getVoice = (userId: string) => getItem(voiceKey(userId));
export const setVoice = (userId: string, voice: string): void => setItem(voiceKey(userId), voice);
