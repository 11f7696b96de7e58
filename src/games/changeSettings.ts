import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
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
  timer?: ReturnType<typeof setTimeout>;
  isSaving: boolean;
  /** Whether the time came while an earlier save was still under way. */
  isDue: boolean;
  options: Set<SaveOptions>;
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

/** Changes that a game which starts now must already know. */
export const unsavedSettings = (childId: string | undefined, gameId: string): Settings =>
  (childId && unsaved.get(keyOf(childId, gameId))?.changes) || NONE;

/** A child's settings of a game as the parent has left them, saved or not. */
export const latestSettings = (childId: string | undefined, gameId: string): Settings => ({
  ...readSettings(childId ? entryOf(findChild(childId), gameId) : undefined),
  ...unsavedSettings(childId, gameId),
});

function save(edit: Unsaved): void {
  const { childId, gameId } = edit;
  const key = keyOf(childId, gameId);
  if (edit.isSaving) {
    edit.isDue = true;
    return;
  }
  const child = findChild(childId);
  if (!child) {
    // The family has signed out or taken the child away.
    unsaved.delete(key);
    return;
  }
  const sent = edit.changes;
  // Whoever made several of the changes is told once.
  const told = [...edit.options];
  edit.options.clear();
  edit.isSaving = true;
  edit.isDue = false;
  const finish = () => {
    edit.isSaving = false;
    if (edit.isDue) save(edit);
  };
  store.dispatch(
    updateSettings(
      gameId,
      latestSettings(childId, gameId),
      (error) => {
        for (const onFailed of new Set(told.map((each) => each.onFailed))) onFailed?.(error);
        finish();
      },
      () => {
        // What was changed while this was under way stays unsaved.
        edit.changes = Object.fromEntries(
          Object.entries(edit.changes).filter(([id, value]) => sent[id] !== value),
        );
        if (!edit.timer && !edit.isDue && Object.keys(edit.changes).length === 0)
          unsaved.delete(key);
        tell();
        for (const onDone of new Set(told.map((each) => each.onDone))) onDone?.();
        finish();
      },
      child,
    ),
  );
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
  const key = keyOf(childId, gameId);
  const edit = unsaved.get(key) ?? {
    childId,
    gameId,
    changes: {},
    isSaving: false,
    isDue: false,
    options: new Set(),
  };
  unsaved.set(key, edit);
  edit.changes = { ...edit.changes, ...changes };
  edit.options.add(options);
  tell();
  clearTimeout(edit.timer);
  edit.timer = setTimeout(() => {
    edit.timer = undefined;
    save(edit);
  }, options.delay ?? SAVE_DELAY);
}
