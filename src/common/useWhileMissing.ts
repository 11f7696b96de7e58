import { useEffect, useRef } from 'react';
import { askAgain } from './askAgain.ts';

/** Fetches what a page lacks until it has it: the page fills by itself once the service answers. */
export function useWhileMissing(isMissing: boolean, fetch: () => Promise<unknown>): void {
  const latest = useRef(fetch);
  latest.current = fetch;
  useEffect(() => {
    if (!isMissing) return;
    let stop: (() => void) | undefined;
    let isOver = false;
    const tryIt = (tries: number) =>
      latest.current().finally(() => {
        if (!isOver) stop = askAgain(tryIt, tries + 1);
      });
    tryIt(0);
    return () => {
      isOver = true;
      stop?.();
    };
  }, [isMissing]);
}
