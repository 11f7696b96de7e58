import { freshToken } from '#account/setUp/freshToken.ts';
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
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';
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
import { readable } from '#sdk/storage/readable.ts';
import { byIndex, sortStages } from './actions.ts';
import { getPreparedExercises } from './prepared.ts';
import { noteHeld, withoutRetired } from './retired.ts';
import { indexForSearch } from './searchIndex.ts';
import { askUsers, cacheUsers } from './users.ts';

const logger = createLogger('bootstrap.speech');

export interface SpeechData {
  result: {
    /** The parent. */
    user?: Profile;
    /** The active one of the list; a cache may lack it. */
    speechUser?: SpeechUser;
    speechUserList: SpeechUser[];
    categories: Category[];
    exercises: Exercise[];
    stickers?: Pick<StickerDatabase, 'revision'>;
    tracks: TrackStages[];
  };
  isCached: boolean;
}

/** The one who was chosen last, else the parent's own, else the first. */
export function activeUserOf(users: readonly SpeechUser[], profileId = ''): SpeechUser | undefined {
  const id = getActiveSpeechUser() ?? profileId;
  return users.find(({ userId }) => userId === id) ?? users[0];
}

const cachedTracks = (): TrackStages[] =>
  getCachedTrackNames().map((track) => ({ ...track, stages: getStagesOfTrack(track.name) }));

/** What earlier runs have kept, with the users of the cached profile only. */
export function cachedData(): SpeechData {
  const user = readable(cachedProfile);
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

function usableCache(profileId: string): SpeechData | undefined {
  if (readable(cachedProfile)?.id !== profileId) return undefined;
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

function showCached(data: SpeechData): SpeechData {
  dispatchSpeechLoad(data, data.result.stickers?.revision ?? -1);
  return data;
}

/** The content names its stickers; the stickers themselves may come by a call of their own. */
async function keepStickers(stickers: StickerDatabase): Promise<void> {
  try {
    cacheStickerDatabase(
      stickers.stickers.length
        ? stickers
        : await new Speech().getDatabase({ revisionGt: -1 }, { timeout: CONTENT_LIMIT }),
    );
  } catch (error) {
    logger.error('the stickers were not fetched', error);
  }
}

async function fetchData(
  profileId: string,
  api: AccountApi,
  usesCache: boolean,
): Promise<SpeechData> {
  const hasLeft = watchAccount(profileId);
  const stay = <T>(answer: T): T => {
    if (hasLeft()) throw new Error(ACCOUNT_LEFT);
    return answer;
  };
  const user = stay(await api.profile(profileId, usesCache));
  const revision = latestCachedStickerDatabaseRevision();
  const known = store.getState().speech.userList;
  const userList = stay(await askUsers(profileId));
  const content = stay(
    await new Speech().fetch(
      { includeStickerDb: revision < 0, revisionGt: revision, includeTracks: true },
      { timeout: CONTENT_LIMIT },
    ),
  );
  // An empty answer, as some networks give, decodes too.
  if (!content.categories.length) refuseAnswer('the service told nothing');
  const { exercises, stickers } = content;
  const categories = byIndex(content.categories);
  const tracks = sortStages(content.tracks);
  // What has been practised or changed in the meantime is newer than the answer.
  const { userList: latest } = store.getState().speech;
  const speechUserList =
    latest === known ? userList.users : latest.filter(({ isDisabled }) => !isDisabled);
  const speechUser = activeUserOf(speechUserList, profileId);

  setSpeechCategories(categories);
  setSpeechExercises(exercises);
  indexForSearch(exercises, categories);
  setSpeechTracks(tracks);
  noteHeld(content);
  cacheUsers(userList, latest === known ? known : []);
  if (speechUser && getActiveSpeechUser() === null) setActiveSpeechUser(speechUser.userId);
  if (stickers && stickers.revision > revision) keepStickers(stickers);

  const data: SpeechData = {
    result: {
      user,
      speechUser,
      speechUserList,
      stickers,
      // What an answer lacks is as it was.
      ...withoutRetired({
        categories,
        exercises: exercises.length ? exercises : getSpeechExercises(),
        tracks: tracks.length ? tracks : cachedTracks(),
      }),
    },
    isCached: false,
  };
  // A newer file than the one on the device may still be coming: it is used from the next load on.
  dispatchSpeechLoad(data, revision < 0 ? (stickers?.revision ?? -1) : revision);
  return data;
}

/**
 * The parent's speech users and all there is to practise: from a complete cache if that may be
 * used, else from the service.
 */
export async function batchedSpeechData(
  profileId: string,
  api: AccountApi,
  usesCache = false,
): Promise<SpeechData> {
  migrateLegacyUser();
  const cached = usesCache ? usableCache(profileId) : undefined;
  if (cached) return showCached(cached);
  await freshToken();
  try {
    return await fetchData(profileId, api, usesCache);
  } catch (error) {
    // Read anew: the attempt may have brought some of it.
    const left = usesCache ? usableCache(profileId) : undefined;
    if (!left) throw error;
    return showCached(left);
  }
}
