import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { registerSender, sendEach, sendOnce } from '#common/waiting.ts';
import { Badge, type Child } from '#messages/generated/apipb/child.ts';
import { toUtf8 } from '#messages/text.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cachedChild } from '#sdk/storage/index.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
import { entryOf } from './savedData.ts';
import { checkLevelUp, reckonStars, starsOf } from './stars.ts';

const logger = createLogger('games.outbox');

/** What a child has won and made in games and the service does not have yet. */
interface Unsent {
  /** Of each report, the oldest first: one raises the child by one level at most. */
  stars: number[];
  /** All the child's stars at the service before the first of these was sent. */
  wonBefore?: number;
  /** The same by the service's own count, which earlier versions kept. */
  before?: number;
  /** When that was, while it may still be carried out. */
  sentAt?: number;
  /** What games keep for the child, by their ids. */
  states: Record<string, string>;
  /**
   * What the service may hold of these games unless the child has played on another device: what it
   * held when they began to wait, and what was sent since, by their marks. The first versions did not
   * keep it.
   */
  marks?: Record<string, string[]>;
  /** The same as whole states, which earlier versions kept. */
  held?: Record<string, string[]>;
  /** When a game last kept its state. */
  keptAt?: Record<string, number>;
}

const kept = keptByChild<Unsent>('unsent-play');

/**
 * Tells a state from the others of its game. A drawing may be large: four bytes at a time, as an old
 * phone would take a second for it letter by letter.
 */
function markOf(state: Uint8Array): string {
  const whole = new Uint8Array(Math.ceil(state.length / 4) * 4);
  whole.set(state);
  const words = new Uint32Array(whole.buffer);
  let hash = 0;
  for (let i = 0; i < words.length; i++) {
    hash = Math.imul(hash ^ (words[i] as number), 0x01000193);
    hash ^= hash >>> 15;
  }
  return `${state.length} ${hash}`;
}

function unsentOf(childId: string): Unsent {
  const { held, ...unsent } = kept.get(childId) ?? { stars: [], states: {} };
  if (!held) return unsent;
  const marked = Object.entries(held).map(([gameId, states]) => [
    gameId,
    states.map((state) => markOf(toUtf8(state))),
  ]);
  const renewed = { ...unsent, marks: Object.fromEntries(marked) };
  kept.set(childId, renewed);
  return renewed;
}

function change(childId: string, changes: Partial<Unsent>): void {
  const unsent = { ...unsentOf(childId), ...changes };
  const isEmpty = !unsent.stars.length && !Object.keys(unsent.states).length;
  kept.set(childId, isEmpty ? undefined : unsent);
}

/**
 * Makes one report of those that go together: up to the one that raises the level. A day without a
 * network leaves hundreds, and each answer brings all that the child has drawn. Gives how many these
 * were, of at most so many.
 */
function joinStars(childId: string, child: Child, most: number): number {
  const { stars, wonBefore, before } = unsentOf(childId);
  // The service may have counted the first one already.
  if (wonBefore !== undefined || before !== undefined) return 1;
  let count = 0;
  let sum = 0;
  do sum += stars[count++] ?? 0;
  while (count < most && !reckonStars(sum, child).newLevel);
  if (count > 1) change(childId, { stars: [sum, ...stars.slice(count)] });
  return count;
}

async function sendStars(childId: string): Promise<void> {
  const api = newAccountsApi();
  // The child may have won stars on another device.
  let child = await api.child(childId, undefined, false);
  // What is won from now on is sent by the next run.
  let left = unsentOf(childId).stars.length;
  while (left > 0) {
    if (!child) return;
    left -= joinStars(childId, child, left);
    const { stars, wonBefore, before, sentAt } = unsentOf(childId);
    const [next = 0] = stars;
    const won = starsOf(child);
    // Only the answer was lost: the service has counted them.
    const isCounted =
      wonBefore === undefined
        ? before !== undefined && child.totalStarCount >= before + next
        : won >= wonBefore + next;
    if (!isCounted) {
      const report = checkLevelUp(next, child);
      child = await sendOnce(
        sentAt,
        (time) => change(childId, { wonBefore: won, sentAt: time }),
        (goesOut) => api.updateStarProgress(report, childId, goesOut),
      );
    }
    dropStars(childId);
  }
}

function dropStars(childId: string): void {
  const [, ...stars] = unsentOf(childId).stars;
  change(childId, { stars, wonBefore: undefined, before: undefined, sentAt: undefined });
}

const markAt = (child: Child | undefined, gameId: string): string =>
  markOf(entryOf(child, gameId)?.localSettings ?? new Uint8Array());

/** Whether the child has played on another device after this state was kept. */
function isOutdated(childId: string, gameId: string, child: Child | undefined): boolean {
  const { marks, keptAt } = unsentOf(childId);
  const changedAt = unsafeLongAsNumber(entryOf(child, gameId)?.updatedAt);
  // What is older may still be news to this device.
  const isNewer = changedAt > (keptAt?.[gameId] ?? 0);
  return isNewer && marks?.[gameId]?.includes(markAt(child, gameId)) === false;
}

const placeOf = (childId: string, gameId: string) => `${childId}/${gameId}`;

async function sendStates(childId: string, justKept: ReadonlySet<string>): Promise<void> {
  const api = newAccountsApi();
  let child: Child | undefined;
  await sendEach(Object.entries(unsentOf(childId).states), {
    kindOf: ([gameId]) => gameId,
    async send([gameId, data]) {
      const hasWaited = !justKept.has(placeOf(childId, gameId));
      if (hasWaited) child ??= await api.child(childId, undefined, false);
      if (!hasWaited || !isOutdated(childId, gameId, child)) {
        const { marks } = unsentOf(childId);
        const known = marks?.[gameId];
        const mark = markOf(toUtf8(data));
        if (known && !known.includes(mark))
          change(childId, { marks: { ...marks, [gameId]: [...known, mark] } });
        child = await api.updateGameLocalSettings(childId, gameId, data);
        logger.info('local settings saved');
      }
      dropState(childId, gameId, data);
    },
    giveUp([gameId, data], error) {
      logError('events.android.saveLocalSettings', error);
      dropState(childId, gameId, data);
    },
  });
}

function dropState(childId: string, gameId: string, data: string): void {
  const { [gameId]: latest, ...states } = unsentOf(childId).states;
  // The game may have kept more in the meantime.
  if (latest === data) change(childId, { states });
}

const ownersOf = (has: (unsent: Unsent) => boolean) => () =>
  kept.children().filter((childId) => has(unsentOf(childId)));

export const sendWonStars = registerSender({
  owners: ownersOf(({ stars }) => stars.length > 0),
  send: sendStars,
  giveUp: dropStars,
});

export const sendGameStates = registerSender({
  owners: ownersOf(({ states }) => Object.keys(states).length > 0),
  send: sendStates,
});

/** Who plays, also when the session has ended elsewhere while a game is open. */
const player = () => store.getState().common.child ?? cachedChild();

/** The selected child has them at once; the service as soon as it can be reached. */
export function earnStars(stars: number): Promise<void> {
  const child = player();
  if (!child) return Promise.resolve();
  change(child.id, { stars: [...unsentOf(child.id).stars, stars] });
  if (!store.getState().common.child) return Promise.resolve();
  const { levelStarCount = 0, newLevel, badgesEarned = [] } = reckonStars(stars, child);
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
  return sendWonStars();
}

/** A game's own state, kept for the current child. */
export function keepGameState(gameId: string, data: string): Promise<void> {
  const child = player();
  if (!child) return Promise.resolve();
  const { states, marks, keptAt } = unsentOf(child.id);
  const isFirst = states[gameId] === undefined;
  change(child.id, {
    states: { ...states, [gameId]: data },
    marks: isFirst ? { ...marks, [gameId]: [markAt(child, gameId), markOf(toUtf8(data))] } : marks,
    keptAt: { ...keptAt, [gameId]: Date.now() },
  });
  return sendGameStates(isFirst ? placeOf(child.id, gameId) : undefined);
}

export const unsentStates = (childId: string): Record<string, string | undefined> =>
  unsentOf(childId).states;
