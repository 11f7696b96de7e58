import { useSyncExternalStore } from 'react';
import { onEachLaunch } from '../launch.ts';

interface Page {
  name: string;
  params?: object;
}

/** The page that the speech app's root opens first, and a modal to open over it. */
interface FirstPage extends Page {
  withModal?: Page;
}

let firstPage: FirstPage | undefined;
const listeners = new Set<() => void>();

/** Called at the end of the speech app's start, and by `reset` in `service.ts`. */
export function setFirstPage(newPage: FirstPage | undefined): void {
  firstPage = newPage;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

onEachLaunch(() => setFirstPage(undefined));

export const getFirstPage = (): FirstPage | undefined => firstPage;

export const useHasFirstPage = (): boolean =>
  useSyncExternalStore(subscribe, () => firstPage !== undefined);
