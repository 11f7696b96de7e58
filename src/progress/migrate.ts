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

/** Returns the ID of the child that was selected when an earlier version last ran. */
const lastSelectedChildId = (): string | undefined =>
  getItem(ChildIdKey) ??
  (readable(cachedChild) ?? readable(cachedChildren)?.find(({ active }) => active))?.id;

function migrateGoal(): void {
  if (!getBlob(OldStreakKey)) return;
  const status = readable(() => getBlobDecoded(OldStreakKey, UserTargetStatus));
  const ownerId = status?.ownerId || lastSelectedChildId();
  if (status && ownerId && !readable(() => cachedStreakData(ownerId)))
    keepStreakData({ ...status, ownerId });
  removeBlob(OldStreakKey);
}

function migratePlayTime(): void {
  const played = playedToday(oldPlayTimeKeys);
  const childId = played ? lastSelectedChildId() : undefined;
  if (childId && !KavuniStreakNotifications.getGamePlayDuration(childId))
    KavuniStreakNotifications.setGamePlayDuration(childId, played);
  for (const key of oldPlayTimeKeys) if (getItem(key) !== null) removeItem(key);
}

/**
 * Moves the daily goal and today's play time of earlier versions, which stored them once per device, to
 * the child that they belong to, unless it has newer ones. Call it before storing any new play. Deletes
 * the old values last, since the app may be killed meanwhile.
 */
export function migrateProgress(): void {
  migrateGoal();
  migratePlayTime();
}
