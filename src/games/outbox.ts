import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { registerSender, sendEach, sendOnce } from '#common/unsentData.ts';
import { Badge, type Child } from '#messages/generated/apipb/child.ts';
import { toUtf8 } from '#messages/text.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cachedChild } from '#sdk/storage/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';
import { entryOf } from './savedData.ts';
import { calculateProgress, checkLevelUp, totalStarsOf } from './stars.ts';

const logger = createLogger('games.outbox');

/** A child's stars and game states that the service has not received yet. */
interface Unsent {
  /** Earned stars, the oldest first. Not one sum, because a request raises the child by one level at most. */
  stars: number[];
  /** The child's total stars at the service before the first amount was sent; unset until then. */
  wonBefore?: number;
  /** When the first amount was sent, in ms. Unset after a failed request, unless it timed out. */
  sentAt?: number;
  /** The latest unsent state of each game, by game id. */
  states: Record<string, string>;
  /**
   * For each game, hashes of the states that this device knows: the last one received from the service, the
   * first unsent one, and those sent since. Any other state at the service comes from another device.
   */
  marks?: Record<string, string[]>;
  /** When each game last saved its state, in ms. */
  keptAt?: Record<string, number>;
}

const unsentStorage = createJsonStore<Unsent>('unsent-play');

/** Reads four bytes at a time: byte by byte, a large drawing would take an old phone a second. */
function hashOf(state: Uint8Array): string {
  const paddedState = new Uint8Array(Math.ceil(state.length / 4) * 4);
  paddedState.set(state);
  const words = new Uint32Array(paddedState.buffer);
  let hash = 0;
  for (let i = 0; i < words.length; i++) {
    hash = Math.imul(hash ^ words[i], 0x01000193);
    hash ^= hash >>> 15;
  }
  return `${state.length} ${hash}`;
}

const unsentOf = (childId: string): Unsent =>
  unsentStorage.get(childId) ?? { stars: [], states: {} };

function changeUnsent(childId: string, changes: Partial<Unsent>): void {
  const unsent = { ...unsentOf(childId), ...changes };
  const isEmpty = !unsent.stars.length && !Object.keys(unsent.states).length;
  unsentStorage.set(childId, isEmpty ? undefined : unsent);
}

/**
 * Merges unsent amounts of stars into one for the next request, up to the amount that reaches the next level.
 * After a day offline there may be hundreds of amounts, and each response contains all of the child's
 * drawings. Returns how many amounts that request covers, at most `limit`.
 */
function joinStars(childId: string, child: Child, limit: number): number {
  const { stars, wonBefore } = unsentOf(childId);
  // The first amount was already sent. The service may have counted it, so don't add others to it.
  if (wonBefore !== undefined) return 1;
  let count = 0;
  let sum = 0;
  do sum += stars[count++] ?? 0;
  while (count < limit && !calculateProgress(sum, child).newLevel);
  if (count > 1) changeUnsent(childId, { stars: [sum, ...stars.slice(count)] });
  return count;
}

async function sendStars(childId: string): Promise<void> {
  const api = newAccountsApi();
  // The child may have earned stars on another device.
  let child = await api.child(childId, undefined, false);
  // Stars that are earned from now on are sent by the next run.
  let remainingCount = unsentOf(childId).stars.length;
  while (remainingCount > 0) {
    if (!child) return;
    remainingCount -= joinStars(childId, child, remainingCount);
    const { stars, wonBefore, sentAt } = unsentOf(childId);
    const [amount = 0] = stars;
    const totalStars = totalStarsOf(child);
    // Whether the service has counted the amount after an earlier request, whose response was lost.
    const isCounted = wonBefore !== undefined && totalStars >= wonBefore + amount;
    if (!isCounted) {
      const report = checkLevelUp(amount, child);
      child = await sendOnce(
        sentAt,
        (time) => changeUnsent(childId, { wonBefore: totalStars, sentAt: time }),
        (onSend) => api.updateStarProgress(report, childId, onSend),
      );
    }
    removeFirstStars(childId);
  }
}

function removeFirstStars(childId: string): void {
  const [, ...stars] = unsentOf(childId).stars;
  changeUnsent(childId, { stars, wonBefore: undefined, sentAt: undefined });
}

const savedStateHash = (child: Child | undefined, gameId: string): string =>
  hashOf(entryOf(child, gameId)?.localSettings ?? new Uint8Array());

/** Whether the child has played the game on another device since this device saved its unsent state. */
function isOutdated(childId: string, gameId: string, child: Child | undefined): boolean {
  const { marks, keptAt } = unsentOf(childId);
  const knownHashes = marks?.[gameId];
  const changedAt = unsafeLongAsNumber(entryOf(child, gameId)?.updatedAt);
  // A state from another device may also be older than the unsent one. Then the unsent one replaces it.
  const isNewer = changedAt > (keptAt?.[gameId] ?? 0);
  return isNewer && knownHashes?.includes(savedStateHash(child, gameId)) === false;
}

const keyOf = (childId: string, gameId: string) => `${childId}/${gameId}`;

async function sendStates(childId: string, justSaved: ReadonlySet<string>): Promise<void> {
  const api = newAccountsApi();
  let child: Child | undefined;
  await sendEach(Object.entries(unsentOf(childId).states), {
    queueOf: ([gameId]) => gameId,
    async send([gameId, data]) {
      const mayBeOutdated = !justSaved.has(keyOf(childId, gameId));
      if (mayBeOutdated) child ??= await api.child(childId, undefined, false);
      if (!mayBeOutdated || !isOutdated(childId, gameId, child)) {
        const { marks } = unsentOf(childId);
        const knownHashes = marks?.[gameId];
        const hash = hashOf(toUtf8(data));
        if (knownHashes && !knownHashes.includes(hash))
          changeUnsent(childId, { marks: { ...marks, [gameId]: [...knownHashes, hash] } });
        child = await api.updateGameLocalSettings(childId, gameId, data);
        logger.info('local settings saved');
      }
      removeState(childId, gameId, data);
    },
    giveUp([gameId, data], error) {
      logError('events.android.saveLocalSettings', error);
      removeState(childId, gameId, data);
    },
  });
}

function removeState(childId: string, gameId: string, data: string): void {
  const { [gameId]: latest, ...states } = unsentOf(childId).states;
  // Remove only the state of this request. The game may have saved a newer one in the meantime.
  if (latest === data) changeUnsent(childId, { states });
}

const childrenWith = (isUnsent: (unsent: Unsent) => boolean) => () =>
  unsentStorage.getIds().filter((childId) => isUnsent(unsentOf(childId)));

export const sendEarnedStars = registerSender({
  owners: childrenWith(({ stars }) => stars.length > 0),
  send: sendStars,
  giveUp: removeFirstStars,
});

export const sendGameStates = registerSender({
  owners: childrenWith(({ states }) => Object.keys(states).length > 0),
  send: sendStates,
});

/** Returns the selected child, or the cached one if the session has ended while a game is open. */
const playingChild = () => store.getState().common.child ?? cachedChild();

/** Adds stars to the selected child at once, and stores them until the service has received them. */
export function earnStars(stars: number): Promise<void> {
  const child = playingChild();
  if (!child) return Promise.resolve();
  changeUnsent(child.id, { stars: [...unsentOf(child.id).stars, stars] });
  if (!store.getState().common.child) return Promise.resolve();
  const { levelStarCount = 0, newLevel, badgesEarned = [] } = calculateProgress(stars, child);
  const badges = badgesEarned.map((badge) => Badge.create(badge));
  store.dispatch(
    updateChildren({
      ...child,
      totalStarCount: child.totalStarCount + stars,
      levelStarCount,
      level: newLevel ?? child.level,
      badges: [...child.badges, ...badges],
    }),
  );
  return sendEarnedStars();
}

/** Stores a game's own state for the playing child until the service has received it. */
export function saveGameState(gameId: string, data: string): Promise<void> {
  const child = playingChild();
  if (!child) return Promise.resolve();
  const { states, marks, keptAt } = unsentOf(child.id);
  const isFirstUnsent = states[gameId] === undefined;
  changeUnsent(child.id, {
    states: { ...states, [gameId]: data },
    marks: isFirstUnsent
      ? { ...marks, [gameId]: [savedStateHash(child, gameId), hashOf(toUtf8(data))] }
      : marks,
    keptAt: { ...keptAt, [gameId]: Date.now() },
  });
  return sendGameStates(isFirstUnsent ? keyOf(child.id, gameId) : undefined);
}

export const unsentStates = (childId: string): Record<string, string | undefined> =>
  unsentOf(childId).states;
