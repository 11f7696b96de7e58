import { useEffect, useRef } from 'react';

/** Returns a function like `setTimeout`. Its timers are cancelled when the component unmounts. */
export function useDelay() {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  useEffect(
    () => () => {
      for (const timer of timers.current) clearTimeout(timer);
    },
    [],
  );
  return (callback: () => void, ms: number): void => {
    timers.current.add(setTimeout(callback, ms));
  };
}
