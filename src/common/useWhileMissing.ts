import { useEffect } from 'react';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { retryLater } from './retryLater.ts';

/** Repeats `fetch`, with growing delays, until `isMissing` is false. */
export function useFetchWhileMissing(isMissing: boolean, fetch: () => Promise<unknown>): void {
  const latest = useLatest(fetch);
  useEffect(() => {
    if (!isMissing) return;
    let cancelRetry: (() => void) | undefined;
    let isStopped = false;
    const load = (tries: number) =>
      latest.current().finally(() => {
        if (!isStopped) cancelRetry = retryLater(load, tries + 1);
      });
    load(0);
    return () => {
      isStopped = true;
      cancelRetry?.();
    };
  }, [isMissing]);
}
