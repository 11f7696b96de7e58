import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import {
  ChildIdKey,
  cachedChild,
  cachedChildren,
  cachedStreakData,
  getBlob,
  getBlobDecoded,
  getItem,
  keepStreakData,
  OldStreakKey,
  removeBlob,
  removeItem,
} from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { KavuniStreakNotifications, oldPlayTimeKeys, playedToday } from './reminders/streak.ts';

export const oldProgressKeys = [OldStreakKey, ...oldPlayTimeKeys];

/** Whom an earlier version was about when it last ran. */
const lastChild = (): string | undefined =>
  getItem(ChildIdKey) ??
  (readable(cachedChild) ?? readable(cachedChildren)?.find(({ active }) => active))?.id;

function takeOverGoal(): void {
  if (!getBlob(OldStreakKey)) return;
  const status = readable(() => getBlobDecoded(OldStreakKey, UserTargetStatus));
  const ownerId = status?.ownerId || lastChild();
  if (status && ownerId && !readable(() => cachedStreakData(ownerId)))
    keepStreakData({ ...status, ownerId });
  removeBlob(OldStreakKey);
}

function takeOverPlay(): void {
  const played = playedToday(oldPlayTimeKeys);
  const childId = played ? lastChild() : undefined;
  if (childId && !KavuniStreakNotifications.getGamePlayDuration(childId))
    KavuniStreakNotifications.setGamePlayDuration(childId, played);
  for (const key of oldPlayTimeKeys) if (getItem(key) !== null) removeItem(key);
}

/**
 * Earlier versions kept one goal and one day's play for the whole device. Both go to their child, unless
 * it has newer ones, before anything is added. The old ones go last: the app may be killed meanwhile.
 */
export function takeOverProgress(): void {
  takeOverGoal();
  takeOverPlay();
}
