import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';

const SAVE_DELAY_MS = 1000;

/**
 * Delays saving a setting that is changed in quick steps. `save` is called a second after the last change, or
 * when the page or the app is left. `storedBefore` is the value stored before the first change.
 */
export function useSavedLater<T>(
  storedValue: T,
  save: (value: T, storedBefore: T) => void,
): [T, (value: T) => void] {
  const [unsaved, setUnsaved] = useState<{ value: T; storedBefore: T }>();
  const saveNow = useRef<() => void>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') saveNow.current?.();
    });
    return () => {
      subscription.remove();
      saveNow.current?.();
    };
  }, []);

  const change = (value: T) => {
    const { id } = store.getState().aac.user;
    const storedBefore = unsaved ? unsaved.storedBefore : storedValue;
    clearTimeout(timer.current);
    saveNow.current = () => {
      clearTimeout(timer.current);
      saveNow.current = undefined;
      // If another child was selected meanwhile, the change is dropped
      if (store.getState().aac.user.id === id) save(value, storedBefore);
      setUnsaved(undefined);
    };
    timer.current = setTimeout(saveNow.current, SAVE_DELAY_MS);
    setUnsaved({ value, storedBefore });
  };
  return [unsaved ? unsaved.value : storedValue, change];
}
