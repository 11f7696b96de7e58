import { useRef } from 'react';

/** What a page was opened for stays until the child leaves it, though the editors retire it. */
export function useKept<T>(id: string, found: T | undefined): T | undefined {
  const kept = useRef({ id, found });
  if (found || kept.current.id !== id) kept.current = { id, found };
  return kept.current.found;
}
