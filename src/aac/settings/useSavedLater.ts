import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';

const PAUSE = 1000;

/**
 * What is stored, or already the next value while it is changed in quick steps. The last one is
 * saved after a pause, or as soon as the page or the app is left, with what was stored before the
 * first.
 */
export function useSavedLater<T>(
  stored: T,
  save: (value: T, from: T) => void,
): [T, (value: T) => void] {
  const [next, setNext] = useState<{ value: T; from: T }>();
  const finish = useRef<() => void>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    const leaving = AppState.addEventListener('change', (state) => {
      if (state === 'background') finish.current?.();
    });
    return () => {
      leaving.remove();
      finish.current?.();
    };
  }, []);

  const change = (value: T) => {
    const { id } = store.getState().aac.user;
    const from = next ? next.from : stored;
    clearTimeout(timer.current);
    finish.current = () => {
      clearTimeout(timer.current);
      finish.current = undefined;
      // Never for another child
      if (store.getState().aac.user.id === id) save(value, from);
      setNext(undefined);
    };
    timer.current = setTimeout(finish.current, PAUSE);
    setNext({ value, from });
  };
  return [next ? next.value : stored, change];
}
