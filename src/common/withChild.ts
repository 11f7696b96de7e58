import { useSyncExternalStore } from 'react';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { isChildsPage, rootPageOf } from '#app/navigation/rootPages.ts';
import { type AppState, store } from '#app/store/index.ts';

/** Exercises that are open but not known to the store. */
const openExercises = new Set<object>();
const listeners = new Set<() => void>();

const notify = () => {
  for (const listener of listeners) listener();
};

/**
 * Whether a child has or may have the device: a game or an exercise is open, the parental gate is shown, or
 * nobody has passed it since a child's page was open.
 */
export function isWithChild(): boolean {
  // The stores of the standalone apps have no `games` and no `navigation`.
  const { games, navigation }: Partial<AppState> = store.getState();
  if (openExercises.size || games?.isInGame) return true;
  if (!navigation || hasAuthorizationOf(AUTHORIZATION_PARENT)) return false;
  const { url, history } = navigation;
  if (url.query.parental_gate === '1') return true;
  // At the start this page is shown before the child's page.
  return rootPageOf(url.path) === '/lp_prepare' || [url, ...history].some(isChildsPage);
}

/** Makes `isWithChild` true while an exercise is open. Returns a function to call when it closes. */
export function markWithChild(): () => void {
  const exercise = {};
  openExercises.add(exercise);
  notify();
  return () => {
    if (openExercises.delete(exercise)) notify();
  };
}

/** Calls back whenever `isWithChild` may have changed. Returns an unsubscribe function. */
export function watchIsWithChild(listener: () => void): () => void {
  listeners.add(listener);
  const unsubscribe = store.subscribe(listener);
  return () => {
    listeners.delete(listener);
    unsubscribe();
  };
}

export const useIsWithChild = (): boolean => useSyncExternalStore(watchIsWithChild, isWithChild);
