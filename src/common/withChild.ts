import { useSyncExternalStore } from 'react';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { isChildsPage, rootPageOf } from '#app/navigation/rootPages.ts';
import { type AppState, store } from '#app/store/index.ts';

/** A token for each open exercise. Kept outside the store, unlike `isInGame`. */
const openExercises = new Set<object>();
const listeners = new Set<() => void>();

const notify = () => {
  for (const listener of listeners) listener();
};

/**
 * Whether a child has the device, or may have it. True while a game, an exercise or the parental
 * gate is open, and when nobody has passed the gate since a child's page was open.
 */
export function isWithChild(): boolean {
  // The stores of the standalone apps have no `games` and no `navigation`.
  const { games, navigation }: Partial<AppState> = store.getState();
  if (openExercises.size || games?.isInGame) return true;
  if (!navigation || hasAuthorizationOf(AUTHORIZATION_PARENT)) return false;
  const { url, history } = navigation;
  if (url.query.parental_gate === '1') return true;
  // This page is open while the app chooses its first page, which may be a child's.
  return rootPageOf(url.path) === '/lp_prepare' || [url, ...history].some(isChildsPage);
}

/** Returns a function to call when the exercise closes. */
export function markExerciseOpen(): () => void {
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
