import { AppState } from 'react-native';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { errorMessage, isRefusedForGood } from '#common/failure.ts';
import { registerSender } from '#common/waiting.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
import { updateSettings } from './actions.ts';
import { entryOf, readSettings, type Settings } from './savedData.ts';
import { tellFailure } from './tellFailure.ts';

export const SAVE_DELAY = 2000;

export interface SaveOptions {
  delay?: number;
  onDone?: () => void;
  onFailed?: (error: unknown) => void;
  /** In the alert's place, of what the service refuses. Of several changes only the last one tells. */
  tellFailure?: (error: unknown) => void;
}

/** What was changed of one child's game and has not reached the service yet. */
interface Unsent {
  changes: Settings;
  /** Of each change, when it was made and what the service may hold unless another device changed it. */
  origins: Record<string, { madeAt: number; held: unknown[] }>;
}

const kept = keptByChild<Unsent>('unsent-settings');
const placeOf = (childId: string, gameId: string) => `${childId}/${gameId}`;

/** The same in memory, since screens and games ask for it often; a sign-out empties the device. */
let unsent = new Map<string, Unsent>();
let readFor: unknown = unsent;

function allUnsent(): Map<string, Unsent> {
  const { session } = store.getState().config;
  if (session !== readFor) {
    readFor = session;
    unsent = new Map(kept.children().map((place) => [place, kept.get(place) as Unsent]));
  }
  return unsent;
}

const listeners = new Set<() => void>();
const NONE: Settings = {};

/** For screens that show unsaved changes of another screen too. */
export function onSettingsChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function keep(place: string, edit: Unsent | undefined): void {
  if (edit) allUnsent().set(place, edit);
  else allUnsent().delete(place);
  kept.set(place, edit);
  for (const listener of listeners) listener();
}

/** Changes that a game which starts now must already know. */
export const unsavedSettings = (childId: string | undefined, gameId: string): Settings =>
  (childId && allUnsent().get(placeOf(childId, gameId))?.changes) || NONE;

/** Forgets what was sent; what was changed since stays. */
function forget(place: string, sent: Unsent): void {
  const latest = allUnsent().get(place);
  if (!latest) return;
  const isLeft = ([id]: [string, unknown]) => latest.origins[id] !== sent.origins[id];
  const origins = Object.fromEntries(Object.entries(latest.origins).filter(isLeft));
  const changes = Object.fromEntries(Object.entries(latest.changes).filter(isLeft));
  keep(place, Object.keys(changes).length ? { changes, origins } : undefined);
}

/** Games whose changes have not waited: nothing at the service is newer. */
const justChanged = new Set<string>();

/** Settings are sent whole, and another device may have changed others of them, or the same. */
async function save(place: string, edit: Unsent): Promise<void> {
  const [childId = '', gameId = ''] = place.split('/');
  const hasWaited = !justChanged.delete(place);
  const answer = await newAccountsApi().child(childId, undefined, false);
  const child = findChild(childId) ?? answer;
  const entry = entryOf(child, gameId);
  const there = readSettings(entry);
  const changes = Object.entries(edit.changes).filter(([id]) => {
    const { madeAt, held } = edit.origins[id] ?? { madeAt: 0, held: [] };
    const isNewer = hasWaited && unsafeLongAsNumber(entry?.updatedAt) > madeAt;
    return !isNewer || held.includes(there[id] ?? null);
  });
  if (!changes.length) return;
  const settings = { ...there, ...Object.fromEntries(changes) };
  await store.dispatch(updateSettings(child, gameId, settings));
}

/** It may be long after the change, wherever the parent is by then: the game's name tells what it is about. */
function tellLate(place: string, error: unknown): void {
  const [, gameId = ''] = place.split('/');
  const name = store.getState().games.listKv[gameId]?.visibleName ?? '';
  tellFailure(error, (text) => `${name}\n${errorMessage(text)}`.trim());
}

/** Whoever wants to know what comes of changes that no try to send has held yet. */
const askers = new Map<string, Set<SaveOptions>>();

const send = registerSender({
  owners: () => [...allUnsent().keys()],
  async send(place) {
    const edit = allUnsent().get(place);
    if (!edit) return;
    const asked = [...(askers.get(place) ?? [])];
    askers.delete(place);
    try {
      await save(place, edit);
    } catch (error) {
      for (const { onFailed } of asked) onFailed?.(error);
      // What stays on the device is sent later.
      if (isRefusedForGood(error)) {
        if (asked.length) (asked.at(-1)?.tellFailure ?? tellFailure)(error);
        else tellLate(place, error);
      }
      throw error;
    }
    forget(place, edit);
    for (const { onDone } of asked) onDone?.();
  },
  giveUp: (place) => keep(place, undefined),
});

// An app that is out of sight may not come back for long.
AppState.addEventListener('change', (state) => {
  if (state === 'background') send();
});

const timers = new Map<string, ReturnType<typeof setTimeout>>();

/**
 * Changes some of a child's settings of a game. They stay on the device until the service has them,
 * and are sent a while after the last change, also when the screen has closed or another child was
 * selected since. Several screens may change the same game: each gives only its own keys.
 */
export function changeSettings(
  childId: string,
  gameId: string,
  changes: Settings,
  options: SaveOptions = {},
): void {
  const child = findChild(childId);
  // A page may close after its family has left, and the next one must not get what it still held.
  if (!child) return;
  const place = placeOf(childId, gameId);
  const last = allUnsent().get(place);
  if (!last) justChanged.add(place);
  const known = readSettings(entryOf(child, gameId));
  const origins = Object.entries(changes).map(([id, value]) => {
    const held = last?.origins[id]?.held ?? [known[id] ?? null];
    return [id, { madeAt: Date.now(), held: [...held, value] }];
  });
  keep(place, {
    changes: { ...last?.changes, ...changes },
    origins: { ...last?.origins, ...Object.fromEntries(origins) },
  });
  askers.set(place, (askers.get(place) ?? new Set()).add(options));
  clearTimeout(timers.get(place));
  timers.set(place, setTimeout(send, options.delay ?? SAVE_DELAY));
}
