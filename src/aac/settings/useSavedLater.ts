import { useRef, useState } from 'react';
import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';

const PAUSE = 1000;

/**
 * What is stored, or already the next value while it is changed in quick steps. The last one is
 * saved after a pause, when the app is left, and also when the page has gone.
 */
export function useSavedLater<T>(stored: T, save: (value: T) => void): [T, (value: T) => void] {
  const [next, setNext] = useState<{ value: T }>();
  const cancel = useRef<() => void>(undefined);

  const change = (value: T) => {
    cancel.current?.();
    const { id } = store.getState().aac.user;
    const finish = () => {
      cancel.current?.();
      // Never for another child
      if (store.getState().aac.user.id === id) save(value);
      setNext(undefined);
    };
    const timer = setTimeout(finish, PAUSE);
    const leaving = AppState.addEventListener('change', (state) => {
      if (state === 'background') finish();
    });
    cancel.current = () => {
      clearTimeout(timer);
      leaving.remove();
    };
    setNext({ value });
  };
  return [next ? next.value : stored, change];
}
