import { AppState } from 'react-native';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { errorMessage, isRefusedForGood } from '#common/failure.ts';
import { registerSender } from '#common/unsentData.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';
import { updateSettings } from './actions.ts';
import { entryOf, readSettings, type Settings } from './savedData.ts';
import { tellFailure } from './tellFailure.ts';

export const SAVE_DELAY_MS = 2000;

export interface SaveOptions {
  /** In ms. */
  delay?: number;
  /** `onDone` or `onFailed` is called after the first attempt to send the change, but not after retries. */
  onDone?: () => void;
  onFailed?: (error: unknown) => void;
  /**
   * Called instead of showing an alert if the service rejects the change at the first attempt. If several
   * changes are sent together, the options of the last one decide.
   */
  tellFailure?: (error: unknown) => void;
}

/** Changed settings of one child's game that the service has not received yet. */
interface UnsentChanges {
  changes: Settings;
  /**
   * For each setting, the time of its last change in ms, and the values that it had on this device: the
   * saved one and each unsent one. Any other value at the service comes from another device.
   */
  origins: Record<string, { madeAt: number; held: unknown[] }>;
}

const unsentStorage = createJsonStore<UnsentChanges>('unsent-settings');
const keyOf = (childId: string, gameId: string) => `${childId}/${gameId}`;

/**
 * In-memory copy of `unsentStorage`. Reloaded when the session changes, since a sign-out clears the storage.
 */
let unsentCache = new Map<string, UnsentChanges>();
/**
 * The session for which `unsentCache` was loaded. The initial value equals no session, so the first use loads
 * it.
 */
let cachedSession: unknown = unsentCache;

function allUnsent(): Map<string, UnsentChanges> {
  const { session } = store.getState().config;
  if (session !== cachedSession) {
    cachedSession = session;
    unsentCache = new Map(
      unsentStorage.getIds().map((key) => [key, unsentStorage.get(key) as UnsentChanges]),
    );
  }
  return unsentCache;
}

const listeners = new Set<() => void>();
const NO_SETTINGS: Settings = {};

/** Calls `listener` when unsent changes are stored or removed. */
export function onSettingsChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function storeUnsent(key: string, unsent: UnsentChanges | undefined): void {
  if (unsent) allUnsent().set(key, unsent);
  else allUnsent().delete(key);
  unsentStorage.set(key, unsent);
  for (const listener of listeners) listener();
}

export const unsentSettings = (childId: string | undefined, gameId: string): Settings =>
  (childId && allUnsent().get(keyOf(childId, gameId))?.changes) || NO_SETTINGS;

/** Keeps changes that were made during the request. */
function removeSent(key: string, sentChanges: UnsentChanges): void {
  const latest = allUnsent().get(key);
  if (!latest) return;
  const isUnsent = ([id]: [string, unknown]) => latest.origins[id] !== sentChanges.origins[id];
  const origins = Object.fromEntries(Object.entries(latest.origins).filter(isUnsent));
  const changes = Object.fromEntries(Object.entries(latest.changes).filter(isUnsent));
  storeUnsent(key, Object.keys(changes).length ? { changes, origins } : undefined);
}

/** Keys of changes that were just made and not sent yet. The service can't have newer values for them. */
const justChanged = new Set<string>();

/**
 * Sends changes together with the settings that the service already has, since a request replaces them
 * all. Leaves out a change if another device has changed the same setting later.
 */
async function saveChanges(key: string, unsent: UnsentChanges): Promise<void> {
  const [childId = '', gameId = ''] = key.split('/');
  const mayBeOutdated = !justChanged.delete(key);
  const response = await newAccountsApi().child(childId, undefined, false);
  const child = findChild(childId) ?? response;
  const entry = entryOf(child, gameId);
  const savedSettings = readSettings(entry);
  const changes = Object.entries(unsent.changes).filter(([id]) => {
    const { madeAt, held: knownValues } = unsent.origins[id] ?? { madeAt: 0, held: [] };
    const isEntryNewer = mayBeOutdated && unsafeLongAsNumber(entry?.updatedAt) > madeAt;
    return !isEntryNewer || knownValues.includes(savedSettings[id] ?? null);
  });
  if (!changes.length) return;
  const settings = { ...savedSettings, ...Object.fromEntries(changes) };
  await store.dispatch(updateSettings(child, gameId, settings));
}

/** Adds the game's name to the alert, since the parent may have left the game's page long ago. */
function tellLateFailure(key: string, error: unknown): void {
  const [, gameId = ''] = key.split('/');
  const name = store.getState().games.listKv[gameId]?.visibleName ?? '';
  tellFailure(error, (text) => `${name}\n${errorMessage(text)}`.trim());
}

/** Callbacks for the result of the next request, by the same keys as the changes. */
const nextCallbacks = new Map<string, Set<SaveOptions>>();

const send = registerSender({
  owners: () => [...allUnsent().keys()],
  async send(key) {
    const unsent = allUnsent().get(key);
    if (!unsent) return;
    const callbacks = [...(nextCallbacks.get(key) ?? [])];
    nextCallbacks.delete(key);
    try {
      await saveChanges(key, unsent);
    } catch (error) {
      for (const { onFailed } of callbacks) onFailed?.(error);
      // Alert the parent only if the changes are lost. After other errors they are sent again later.
      if (isRefusedForGood(error)) {
        if (callbacks.length) (callbacks.at(-1)?.tellFailure ?? tellFailure)(error);
        else tellLateFailure(key, error);
        removeSent(key, unsent);
      }
      throw error;
    }
    removeSent(key, unsent);
    for (const { onDone } of callbacks) onDone?.();
  },
  // `send` has already removed the rejected changes. With this function, newer ones are sent at once.
  giveUp() {},
});

// Send at once: the user may not return to the app for a long time.
AppState.addEventListener('change', (state) => {
  if (state === 'background') send();
});

const timers = new Map<string, ReturnType<typeof setTimeout>>();

/**
 * Pass only the changed settings, since other screens may be changing others. The changes are stored on the
 * device and sent shortly after the last one, even if the screen has closed or another child was selected.
 */
export function changeSettings(
  childId: string,
  gameId: string,
  changes: Settings,
  options: SaveOptions = {},
): void {
  const child = findChild(childId);
  // After a sign-out, a closing page may still save its text field. The next account must not get that.
  if (!child) return;
  const key = keyOf(childId, gameId);
  const previousChange = allUnsent().get(key);
  if (!previousChange) justChanged.add(key);
  const savedSettings = readSettings(entryOf(child, gameId));
  const origins = Object.entries(changes).map(([id, value]) => {
    const knownValues = previousChange?.origins[id]?.held ?? [savedSettings[id] ?? null];
    return [id, { madeAt: Date.now(), held: [...knownValues, value] }];
  });
  storeUnsent(key, {
    changes: { ...previousChange?.changes, ...changes },
    origins: { ...previousChange?.origins, ...Object.fromEntries(origins) },
  });
  nextCallbacks.set(key, (nextCallbacks.get(key) ?? new Set()).add(options));
  clearTimeout(timers.get(key));
  timers.set(key, setTimeout(send, options.delay ?? SAVE_DELAY_MS));
}
