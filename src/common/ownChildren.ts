import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { cachedChildren, getFlowState } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { isRefusedAs } from './failure.ts';

/**
 * The sign-out of earlier versions left levels and changes of the boards on the device, but no entry
 * about a child. Until the account's children are known, any child may be one of them.
 */
export function mayBeOurs(id: string): boolean {
  const { common, config } = store.getState();
  const account = config.session?.profileID;
  if (id === account || findChild(id)) return true;
  if (!common.children?.length && !common.hasNoChildrenIsKnown) return true;
  // The store forgets removed children at a restart.
  if (getFlowState(id) !== null) return true;
  const known = readable(cachedChildren) ?? [];
  return known.some((child) => child.id === id && child.parentId === account);
}

/** Whether nobody here can ever send what is kept for a child: it is gone, or another family's. */
export const isNobodyHere = (id: string, error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND') || (isRefusedAs(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
