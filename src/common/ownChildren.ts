import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { watchAccount } from '#sdk/app.ts';
import { UNKNOWN_FAMILY } from '#sdk/familyPictures.ts';
import { createLogger } from '#sdk/logger.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import {
  AccountKeys,
  getBlob,
  getFlowState,
  LearningPathLevelsTable,
  RemoteUpdateTable,
  setItem,
  storage,
} from '#sdk/storage/index.ts';
import { bringBack, familiesAside, picturesHere, setAside } from '#sdk/storage/pictures.ts';
import { readableJson } from '#sdk/storage/readable.ts';
import { isRefusedAs } from './failure.ts';

const logger = createLogger('bootstrap.pictures');

const LEFT_BEHIND_KEY = 'left-behind';
/** For whom something is set aside and of whom the service has told whether they are this account's. */
const ASKED_KEY = 'asked-whose';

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

/** Hides what is not this account's, as far as the device can tell. */
function sortPictures(known: Trace[], foreign: string[]): void {
  const isForeign = (id: string) => foreign.includes(id);
  setAsideOld(known, isForeign);
  // Whoever was here last may have drawn on after all levels. Nothing older than the account is its own.
  const begunAt = unsafeLongAsNumber(store.getState().common.profile?.createdAt);
  const other = known.findLast(({ id }) => isForeign(id));
  for (const picture of picturesHere())
    if (other && picture.createdAt < begunAt) setAside(picture, other.id);
  setItem(LEFT_BEHIND_KEY, JSON.stringify(foreign));
}

/** Whether somebody is a child of this account, removed or not; nothing when the service does not tell. */
async function isChildOf(account: string, childId: string): Promise<boolean | undefined> {
  try {
    return (await new ApiService().getChild({ childId })).parentId === account;
  } catch (error) {
    if (isRefusedAs(error, 'NOT_FOUND', 'PERMISSION_DENIED', 'INVALID_ARGUMENT')) return false;
    logger.info('whose pictures they are is asked again at the next start', error);
    return undefined;
  }
}

/**
 * Only the service still knows a child that the family had removed before: here it looks like
 * another's. What is set aside for it stays so until the service has told.
 */
async function bringBackRemoved(account: string): Promise<void> {
  const hasLeft = watchAccount();
  const asked = readableJson<string[]>(ASKED_KEY) ?? [];
  for (const id of familiesAside()) {
    if (asked.includes(id)) continue;
    const isOurs = await isChildOf(account, id);
    if (hasLeft()) return;
    if (isOurs === undefined) continue;
    if (isOurs) {
      const known = traces();
      const foreign = leftBehind();
      if (!known || !foreign) continue;
      bringBack((family) => family === id);
      // Some may have been set aside for it that are another's.
      sortPictures(
        known,
        foreign.filter((other) => other !== id),
      );
    }
    asked.push(id);
    setItem(ASKED_KEY, JSON.stringify(asked));
  }
}

/**
 * The sign-out of earlier versions left levels and changes of the boards on the device. Whose they are
 * shows once, when all children of the account are first known: who is removed later was ours.
 */
export function noteLeftBehind(): void {
  const account = store.getState().config.session?.profileID ?? '';
  const isOurs = (id: string) => id === account || findChild(id) !== undefined;
  bringBack(isOurs);
  const known = leftBehind() ? undefined : traces();
  if (known) {
    const ids = new Set(known.map(({ id }) => id));
    // That sign-out did take what was known of the child itself.
    const isForeign = (id: string) => !isOurs(id) && getFlowState(id) === null;
    sortPictures(known, [...ids].filter(isForeign));
  }
  bringBackRemoved(account);
}

export const mayBeOurs = (id: string): boolean => !leftBehind()?.includes(id);

/** Whether nobody here can ever send what is kept for a child: it is gone, or another family's. */
export const isNobodyHere = (id: string, error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND') || (isRefusedAs(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
