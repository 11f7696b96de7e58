import { GetChildrenFromProfileResponse } from '#messages/generated/apipb/account.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { Catalog } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import type { MessageType } from '#messages/message.ts';
import type { HostResult } from '#sdk/native/host.ts';
import type { SavedSession } from '#sdk/native/modules.ts';
import { storage } from './engine.ts';
import {
  clearReadAhead,
  getBlobDecoded,
  getItem,
  removeBlob,
  scanBlobs,
  scanBlobsDecoded,
  setBlob,
  setItem,
} from './keyValue.ts';
import {
  CategoryTable,
  FilesTable,
  GamesLiteTable,
  GameTable,
  KVBlobTable,
  KVTable,
  SessionTable,
  SpeechCategoryTable,
  SpeechExerciseTable,
  SpeechStagesTable,
  SpeechTracksTable,
  Tables,
  WikiTable,
} from './tables.ts';
import { tryRead } from './tryRead.ts';
import { clearUnwritten } from './unwritten.ts';
import { upsertRows } from './upsert.ts';

export const ChildIdKey = 'app-child-id';
/** Earlier versions stored a single child, under this key. */
export const OldChildKey = 'app-child';
/**
 * Set when a sign-in method was added. Tells whether the parent of an anonymous account can sign in again.
 */
export const HasSignInMethodKey = 'has-address';
/**
 * The notification channel for reminders on Android. Kept at sign-out, as the phone's settings for it are.
 */
export const ReminderChannelKey = 'reminder-channel';
export const AccountKeys = {
  profile: 'app-profile',
  cloudConfig: 'app-cloud-config',
  catalog: 'app-catalog',
  children: 'app-children',
};

const createCache = <T extends object>(key: string, type: MessageType<T>) => ({
  write(value: T | null | undefined): void {
    if (value) setBlob(key, value, type);
  },
  read: (): T | undefined => getBlobDecoded(key, type),
});

const profileCache = createCache(AccountKeys.profile, Profile);
export const cachedProfile = profileCache.read;

/**
 * Returns `incomingProfile`, unless it is an older version of the current profile: responses can arrive out
 * of order. A response without `lastUpdated` counts as newer.
 */
export function newestProfile(
  currentProfile: Profile | undefined,
  incomingProfile: Profile,
): Profile {
  const { id, lastUpdated } = incomingProfile;
  return currentProfile?.id === id && lastUpdated > 0n && lastUpdated < currentProfile.lastUpdated
    ? currentProfile
    : incomingProfile;
}

export const cacheProfile = (profile: Profile): void =>
  profileCache.write(newestProfile(tryRead(cachedProfile), profile));

export const { write: saveCloudConfig, read: restoreCloudConfig } = createCache(
  AccountKeys.cloudConfig,
  KavuniServices,
);
export const { write: cacheCatalog, read: cachedCatalog } = createCache(
  AccountKeys.catalog,
  Catalog,
);

/** Earlier versions stored one goal and streak for the whole device, under this key. */
export const OldStreakKey = 'app-streak-data';
export const streakKey = (childId: string): string => `${OldStreakKey}:${childId}`;

export const saveStreakData = (status: UserTargetStatus): void =>
  setBlob(streakKey(status.ownerId), status, UserTargetStatus);

export const cachedStreakData = (childId: string): UserTargetStatus | undefined =>
  getBlobDecoded(streakKey(childId), UserTargetStatus);

const childrenCache = createCache(AccountKeys.children, GetChildrenFromProfileResponse);

/**
 * Key of a child that has changed since the whole list was stored. A school's list is too large to be
 * written after each change.
 */
const changedKey = (childId: string) => `${AccountKeys.children}:${childId}`;
const changedRange = [changedKey(''), `${AccountKeys.children};`] as const;

/** Replaces the stored list, unless the new one is empty. */
export function cacheChildren(children: Child[] | null | undefined): void {
  if (!children?.length) return;
  childrenCache.write({ children });
  // Delete the entries of changed children in one statement: if a crash left some, they would override
  // this list.
  storage().db.execute(`DELETE FROM ${KVBlobTable} WHERE key >= $1 AND key < $2`, changedRange);
  // Delete the rest: entries that exist only in memory, or all entries if the statement has failed.
  for (const { key } of scanBlobs(...changedRange)) removeBlob(key);
}

export const cacheChangedChild = (child: Child): void =>
  setBlob(changedKey(child.id), child, Child);

export function cachedChildren(): Child[] | undefined {
  const children = childrenCache.read()?.children;
  const changedChildren = scanBlobsDecoded(Child, ...changedRange).flatMap(
    ({ value }) => value ?? [],
  );
  if (!changedChildren.length) return children;
  const byId = new Map([...(children ?? []), ...changedChildren].map((child) => [child.id, child]));
  return [...byId.values()];
}

/** Stores the child that the next start selects. Ignores an inactive child. */
export function saveSelectedChild({ id, active }: Child): void {
  if (active) setItem(ChildIdKey, id);
}

export function cachedChild(): Child | undefined {
  const id = getItem(ChildIdKey);
  if (id === null) return getBlobDecoded(OldChildKey, Child);
  return cachedChildren()?.find((child) => child.id === id);
}

const flowStateKey = (childId: string) => `${childId}-flow-state`;

export const cacheFlowState = (childId: string, state: string): void =>
  setItem(flowStateKey(childId), state);

export const getFlowState = (childId: string): string | null => getItem(flowStateKey(childId));

export function saveSession({ profileid, email, jwt, refresh, tokentype }: SavedSession): void {
  upsertRows(storage().db, SessionTable, [[profileid, email, jwt, refresh, tokentype]]);
}

/** Keeps the account's data. */
export function deleteSession(): void {
  storage().db.execute(`DELETE FROM ${SessionTable}`);
}

export function offlineSession(): SavedSession | undefined {
  return storage()
    .db.query<[string, string, string, string, string]>(
      `SELECT profileid, email, jwt, refresh, tokentype FROM ${SessionTable}
ORDER BY profileid ASC LIMIT 1`,
    )
    .mapOne(([profileid, email, jwt, refresh, tokentype]) => ({
      profileid,
      email,
      jwt,
      refresh,
      tokentype,
    })).value;
}

/**
 * Content for all accounts, and `FilesTable`: before a sign-out, its pictures are set aside for their owner.
 */
const TABLES_KEPT_AT_SIGN_OUT: readonly string[] = [
  WikiTable,
  GameTable,
  CategoryTable,
  GamesLiteTable,
  SpeechCategoryTable,
  SpeechExerciseTable,
  SpeechTracksTable,
  SpeechStagesTable,
  FilesTable,
];

/** For sign-out only: deletes the session and all data of the account except its pictures. */
export function removeAll_DoNotCallOrYouWillBeFired(): HostResult {
  clearReadAhead();
  const { db } = storage();
  const accountTables = Object.values(Tables).filter(
    (table) => !TABLES_KEPT_AT_SIGN_OUT.includes(table),
  );
  const result = db.execute_batch(
    accountTables
      .map((table) =>
        table === KVTable
          ? `DELETE FROM ${table} WHERE key <> '${ReminderChannelKey}';`
          : `DELETE FROM ${table};`,
      )
      .join('\n'),
  );
  if (!result.is_ok) return result;
  clearUnwritten();
  // Rebuild the file: SQLite leaves the content of deleted rows in it.
  db.execute_batch('VACUUM; PRAGMA wal_checkpoint(TRUNCATE);');
  return result;
}
