import { store } from '#app/store/index.ts';
import {
  type CompleteStageExerciseReq,
  type KidExerciseProgressReq,
  SpeechUser,
  type SpeechUserList,
  type StageSkipInfo,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import { runForAccount } from '#sdk/app.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { cachedSpeechUser, cacheSpeechUser, cacheSpeechUserList } from '#sdk/storage/index.ts';
import { getPreparedExercises } from './prepared.ts';

/** Sets the parent's id if a response lacks it: the service returns only children of this account. */
const withParentId = (user: SpeechUser): SpeechUser => ({
  ...user,
  parentId: user.parentId || (store.getState().config.session?.profileID ?? ''),
});

const requestUser = async (request: Promise<SpeechUser>): Promise<SpeechUser> =>
  withParentId(await runForAccount(() => request));

function saveUser(user: SpeechUser): SpeechUser {
  cacheSpeechUser(user);
  store.dispatch({ type: 'SpeechUpsertUser', user });
  return user;
}

const requestAndSave = async (request: Promise<SpeechUser>): Promise<SpeechUser> =>
  saveUser(await requestUser(request));

/**
 * Caches the children of a response. Known children that it lacks were removed, here or on another device:
 * they are marked as removed and returned.
 */
export function cacheUsers(list: SpeechUserList, knownUsers: readonly SpeechUser[]): SpeechUser[] {
  const listedIds = new Set(list.users.map(({ userId }) => userId));
  const removedUsers = knownUsers
    .filter(({ userId }) => !listedIds.has(userId))
    // The cache replaces a child only by a copy with a later `updatedAt`.
    .map((user) => ({
      ...user,
      isDisabled: true,
      updatedAt: toTimestamp(toMsOptional(user.updatedAt) + 1),
    }));
  cacheSpeechUserList({ users: [...list.users, ...removedUsers] });
  return removedUsers;
}

/**
 * Throws if the list is empty: every account has at least one child, so the service can't have sent that
 * response.
 */
export async function requestUsers(parentId: string): Promise<SpeechUserList> {
  const list = await runForAccount(() => new Speech().getUsers({ parentId }));
  if (!list.users.length) rejectResponse('the response has no children');
  return { users: list.users.filter(({ isDisabled }) => !isDisabled).map(withParentId) };
}

export async function getUsers(parentId: string): Promise<SpeechUser[]> {
  const list = await requestUsers(parentId);
  cacheSpeechUserList(list);
  store.dispatch({ type: 'SpeechUserListSet', userList: list.users });
  return list.users;
}

/**
 * Requests a child. If the response lacks the child, returns what this device knows of it, so that unsent
 * data is still sent: the service rejects the data if the child was removed for good.
 */
export async function getUser(userId: string): Promise<SpeechUser> {
  const { users } = await requestUsers(store.getState().config.session?.profileID ?? '');
  const listedUser = users.find((user) => user.userId === userId);
  return listedUser
    ? saveUser(listedUser)
    : (cachedSpeechUser(userId) ?? SpeechUser.create({ userId }));
}

/** Changes only the fields that are named in `paths`, such as "streak_target". */
export const updateUser = (paths: string[], user: Init<SpeechUser>): Promise<SpeechUser> =>
  requestAndSave(new Speech().updateUser({ fields: { paths }, user }));

export const addKidUser = (user: Init<SpeechUser>): Promise<SpeechUser> =>
  requestAndSave(new Speech().addKidUser(user));

export const completeStageExercise = (
  request: Init<CompleteStageExerciseReq>,
): Promise<SpeechUser> => requestAndSave(new Speech().completeStageExercise(request));

export const setSkippedLPStages = (
  userId: string,
  trackName: string,
  skippedStages: Record<string, StageSkipInfo>,
): Promise<SpeechUser> =>
  requestAndSave(new Speech().setUserTrack({ userId, trackName, skippedStages }));

export async function completeKidExercise(
  request: Init<KidExerciseProgressReq>,
): Promise<SpeechUser> {
  const user = await requestUser(new Speech().completeKidExercise(request));
  cacheSpeechUser(user);
  const { user: activeUser, exercises, categories } = store.getState().speech;
  store.dispatch({
    type: 'SpeechUpsertUser',
    user,
    ...(activeUser.userId === user.userId && {
      exercises: getPreparedExercises(exercises, categories, user),
    }),
  });
  return user;
}
