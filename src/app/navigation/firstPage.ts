import { useSyncExternalStore } from 'react';

interface Page {
  name: string;
  params?: object;
}

/** What the root opens with, and what it opens over that. */
interface InitPage extends Page {
  withModal?: Page;
}

let page: InitPage | undefined;
const listeners = new Set<() => void>();

/**
 * Called by the start, once it knows who uses the app, and by every `reset`: a phone may close the
 * pages and open them anew in the same process.
 */
export function setFirstPage(next: InitPage): void {
  page = next;
  for (const listener of listeners) listener();
}

function listen(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const getFirstPage = (): InitPage | undefined => page;

export const useHasFirstPage = (): boolean =>
  useSyncExternalStore(listen, () => page !== undefined);
