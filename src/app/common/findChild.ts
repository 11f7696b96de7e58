import type { Child } from '#messages/generated/apipb/child.ts';
import { store } from '../store/index.ts';

/** As the store knows it, selected or not; nothing when the family has left. */
export function findChild(id: string): Child | undefined {
  const { child, children } = store.getState().common;
  return child?.id === id ? child : children?.find((other) => other.id === id);
}
