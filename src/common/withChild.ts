import { useSyncExternalStore } from 'react';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { isChildsPage, rootPageOf } from '#app/navigation/rootPages.ts';
import { type AppState, store } from '#app/store/index.ts';

/** What a child does in pages that the store doesn't know of. */
const plays = new Set<object>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

/**
 * Whether a child has the device, or may have it: a game or an exercise is open, or nobody has passed
 * the gate that is open, or the one since the child's pages were.
 */
export function isWithChild(): boolean {
  // The apps of their own have neither games nor these pages.
  const { games, navigation }: Partial<AppState> = store.getState();
  if (plays.size || games?.isInGame) return true;
  if (!navigation || hasAuthorizationOf(AUTHORIZATION_PARENT)) return false;
  const { url, history } = navigation;
  if (url.query.parental_gate === '1') return true;
  // A start that goes on to the child's page stops here first.
  return rootPageOf(url.path) === '/lp_prepare' || [url, ...history].some(isChildsPage);
}

/** For play that only its own page knows of. Gives what ends it. */
export function lendToChild(): () => void {
  const play = {};
  plays.add(play);
  tell();
  return () => {
    if (plays.delete(play)) tell();
  };
}

/** Calls back whenever the answer of `isWithChild` may have changed. */
export function watchHands(listener: () => void): () => void {
  listeners.add(listener);
  const leaveStore = store.subscribe(listener);
  return () => {
    listeners.delete(listener);
    leaveStore();
  };
}

export const useIsWithChild = (): boolean => useSyncExternalStore(watchHands, isWithChild);
