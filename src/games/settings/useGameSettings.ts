import { useMemo, useSyncExternalStore } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import {
  changeSettings,
  onSettingsChange,
  type SaveOptions,
  unsentSettings,
} from '../changeSettings.ts';
import { entryOf, readSettings, type Settings } from '../savedData.ts';

/**
 * Returns the selected child's settings of a game, including the unsent changes of all screens, and a
 * function to change them. Pass only the changed settings to it.
 */
export function useGameSettings(
  gameId: string,
): [Settings, (changes: Settings, options?: SaveOptions) => void] {
  const childId = useAppSelector((state) => state.common.child?.id);
  const entry = useAppSelector((state) => entryOf(state.common.child, gameId));
  const unsentChanges = useSyncExternalStore(onSettingsChange, () =>
    unsentSettings(childId, gameId),
  );
  const settings = useMemo(
    () => ({ ...readSettings(entry), ...unsentChanges }),
    [entry, unsentChanges],
  );
  const change = (changes: Settings, options?: SaveOptions) => {
    if (childId) changeSettings(childId, gameId, changes, options);
  };
  return [settings, change];
}
