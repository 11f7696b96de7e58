import { useEffect, useRef } from 'react';

const RETRY_AFTER = 10_000;

/** Fetches what a page lacks until it has it: the page fills by itself once the service answers. */
export function useWhileMissing(isMissing: boolean, fetch: () => Promise<unknown>): void {
  const latest = useRef(fetch);
  latest.current = fetch;
  useEffect(() => {
    if (!isMissing) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const tryIt = () =>
      latest.current().finally(() => {
        if (!isOver) timer = setTimeout(tryIt, RETRY_AFTER);
      });
    tryIt();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isMissing]);
}
