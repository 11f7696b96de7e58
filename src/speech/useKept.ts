import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';

/** So long a page waits for what the phone's own copy of the content lacks. */
const NEWS_LIMIT = 5000;

/** What a page was opened for stays until the child leaves it, though the editors retire it. */
export function useKept<T>(id: string, found: T | undefined): T | undefined {
  const kept = useRef({ id, found });
  if (found || kept.current.id !== id) kept.current = { id, found };
  return kept.current.found;
}

/** Whether a link has led to what is gone. The first load may be the phone's own copy, and the last. */
export function useIsGone(found: unknown): boolean {
  const loads = useAppSelector((state) => state.speech.categoriesRevision);
  const [hasWaited, setWaited] = useState(false);
  const isWaiting = !found && loads === 1;
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setWaited(true), NEWS_LIMIT);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return !found && (loads > 1 || hasWaited);
}
