import { useRef } from 'react';

/** Ignores calls while one is running. Component state would change too late for two quick taps. */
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
