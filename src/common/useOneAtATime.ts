import { useRef } from 'react';

/** Two quick presses both come before a state could tell that the first one's work has begun. */
export function useOneAtATime<A extends unknown[]>(work: (...args: A) => Promise<void>) {
  const isRunning = useRef(false);
  return (...args: A): void => {
    if (isRunning.current) return;
    isRunning.current = true;
    work(...args).finally(() => {
      isRunning.current = false;
    });
  };
}
