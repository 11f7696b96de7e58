import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { watchAccount } from '#sdk/app.ts';
import { UNKNOWN_FAMILY_ID } from '#sdk/familyPictures.ts';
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
import {
  getHiddenPictureOwners,
  getVisiblePictures,
  restorePictures,
  setPictureAside,
} from '#sdk/storage/pictures.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';
import { hasStatus } from './failure.ts';

const logger = createLogger('bootstrap.pictures');

const FOREIGN_IDS_KEY = 'left-behind';
/** Stores the ids that `restoreForRemovedChildren` has already checked. */
const CHECKED_IDS_KEY = 'asked-whose';

const readForeignIds = () => getJsonItem<string[]>(FOREIGN_IDS_KEY);

interface Activity {
  id: string;
  at: number;
}

/**
 * Returns the owner and the time of each learning path level and unsent board change on this
 * device, the oldest first. The time of an incomplete level is 0.
 */
const readActivity = (): Activity[] | undefined =>
  storage()
    .db.query<[string, number]>(
      `SELECT child_id, IFNULL(completed_at, 0) AS at FROM ${LearningPathLevelsTable}
UNION ALL SELECT user_id, timestamp FROM ${RemoteUpdateTable} ORDER BY at`,
    )
    .map(([id, at]) => ({ id, at })).value;

/**
 * Sets aside other families' pictures: nobody sees them until `restorePictures` restores them. The
 * device doesn't store whose a picture is. It is assumed to belong to whoever was active next, or
 * else to `defaultOwner`.
 */
function setAsideForeign(
  activity: Activity[],
  isForeign: (id: string) => boolean,
  defaultOwner?: string,
): void {
  for (const picture of getVisiblePictures()) {
    const owner = activity.find(({ at }) => at >= picture.createdAt)?.id ?? defaultOwner;
    if (owner !== undefined && isForeign(owner)) setPictureAside(picture, owner);
  }
}

/**
 * Sets aside the pictures of game scenes that earlier versions left on the device at a sign-out.
 * Does nothing while somebody is signed in, since some of the pictures may then belong to that
 * account.
 */
export function setAsideLeftoverPictures(): void {
  if (getBlob(AccountKeys.profile) || !getVisiblePictures().length) return;
  const activity = readActivity() ?? [];
  setAsideForeign(activity, () => true, activity.at(-1)?.id ?? UNKNOWN_FAMILY_ID);
}

/** Sets aside other families' pictures, as far as the device can tell, and stores `foreignIds`. */
function separatePictures(activity: Activity[], foreignIds: string[]): void {
  const isForeign = (id: string) => foreignIds.includes(id);
  setAsideForeign(activity, isForeign);
  // Pictures older than this account are foreign too, even if nobody was active after them.
  const accountCreatedAt = unsafeLongAsNumber(store.getState().common.profile?.createdAt);
  const lastForeign = activity.findLast(({ id }) => isForeign(id));
  for (const picture of getVisiblePictures())
    if (lastForeign && picture.createdAt < accountCreatedAt)
      setPictureAside(picture, lastForeign.id);
  setItem(FOREIGN_IDS_KEY, JSON.stringify(foreignIds));
}

/** Whether the account has this child, even a removed one; `undefined` if the check failed. */
async function isChildOf(accountId: string, childId: string): Promise<boolean | undefined> {
  try {
    return (await new ApiService().getChild({ childId })).parentId === accountId;
  } catch (error) {
    if (hasStatus(error, 'NOT_FOUND', 'PERMISSION_DENIED', 'INVALID_ARGUMENT')) return false;
    logger.info(
      'failed to find out whose pictures were set aside, retrying at the next start:',
      error,
    );
    return undefined;
  }
}

/**
 * Restores the pictures of children that the family has removed. The device can't tell these
 * children from another family's, so their pictures stay set aside until the service has confirmed
 * whose they are.
 */
async function restoreForRemovedChildren(accountId: string): Promise<void> {
  const hasLeftAccount = watchAccount();
  const checkedIds = getJsonItem<string[]>(CHECKED_IDS_KEY) ?? [];
  for (const id of getHiddenPictureOwners()) {
    if (checkedIds.includes(id)) continue;
    const isOurs = await isChildOf(accountId, id);
    if (hasLeftAccount()) return;
    if (isOurs === undefined) continue;
    if (isOurs) {
      const activity = readActivity();
      const foreignIds = readForeignIds();
      if (!activity || !foreignIds) continue;
      restorePictures((ownerId) => ownerId === id);
      // Some of the restored pictures may be another family's.
      separatePictures(
        activity,
        foreignIds.filter((other) => other !== id),
      );
    }
    checkedIds.push(id);
    setItem(CHECKED_IDS_KEY, JSON.stringify(checkedIds));
  }
}

/**
 * Restores the pictures that were set aside for this account and its children. The first time, also
 * stores which ids belong to other families: the sign-out of earlier versions left their levels and
 * board changes on the device. Call this when all children of the account are loaded. A child that
 * is removed later still counts as ours.
 */
export function separateForeignData(): void {
  const accountId = store.getState().config.session?.profileID ?? '';
  const isOurs = (id: string) => id === accountId || findChild(id) !== undefined;
  restorePictures(isOurs);
  const activity = readForeignIds() ? undefined : readActivity();
  if (activity) {
    const ids = new Set(activity.map(({ id }) => id));
    // Earlier versions deleted flow states at a sign-out: a child that still has one belongs to
    // this account.
    const isForeign = (id: string) => !isOurs(id) && getFlowState(id) === null;
    separatePictures(activity, [...ids].filter(isForeign));
  }
  restoreForRemovedChildren(accountId);
}

export const mayBeOurs = (id: string): boolean => !readForeignIds()?.includes(id);

/** Whether the service rejected a request because the child was deleted or is another family's. */
export const isDeletedOrForeign = (id: string, error: unknown): boolean =>
  hasStatus(error, 'NOT_FOUND') || (hasStatus(error, 'PERMISSION_DENIED') && !mayBeOurs(id));
