import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import {
  getFlowState,
  LearningPathLevelsTable,
  RemoteUpdateTable,
  setItem,
  storage,
} from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';
import { isRefusedAs } from './failure.ts';

const LEFT_BEHIND_KEY = 'left-behind';

const leftBehind = () => readableJson<string[]>(LEFT_BEHIND_KEY);

/**
 * The sign-out of earlier versions left levels and changes of the boards on the device. Whose they are
 * shows once, when all children of the account are first known: who is removed later was ours.
 */
export function noteLeftBehind(): void {
  if (leftBehind()) return;
  const account = store.getState().config.session?.profileID;
  const { value } = storage()
    .db.query<[string]>(
      `SELECT child_id FROM ${LearningPathLevelsTable} UNION SELECT user_id FROM ${RemoteUpdateTable}`,
    )
    .map(([id]) => id);
  // That sign-out did take what was known of the child itself.
  const isForeign = (id: string) => id !== account && !findChild(id) && getFlowState(id) === null;
  if (value) setItem(LEFT_BEHIND_KEY, JSON.stringify(value.filter(isForeign)));
}

export const mayBeOurs = (id: string): boolean => !leftBehind()?.includes(id);

/** Whether nobody here can ever send what is kept for a child: it is gone, or another family's. */
export const isNobodyHere = (id: string, error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND') || (isRefusedAs(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
