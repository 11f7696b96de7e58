import { useEffect, useRef } from 'react';

/** Does something a little later, unless the screen is gone by then. */
export function useDelay() {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  useEffect(
    () => () => {
      for (const timer of timers.current) clearTimeout(timer);
    },
    [],
  );
  return (work: () => void, ms: number): void => {
    timers.current.add(setTimeout(work, ms));
  };
}
