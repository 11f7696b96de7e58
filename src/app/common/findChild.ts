import type { Child } from '#messages/generated/apipb/child.ts';
import { store } from '../store/index.ts';

/** Returns `undefined` if the child is not in the store, as after a sign-out. */
export function findChild(id: string): Child | undefined {
  const { child, children } = store.getState().common;
  return child?.id === id ? child : children?.find((other) => other.id === id);
}
