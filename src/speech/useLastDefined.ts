import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';

/** How long a page waits for the service if its item is not in the cached content. */
const MAX_WAIT_MS = 5000;

/**
 * Returns the item that a page was opened for, even after it was retired, until the child leaves the page.
 */
export function useLastDefined<T>(id: string, item: T | undefined): T | undefined {
  const latest = useRef({ id, item });
  if (item || latest.current.id !== id) latest.current = { id, item };
  return latest.current.item;
}

/**
 * Returns whether a page was opened for an item that doesn't exist. The first load may come from the cache,
 * which lacks new items, so the page waits for another load, but not longer than `MAX_WAIT_MS`.
 */
export function useIsMissing(item: unknown): boolean {
  const loadCount = useAppSelector((state) => state.speech.categoriesRevision);
  const [hasWaited, setWaited] = useState(false);
  const isWaiting = !item && loadCount === 1;
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setWaited(true), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return !item && (loadCount > 1 || hasWaited);
}
