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
  forgetReadAhead,
  getBlobDecoded,
  getItem,
  removeBlob,
  scanBlobs,
  scanBlobsDecoded,
  setBlob,
  setItem,
} from './keyValue.ts';
import { readable } from './readable.ts';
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
import { forgetUnwritten } from './unwritten.ts';
import { upsertRows } from './upsert.ts';

export const ChildIdKey = 'app-child-id';
/** Earlier versions kept the one child under a key of its own. */
export const OldChildKey = 'app-child';
/** Set once an account without an e-mail address has got a way to sign in to it. */
export const HasAddressKey = 'has-address';
/** Where the phone shows the reminders. Whoever uses it next finds its settings as they are. */
export const ReminderChannelKey = 'reminder-channel';
/** Where the account itself is kept. */
export const AccountKeys = {
  profile: 'app-profile',
  cloudConfig: 'app-cloud-config',
  catalog: 'app-catalog',
  children: 'app-children',
};

const cached = <T extends object>(key: string, type: MessageType<T>) => ({
  write(value: T | null | undefined): void {
    if (value) setBlob(key, value, type);
  },
  read: (): T | undefined => getBlobDecoded(key, type),
});

const profileCache = cached(AccountKeys.profile, Profile);
export const cachedProfile = profileCache.read;

/** Answers may overtake each other, and each brings the whole profile. Not all say how old it is. */
export function newestProfile(known: Profile | undefined, incoming: Profile): Profile {
  const { id, lastUpdated } = incoming;
  return known?.id === id && lastUpdated > 0n && lastUpdated < known.lastUpdated ? known : incoming;
}

export const cacheProfile = (profile: Profile): void =>
  profileCache.write(newestProfile(readable(cachedProfile), profile));

export const { write: saveCloudConfig, read: restoreCloudConfig } = cached(
  AccountKeys.cloudConfig,
  KavuniServices,
);
export const { write: cacheCatalog, read: cachedCatalog } = cached(AccountKeys.catalog, Catalog);

/** Earlier versions kept one for the whole device. */
export const OldStreakKey = 'app-streak-data';
/** Each child's own: what the service has said of its goal and streaks. */
export const streakKey = (childId: string): string => `${OldStreakKey}:${childId}`;

export const keepStreakData = (status: UserTargetStatus): void =>
  setBlob(streakKey(status.ownerId), status, UserTargetStatus);

export const cachedStreakData = (childId: string): UserTargetStatus | undefined =>
  getBlobDecoded(streakKey(childId), UserTargetStatus);

const childrenCache = cached(AccountKeys.children, GetChildrenFromProfileResponse);

/** Those that have changed since all were kept: all of a school's are too much to write each time. */
const changedKey = (childId: string) => `${AccountKeys.children}:${childId}`;
const ofChanged = [changedKey(''), `${AccountKeys.children};`] as const;

/** An empty list leaves the stored one as it was. */
export function cacheChildren(children: Child[] | null | undefined): void {
  if (!children?.length) return;
  childrenCache.write({ children });
  // At once: any that was left when the app is killed would count for more than the newer list.
  storage().db.execute(`DELETE FROM ${KVBlobTable} WHERE key >= $1 AND key < $2`, ofChanged);
  // Those that could not be written, or deleted, are known in memory alone.
  for (const { key } of scanBlobs(...ofChanged)) removeBlob(key);
}

export const cacheChangedChild = (child: Child): void =>
  setBlob(changedKey(child.id), child, Child);

export function cachedChildren(): Child[] | undefined {
  const children = childrenCache.read()?.children;
  const changed = scanBlobsDecoded(Child, ...ofChanged).flatMap(({ value }) => value ?? []);
  if (!changed.length) return children;
  const byId = new Map([...(children ?? []), ...changed].map((child) => [child.id, child]));
  return [...byId.values()];
}

/** Whom the next start begins with. */
export function keepSelected({ id, active }: Child): void {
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

/** Nobody is signed in any more, although the account's data stays. */
export function forgetSession(): void {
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

/** Tables that hold what everybody gets, or that tell of each row whose it is. */
const KeptTables: readonly string[] = [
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

/** For sign-out only: forgets the session and all that belongs to the account but its pictures. */
export function removeAll_DoNotCallOrYouWillBeFired(): HostResult {
  forgetReadAhead();
  const { db } = storage();
  const ofTheFamily = Object.values(Tables).filter((table) => !KeptTables.includes(table));
  const wiped = db.execute_batch(
    ofTheFamily
      .map((table) =>
        table === KVTable
          ? `DELETE FROM ${table} WHERE key <> '${ReminderChannelKey}';`
          : `DELETE FROM ${table};`,
      )
      .join('\n'),
  );
  if (!wiped.is_ok) return wiped;
  forgetUnwritten();
  // Deleted rows stay readable in the file until it is written anew.
  db.execute_batch('VACUUM; PRAGMA wal_checkpoint(TRUNCATE);');
  return wiped;
}
