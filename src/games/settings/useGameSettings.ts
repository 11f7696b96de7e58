import { useMemo, useSyncExternalStore } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import {
  changeSettings,
  onSettingsChange,
  type SaveOptions,
  unsavedSettings,
} from '../changeSettings.ts';
import { entryOf, readSettings, type Settings } from '../savedData.ts';

/**
 * The selected child's settings of a game, with what any screen has changed of them, and the way
 * to change them: give only what changed.
 */
export function useGameSettings(
  gameId: string,
): [Settings, (changes: Settings, options?: SaveOptions) => void] {
  const childId = useAppSelector((state) => state.common.child?.id);
  const entry = useAppSelector((state) => entryOf(state.common.child, gameId));
  const changed = useSyncExternalStore(onSettingsChange, () => unsavedSettings(childId, gameId));
  const settings = useMemo(() => ({ ...readSettings(entry), ...changed }), [entry, changed]);
  const change = (changes: Settings, options?: SaveOptions) => {
    if (childId) changeSettings(childId, gameId, changes, options);
  };
  return [settings, change];
}
