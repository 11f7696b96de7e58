import {
  Category,
  Exercise,
  SpeechUser,
  type SpeechUserList,
  Stage,
  type TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMs, toMsOptional } from '#messages/time.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { getBlobDecoded, getItem, setBlob, setItem } from './keyValue.ts';
import { cacheRows, readMessages, toRows } from './messageRows.ts';
import {
  SpeechCategoryTable,
  SpeechExerciseTable,
  SpeechStagesTable,
  SpeechTracksTable,
  SpeechUsersTable,
} from './tables.ts';
import { tryRead } from './tryRead.ts';
import { upsertRows } from './upsert.ts';

const ActiveSpeechUserKey = 'active-speech-user';
const LegacyUserKey = 'speech-user';
const LegacyMigratedKey = 'speech-user-migrated';

function updatedMs({ id, updatedAt }: Category | Exercise | Stage): number {
  if (!updatedAt) throw new Error(`${id} has no updatedAt`);
  return toMs(updatedAt);
}

export const getSpeechCategories = (): Category[] =>
  readMessages(SpeechCategoryTable, 'id', Category).sort((a, b) => a.index - b.index);

export const setSpeechCategories = (categories: readonly Category[]): void =>
  cacheRows(SpeechCategoryTable, categories, (category) => [
    category.id,
    updatedMs(category),
    Category.encode(category),
  ]);

export const getSpeechExercises = (): Exercise[] =>
  readMessages(SpeechExerciseTable, 'id', Exercise);

export const setSpeechExercises = (exercises: readonly Exercise[]): void =>
  cacheRows(SpeechExerciseTable, exercises, (exercise) => [
    exercise.id,
    updatedMs(exercise),
    Exercise.encode(exercise),
  ]);

export function setSpeechTracks(tracks: readonly TrackStages[]): void {
  storage().transaction('DEFERRED', (db) => {
    upsertRows(
      db,
      SpeechTracksTable,
      tracks.map(({ name, title }) => [name, title]),
    );
    const stages = tracks.flatMap((track) => track.stages);
    upsertRows(
      db,
      SpeechStagesTable,
      toRows(stages, (stage) => [
        stage.id,
        stage.track,
        stage.index,
        updatedMs(stage),
        Stage.encode(stage),
      ]),
    );
    return undefined;
  });
}

export const getCachedTrackNames = (): Pick<TrackStages, 'name' | 'title'>[] =>
  storage()
    .db.query<[string, string]>(`SELECT name, title FROM ${SpeechTracksTable}`)
    .map(([name, title]) => ({ name, title })).value ?? [];

export const getStagesOfTrack = (track: string): Stage[] =>
  readMessages(SpeechStagesTable, 'id', Stage, 'WHERE track = $1 ORDER BY stage_index', [track]);

const userRow = (user: SpeechUser): SqlValue[] => [
  user.userId,
  user.parentId,
  toMsOptional(user.updatedAt),
  user.streakTarget,
  user.isDisabled ? 1 : 0,
  SpeechUser.encode(user),
];

export const cacheSpeechUser = (user: SpeechUser | null | undefined): boolean =>
  user ? upsertRows(storage().db, SpeechUsersTable, [userRow(user)]).is_ok : false;

export function cacheSpeechUserList(list: SpeechUserList | null | undefined): boolean {
  if (!list?.users) return false;
  upsertRows(storage().db, SpeechUsersTable, list.users.map(userRow));
  return true;
}

export const cachedSpeechUserList = (parentId?: string): SpeechUser[] =>
  parentId === undefined
    ? readMessages(SpeechUsersTable, 'id', SpeechUser, 'WHERE is_disabled = 0')
    : readMessages(SpeechUsersTable, 'id', SpeechUser, 'WHERE is_disabled = 0 AND parent_id = $1', [
        parentId,
      ]);

/** Includes removed children. */
export const getSpeechUserIds = (parentId: string): Set<string> =>
  new Set(
    storage()
      .db.query<[string]>(`SELECT id FROM ${SpeechUsersTable} WHERE parent_id = $1`, [parentId])
      .map(([id]) => id).value,
  );

/**
 * Returns the id of the parent whose child was stored first. A child from one of the earliest versions may
 * have no parent: then returns the child's own id.
 */
export const getFirstSpeechParentId = (): string | undefined =>
  storage()
    .db.query<[string, string]>(
      `SELECT id, parent_id FROM ${SpeechUsersTable} ORDER BY rowid LIMIT 1`,
    )
    .mapOne(([id, parentId]) => parentId || cachedSpeechUser(id)?.parentId || id).value;

export const cachedSpeechUser = (userId: string): SpeechUser | undefined =>
  readMessages(SpeechUsersTable, 'id', SpeechUser, 'WHERE id = $1', [userId])[0];

/** Sets the child that the speech app shows and records practice for. */
export const setActiveSpeechUser = (userId: string): void => setItem(ActiveSpeechUserKey, userId);
export const getActiveSpeechUser = (): string | null => getItem(ActiveSpeechUserKey);

/** Stores a user as earlier versions did, which had only one. */
export function legacyCacheSpeechUser(user: SpeechUser | null | undefined): void {
  if (user) setBlob(LegacyUserKey, user, SpeechUser);
}

export const legacyCachedSpeechUser = (): SpeechUser | undefined =>
  getBlobDecoded(LegacyUserKey, SpeechUser);

export function migrateLegacyUser(): void {
  if (getItem(LegacyMigratedKey)) return;
  const user = tryRead(legacyCachedSpeechUser);
  if (user?.userId) {
    cacheSpeechUser(user);
    if (getActiveSpeechUser() === null) setActiveSpeechUser(user.userId);
  }
  setItem(LegacyMigratedKey, '1');
}
