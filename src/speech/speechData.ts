import { waitForTokenRefresh } from '#account/setUp/freshToken.ts';
import { store } from '#app/store/index.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type {
  Category,
  Exercise,
  SpeechUser,
  StickerDatabase,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { AccountApi } from '#sdk/accounts/index.ts';
import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import {
  cacheStickerDatabase,
  getStickersPath,
  latestCachedStickerDatabaseRevision,
} from '#sdk/speechFiles.ts';
import {
  cachedProfile,
  cachedSpeechUserList,
  getActiveSpeechUser,
  getCachedTrackNames,
  getSpeechCategories,
  getSpeechExercises,
  getStagesOfTrack,
  migrateLegacyUser,
  setActiveSpeechUser,
  setSpeechCategories,
  setSpeechExercises,
  setSpeechTracks,
} from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { getPreparedExercises } from './prepared.ts';
import { saveAvailableIds, withoutRetired } from './retired.ts';
import { indexForSearch } from './searchIndex.ts';
import { sortByIndex, sortStages } from './sortByIndex.ts';
import { cacheUsers, requestUsers } from './users.ts';

const logger = createLogger('bootstrap.speech');

export interface SpeechData {
  result: {
    /** The parent's profile. */
    user?: Profile;
    /** The active child of `speechUserList`; `undefined` if the list is empty. */
    speechUser?: SpeechUser;
    speechUserList: SpeechUser[];
    categories: Category[];
    exercises: Exercise[];
    stickers?: Pick<StickerDatabase, 'revision'>;
    tracks: TrackStages[];
  };
  isCached: boolean;
}

/**
 * Returns the selected child, or the one with the account's id if none was selected yet. If that child is
 * missing, returns the first one.
 */
export function activeUserOf(users: readonly SpeechUser[], profileId = ''): SpeechUser | undefined {
  const id = getActiveSpeechUser() ?? profileId;
  return users.find(({ userId }) => userId === id) ?? users[0];
}

const cachedTracks = (): TrackStages[] =>
  getCachedTrackNames().map((track) => ({ ...track, stages: getStagesOfTrack(track.name) }));

/** Returns the cached content, and the cached children of the cached profile. */
export function cachedData(): SpeechData {
  const user = tryRead(cachedProfile);
  const speechUserList = cachedSpeechUserList().filter(
    ({ parentId, userId }) => user && (parentId === user.id || userId === user.id),
  );
  return {
    result: {
      user,
      speechUser: activeUserOf(speechUserList, user?.id),
      speechUserList,
      stickers: { revision: latestCachedStickerDatabaseRevision() },
      ...withoutRetired({
        categories: getSpeechCategories(),
        exercises: getSpeechExercises(),
        tracks: cachedTracks(),
      }),
    },
    isCached: true,
  };
}

function getUsableCache(profileId: string): SpeechData | undefined {
  if (tryRead(cachedProfile)?.id !== profileId) return undefined;
  const cached = cachedData();
  return cached.result.speechUser && cached;
}

function dispatchSpeechLoad({ result, isCached }: SpeechData, stickerVersion: number): void {
  const { user, speechUser = {}, speechUserList, categories, exercises, tracks } = result;
  store.dispatch({
    type: 'SpeechCacheLoad',
    categories,
    exercises: getPreparedExercises(exercises, categories, speechUser),
    tracks,
    user: speechUser,
    userList: speechUserList,
    stickerDbPath: getStickersPath(stickerVersion),
    stickerVersion,
  });
  if (!isCached && user) store.dispatch({ type: 'CommonProfileUpdate', profile: user });
}

function dispatchCached(data: SpeechData): SpeechData {
  dispatchSpeechLoad(data, data.result.stickers?.revision ?? -1);
  return data;
}

/** Caches the stickers. If the response has only their revision, they are requested first. */
async function saveStickers(stickers: StickerDatabase): Promise<void> {
  try {
    cacheStickerDatabase(
      stickers.stickers.length
        ? stickers
        : await new Speech().getDatabase({ revisionGt: -1 }, { timeout: CONTENT_TIMEOUT_MS }),
    );
  } catch (error) {
    logger.error('failed to fetch or cache the stickers:', error);
  }
}

async function fetchData(
  profileId: string,
  api: AccountApi,
  usesCache: boolean,
): Promise<SpeechData> {
  const hasLeftAccount = watchAccount(profileId);
  const throwIfLeft = <T>(response: T): T => {
    if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
    return response;
  };
  const user = throwIfLeft(await api.profile(profileId, usesCache));
  const revision = latestCachedStickerDatabaseRevision();
  const previousUsers = store.getState().speech.userList;
  const userList = throwIfLeft(await requestUsers(profileId));
  const content = throwIfLeft(
    await new Speech().fetch(
      { includeStickerDb: revision < 0, revisionGt: revision, includeTracks: true },
      { timeout: CONTENT_TIMEOUT_MS },
    ),
  );
  // Some networks respond with an empty message, which decodes without an error.
  if (!content.categories.length) rejectResponse('the response has no content');
  const { exercises, stickers } = content;
  const categories = sortByIndex(content.categories);
  const tracks = sortStages(content.tracks);
  // If the children have practised or were changed during the requests, the store is newer than the response.
  const { userList: latestUsers } = store.getState().speech;
  const speechUserList =
    latestUsers === previousUsers
      ? userList.users
      : latestUsers.filter(({ isDisabled }) => !isDisabled);
  const speechUser = activeUserOf(speechUserList, profileId);

  setSpeechCategories(categories);
  setSpeechExercises(exercises);
  indexForSearch(exercises, categories);
  setSpeechTracks(tracks);
  saveAvailableIds(content);
  cacheUsers(userList, latestUsers === previousUsers ? previousUsers : []);
  if (speechUser && getActiveSpeechUser() === null) setActiveSpeechUser(speechUser.userId);
  if (stickers && stickers.revision > revision) saveStickers(stickers);

  const data: SpeechData = {
    result: {
      user,
      speechUser,
      speechUserList,
      stickers,
      // If the response has no exercises or tracks, use the cached ones.
      ...withoutRetired({
        categories,
        exercises: exercises.length ? exercises : getSpeechExercises(),
        tracks: tracks.length ? tracks : cachedTracks(),
      }),
    },
    isCached: false,
  };
  // Newer stickers may still be downloading: they are used from the next load on.
  dispatchSpeechLoad(data, revision < 0 ? (stickers?.revision ?? -1) : revision);
  return data;
}

/**
 * Loads the parent's children and all content into the store. With `usesCache`, they come from the cache if
 * it has this account's profile and a child, or else from the service.
 */
export async function batchedSpeechData(
  profileId: string,
  api: AccountApi,
  usesCache = false,
): Promise<SpeechData> {
  migrateLegacyUser();
  const cached = usesCache ? getUsableCache(profileId) : undefined;
  if (cached) return dispatchCached(cached);
  await waitForTokenRefresh();
  try {
    return await fetchData(profileId, api, usesCache);
  } catch (error) {
    // Read the cache again: the failed attempt may have completed it.
    const updatedCache = usesCache ? getUsableCache(profileId) : undefined;
    if (!updatedCache) throw error;
    return dispatchCached(updatedCache);
  }
}
