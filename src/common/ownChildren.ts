import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { UNKNOWN_FAMILY } from '#sdk/familyPictures.ts';
import {
  AccountKeys,
  getBlob,
  getFlowState,
  LearningPathLevelsTable,
  RemoteUpdateTable,
  setItem,
  storage,
} from '#sdk/storage/index.ts';
import { bringBack, picturesHere, setAside } from '#sdk/storage/pictures.ts';
import { readableJson } from '#sdk/storage/readable.ts';
import { isRefusedAs } from './failure.ts';

const LEFT_BEHIND_KEY = 'left-behind';

const leftBehind = () => readableJson<string[]>(LEFT_BEHIND_KEY);

interface Trace {
  id: string;
  at: number;
}

/** When somebody has played here or changed a board, also in earlier families; the oldest first. */
const traces = (): Trace[] | undefined =>
  storage()
    .db.query<[string, number]>(
      `SELECT child_id, IFNULL(completed_at, 0) AS at FROM ${LearningPathLevelsTable}
UNION ALL SELECT user_id, timestamp FROM ${RemoteUpdateTable} ORDER BY at`,
    )
    .map(([id, at]) => ({ id, at })).value;

/** Nothing tells whose picture it is but who played on when it had been made. */
function setAsideOld(known: Trace[], isForeign: (id: string) => boolean, last?: string): void {
  for (const picture of picturesHere()) {
    const owner = known.find(({ at }) => at >= picture.createdAt)?.id ?? last;
    if (owner !== undefined && isForeign(owner)) setAside(picture, owner);
  }
}

/**
 * The sign-out of earlier versions left pictures of scenes on the device. Only while nobody is signed in is
 * it certain that none of them is the next family's.
 */
export function setAsideLeftPictures(): void {
  if (getBlob(AccountKeys.profile) || !picturesHere().length) return;
  const known = traces() ?? [];
  setAsideOld(known, () => true, known.at(-1)?.id ?? UNKNOWN_FAMILY);
}

/**
 * The sign-out of earlier versions left levels and changes of the boards on the device. Whose they are
 * shows once, when all children of the account are first known: who is removed later was ours.
 */
export function noteLeftBehind(): void {
  const account = store.getState().config.session?.profileID;
  const isOurs = (id: string) => id === account || findChild(id) !== undefined;
  bringBack(isOurs);
  if (leftBehind()) return;
  const known = traces();
  if (!known) return;
  // That sign-out did take what was known of the child itself.
  const isForeign = (id: string) => !isOurs(id) && getFlowState(id) === null;
  setAsideOld(known, isForeign);
  // Whoever was here last may have drawn on after all levels. Nothing older than the account is its own.
  const other = known.findLast(({ id }) => isForeign(id));
  const begunAt = unsafeLongAsNumber(store.getState().common.profile?.createdAt);
  for (const picture of picturesHere())
    if (other && picture.createdAt < begunAt) setAside(picture, other.id);
  const ids = new Set(known.map(({ id }) => id));
  setItem(LEFT_BEHIND_KEY, JSON.stringify([...ids].filter(isForeign)));
}

export const mayBeOurs = (id: string): boolean => !leftBehind()?.includes(id);

/** Whether nobody here can ever send what is kept for a child: it is gone, or another family's. */
export const isNobodyHere = (id: string, error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND') || (isRefusedAs(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
