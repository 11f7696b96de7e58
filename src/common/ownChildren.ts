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

const FOREIGN_IDS_KEY = 'left-behind';
/** Ids with pictures set aside whose account has already been checked. */
const CHECKED_IDS_KEY = 'asked-whose';

const foreignIds = () => readableJson<string[]>(FOREIGN_IDS_KEY);

interface Activity {
  id: string;
  at: number;
}

/** Returns who has played or changed a board on this device, and when; the oldest first. */
const readActivity = (): Activity[] | undefined =>
  storage()
    .db.query<[string, number]>(
      `SELECT child_id, IFNULL(completed_at, 0) AS at FROM ${LearningPathLevelsTable}
UNION ALL SELECT user_id, timestamp FROM ${RemoteUpdateTable} ORDER BY at`,
    )
    .map(([id, at]) => ({ id, at })).value;

/**
 * Moves other families' pictures away until `bringBack` restores them. Assumes that a picture belongs to the
 * child or parent with the next activity after it, or else to `last`.
 */
function setAsideForeign(
  activity: Activity[],
  isForeign: (id: string) => boolean,
  last?: string,
): void {
  for (const picture of picturesHere()) {
    const owner = activity.find(({ at }) => at >= picture.createdAt)?.id ?? last;
    if (owner !== undefined && isForeign(owner)) setAside(picture, owner);
  }
}

/**
 * Sets aside the pictures of game scenes that earlier versions left on the device at a sign-out. Runs only
 * while nobody is signed in: after that, some may belong to the new account.
 */
export function setAsideLeftoverPictures(): void {
  if (getBlob(AccountKeys.profile) || !picturesHere().length) return;
  const activity = readActivity() ?? [];
  setAsideForeign(activity, () => true, activity.at(-1)?.id ?? UNKNOWN_FAMILY);
}

/** Sets aside other families' pictures, as far as the device can tell, and stores the foreign ids. */
function sortPictures(activity: Activity[], foreign: string[]): void {
  const isForeign = (id: string) => foreign.includes(id);
  setAsideForeign(activity, isForeign);
  // Pictures older than this account are foreign too, even if nobody was active after they were made.
  const accountCreatedAt = unsafeLongAsNumber(store.getState().common.profile?.createdAt);
  const other = activity.findLast(({ id }) => isForeign(id));
  for (const picture of picturesHere())
    if (other && picture.createdAt < accountCreatedAt) setAside(picture, other.id);
  setItem(FOREIGN_IDS_KEY, JSON.stringify(foreign));
}

/** Whether the id is a child of this account, even a removed one; `undefined` if the service could not say. */
async function isChildOf(account: string, childId: string): Promise<boolean | undefined> {
  try {
    return (await new ApiService().getChild({ childId })).parentId === account;
  } catch (error) {
    if (isRefusedAs(error, 'NOT_FOUND', 'PERMISSION_DENIED', 'INVALID_ARGUMENT')) return false;
    logger.info(
      'failed to find out whose pictures were set aside, retrying at the next start:',
      error,
    );
    return undefined;
  }
}

/**
 * Restores the pictures of children that the family has removed. On the device they look like another
 * family's children, so their pictures stay set aside until the service has said whose they are.
 */
async function bringBackRemoved(account: string): Promise<void> {
  const hasLeft = watchAccount();
  const checked = readableJson<string[]>(CHECKED_IDS_KEY) ?? [];
  for (const id of familiesAside()) {
    if (checked.includes(id)) continue;
    const isOurs = await isChildOf(account, id);
    if (hasLeft()) return;
    if (isOurs === undefined) continue;
    if (isOurs) {
      const activity = readActivity();
      const foreign = foreignIds();
      if (!activity || !foreign) continue;
      bringBack((family) => family === id);
      // Some of the restored pictures may be another family's.
      sortPictures(
        activity,
        foreign.filter((other) => other !== id),
      );
    }
    checked.push(id);
    setItem(CHECKED_IDS_KEY, JSON.stringify(checked));
  }
}

/**
 * Restores the pictures that were set aside for this account's children. Also finds out once which levels and
 * board changes on the device are other families', since the sign-out of earlier versions left them there.
 * Call it when all children of the account are known: a child that is removed later stays ours.
 */
export function separateForeignData(): void {
  const account = store.getState().config.session?.profileID ?? '';
  const isOurs = (id: string) => id === account || findChild(id) !== undefined;
  bringBack(isOurs);
  const activity = foreignIds() ? undefined : readActivity();
  if (activity) {
    const ids = new Set(activity.map(({ id }) => id));
    // Earlier versions deleted flow states at a sign-out: a child that still has one belongs to this account.
    const isForeign = (id: string) => !isOurs(id) && getFlowState(id) === null;
    sortPictures(activity, [...ids].filter(isForeign));
  }
  bringBackRemoved(account);
}

export const mayBeOurs = (id: string): boolean => !foreignIds()?.includes(id);

/** Whether the service rejected a request because the child was deleted or is another family's. */
export const isDeletedOrForeign = (id: string, error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND') || (isRefusedAs(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
