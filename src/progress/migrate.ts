import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import {
  ChildIdKey,
  cachedChild,
  cachedChildren,
  cachedStreakData,
  getBlob,
  getBlobDecoded,
  getItem,
  OldStreakKey,
  removeBlob,
  removeItem,
  saveStreakData,
} from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { KavuniStreakNotifications, oldPlayTimeKeys, playedToday } from './reminders/streak.ts';

export const oldProgressKeys = [OldStreakKey, ...oldPlayTimeKeys];

/** Returns the ID of the child that an earlier version had selected, or else of the first active child. */
const lastSelectedChildId = (): string | undefined =>
  getItem(ChildIdKey) ??
  (tryRead(cachedChild) ?? tryRead(cachedChildren)?.find(({ active }) => active))?.id;

function migrateGoal(): void {
  if (!getBlob(OldStreakKey)) return;
  const status = tryRead(() => getBlobDecoded(OldStreakKey, UserTargetStatus));
  const ownerId = status?.ownerId || lastSelectedChildId();
  if (status && ownerId && !tryRead(() => cachedStreakData(ownerId)))
    saveStreakData({ ...status, ownerId });
  removeBlob(OldStreakKey);
}

function migratePlayTime(): void {
  const playedSeconds = playedToday(oldPlayTimeKeys);
  const childId = playedSeconds ? lastSelectedChildId() : undefined;
  if (childId && !KavuniStreakNotifications.getGamePlayDuration(childId))
    KavuniStreakNotifications.setGamePlayDuration(childId, playedSeconds);
  for (const key of oldPlayTimeKeys) if (getItem(key) !== null) removeItem(key);
}

/**
 * Migrates the daily goal and today's play time. Earlier versions stored one of each per device, now each
 * child has its own. Call this before any new play is stored: a child's existing play time is not
 * overwritten, so the old one would be lost. The old values are deleted last, in case the app is killed
 * meanwhile.
 */
export function migrateProgress(): void {
  migrateGoal();
  migratePlayTime();
}
