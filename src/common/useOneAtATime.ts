import { useRef } from 'react';

/**
 * Returns a function that runs `work`, and ignores calls while it is running. Component state would
 * change too late to stop the second of two quick taps.
 */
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
