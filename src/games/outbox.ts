import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Badge } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cachedChild } from '#sdk/storage/index.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
import { checkLevelUp, reckonStars } from './stars.ts';

const logger = createLogger('games.outbox');

/** What a child has won and made in games and the service does not have yet. */
interface Unsent {
  /** Of each report, the oldest first: one raises the child by one level at most. */
  stars: number[];
  /** All the child's stars at the service before the first of these was sent. */
  before?: number;
  /** What games keep for the child, by their ids. */
  states: Record<string, string>;
}

const kept = keptByChild<Unsent>('unsent-play');

const unsentOf = (childId: string): Unsent => kept.get(childId) ?? { stars: [], states: {} };

function change(childId: string, changes: Partial<Unsent>): void {
  const unsent = { ...unsentOf(childId), ...changes };
  const isEmpty = !unsent.stars.length && !Object.keys(unsent.states).length;
  kept.set(childId, isEmpty ? undefined : unsent);
}

/** Raised by whoever did not wait for the calls before: those then do nothing more. */
let line = 0;

async function sendStars(childId: string, ownLine: number): Promise<void> {
  if (!unsentOf(childId).stars.length) return;
  const api = newAccountsApi();
  // The child may have won stars on another device.
  let child = await api.child(childId, undefined, false);
  for (;;) {
    const { stars, before } = unsentOf(childId);
    const [next] = stars;
    if (!child || next === undefined || line !== ownLine) return;
    // Only the answer was lost: the service has counted them.
    const isCounted = before !== undefined && child.totalStarCount >= before + next;
    if (!isCounted) {
      change(childId, { before: child.totalStarCount });
      child = await api.updateStarProgress(checkLevelUp(next, child), childId);
      if (line !== ownLine) return;
    }
    change(childId, { stars: unsentOf(childId).stars.slice(1), before: undefined });
  }
}

async function sendStates(childId: string): Promise<void> {
  for (const [gameId, data] of Object.entries(unsentOf(childId).states)) {
    await newAccountsApi().updateGameLocalSettings(childId, gameId, data);
    logger.info('local settings saved');
    const { [gameId]: latest, ...others } = unsentOf(childId).states;
    // The game may have kept more in the meantime.
    if (latest === data) change(childId, { states: others });
  }
}

/** Side by side: a call that gets no answer holds up nothing but what is of its kind. */
async function sendAll(ownLine: number): Promise<void> {
  const sent = kept
    .children()
    .flatMap((childId) => [sendStars(childId, ownLine), sendStates(childId)]);
  for (const end of await Promise.allSettled(sent))
    if (end.status === 'rejected') logger.error('failed to update child progress', end.reason);
}

let last: Promise<void> = Promise.resolve();

/**
 * One after another: each report starts from the stars that the one before has left. Who cannot wait
 * passes by the calls that have had no answer yet.
 */
export function sendPlay(canWait = true): Promise<void> {
  if (!canWait) {
    line += 1;
    last = Promise.resolve();
  }
  const ownLine = line;
  last = last.then(() => sendAll(ownLine));
  return last;
}

/** The selected child has them at once; the service as soon as it can be reached. */
export function earnStars(stars: number): Promise<void> {
  const { child } = store.getState().common;
  if (!child) return last;
  change(child.id, { stars: [...unsentOf(child.id).stars, stars] });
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
  return sendPlay();
}

/** A game's own state, kept for the current child. */
export function keepGameState(gameId: string, data: string): Promise<void> {
  const child = store.getState().common.child ?? cachedChild();
  if (!child) return last;
  change(child.id, { states: { ...unsentOf(child.id).states, [gameId]: data } });
  return sendPlay();
}

export const unsentState = (childId: string, gameId: string): string | undefined =>
  unsentOf(childId).states[gameId];
