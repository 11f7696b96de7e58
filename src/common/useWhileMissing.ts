import { useEffect, useRef } from 'react';
import { retryPause } from './retryPause.ts';

/** Fetches what a page lacks until it has it: the page fills by itself once the service answers. */
export function useWhileMissing(isMissing: boolean, fetch: () => Promise<unknown>): void {
  const latest = useRef(fetch);
  latest.current = fetch;
  useEffect(() => {
    if (!isMissing) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    let tries = 0;
    const tryIt = () =>
      latest.current().finally(() => {
        tries += 1;
        if (!isOver) timer = setTimeout(tryIt, retryPause(tries));
      });
    tryIt();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isMissing]);
}
