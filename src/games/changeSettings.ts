import { AppState } from 'react-native';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { updateSettings } from './actions.ts';
import { entryOf, readSettings, type Settings } from './savedData.ts';

export const SAVE_DELAY = 2000;

export interface SaveOptions {
  delay?: number;
  onDone?: () => void;
  onFailed?: (error: unknown) => void;
}

/** What was changed of one child's game and has not reached the service yet. */
interface Unsaved {
  childId: string;
  gameId: string;
  changes: Settings;
  options: Set<SaveOptions>;
  /** The family that made the changes has signed out. */
  hasLeft: () => boolean;
  /**
   * Changes are `waiting` for more to come, then `saving`; `outdated` is a save under way that does
   * not hold the latest. After a `failed` one they go with the next change.
   */
  step: 'waiting' | 'saving' | 'outdated' | 'failed';
  timer?: ReturnType<typeof setTimeout>;
}

const unsaved = new Map<string, Unsaved>();
const listeners = new Set<() => void>();
const NONE: Settings = {};

/** For screens that show unsaved changes of another screen too. */
export function onSettingsChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function tell(): void {
  for (const listener of listeners) listener();
}

const keyOf = (childId: string, gameId: string) => `${childId}/${gameId}`;

function unsavedOf(childId: string, gameId: string): Unsaved | undefined {
  const key = keyOf(childId, gameId);
  const edit = unsaved.get(key);
  if (!edit?.hasLeft()) return edit;
  clearTimeout(edit.timer);
  unsaved.delete(key);
}

/** Changes that a game which starts now must already know. */
export const unsavedSettings = (childId: string | undefined, gameId: string): Settings =>
  (childId && unsavedOf(childId, gameId)?.changes) || NONE;

/** A child's settings of a game as the parent has left them, saved or not. */
export const latestSettings = (childId: string | undefined, gameId: string): Settings => ({
  ...readSettings(childId ? entryOf(findChild(childId), gameId) : undefined),
  ...unsavedSettings(childId, gameId),
});

function save(edit: Unsaved): void {
  const { childId, gameId } = edit;
  const child = edit.hasLeft() ? undefined : findChild(childId);
  if (!child) {
    unsaved.delete(keyOf(childId, gameId));
    return;
  }
  const sent = edit.changes;
  // Whoever made several of the changes is told once.
  const told = [...edit.options];
  edit.options.clear();
  edit.step = 'saving';
  const onFailed = (error: unknown) => {
    for (const tell of new Set(told.map((each) => each.onFailed))) tell?.(error);
    if (edit.step === 'outdated') save(edit);
    else edit.step = 'failed';
  };
  const onDone = () => {
    // What was changed while this was under way stays unsaved.
    edit.changes = Object.fromEntries(
      Object.entries(edit.changes).filter(([id, value]) => sent[id] !== value),
    );
    if (edit.step !== 'outdated') unsaved.delete(keyOf(childId, gameId));
    tell();
    for (const tellDone of new Set(told.map((each) => each.onDone))) tellDone?.();
    if (edit.step === 'outdated') save(edit);
  };
  const settings = latestSettings(childId, gameId);
  store.dispatch(updateSettings(gameId, settings, onFailed, onDone, child));
}

/** Settings are sent whole, and another device may have changed others of them. */
async function saveWithOthers(edit: Unsaved): Promise<void> {
  const { timer } = edit;
  if (!edit.hasLeft())
    await newAccountsApi()
      .child(edit.childId, undefined, false)
      .catch(() => {});
  // Changed once more, or sent already because the app was left
  if (edit.timer === timer && edit.step === 'waiting') save(edit);
}

let isWatching = false;

/** An app that is out of sight may be ended at any moment. */
function saveWhenLeft(): void {
  if (isWatching) return;
  isWatching = true;
  AppState.addEventListener('change', (state) => {
    if (state !== 'background' && state !== 'active') return;
    for (const edit of [...unsaved.values()]) {
      if (edit.step !== 'failed' && (edit.step !== 'waiting' || state === 'active')) continue;
      clearTimeout(edit.timer);
      save(edit);
    }
  });
}

/**
 * Changes some of a child's settings of a game; they are sent a while after the last change, also
 * when the screen has closed or another child was selected since. Several screens may change the
 * same game: each gives only its own keys. Changes that could not be sent go with the next ones.
 */
export function changeSettings(
  childId: string,
  gameId: string,
  changes: Settings,
  options: SaveOptions = {},
): void {
  const edit: Unsaved = unsavedOf(childId, gameId) ?? {
    childId,
    gameId,
    changes: {},
    options: new Set(),
    hasLeft: watchAccount(),
    step: 'waiting',
  };
  unsaved.set(keyOf(childId, gameId), edit);
  edit.changes = { ...edit.changes, ...changes };
  edit.options.add(options);
  tell();
  if (edit.step === 'saving' || edit.step === 'outdated') {
    edit.step = 'outdated';
    return;
  }
  edit.step = 'waiting';
  saveWhenLeft();
  clearTimeout(edit.timer);
  edit.timer = setTimeout(() => saveWithOthers(edit), options.delay ?? SAVE_DELAY);
}
