import { useSyncExternalStore } from 'react';
import { atLaunch } from '../launch.ts';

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

/** Called by the start, once it knows who uses the app, and by every `reset`. */
export function setFirstPage(next: InitPage | undefined): void {
  page = next;
  for (const listener of listeners) listener();
}

function listen(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

atLaunch(() => setFirstPage(undefined));

export const getFirstPage = (): InitPage | undefined => page;

export const useHasFirstPage = (): boolean =>
  useSyncExternalStore(listen, () => page !== undefined);
