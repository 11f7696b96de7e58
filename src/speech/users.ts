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
import { ofThisAccount } from '#sdk/app.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { cachedSpeechUser, cacheSpeechUser, cacheSpeechUserList } from '#sdk/storage/index.ts';
import { getPreparedExercises } from './prepared.ts';

/** All that is answered is about the account's own children, also where it doesn't say so. */
const ours = (user: SpeechUser): SpeechUser => ({
  ...user,
  parentId: user.parentId || (store.getState().config.session?.profileID ?? ''),
});

const askUser = async (question: Promise<SpeechUser>): Promise<SpeechUser> =>
  ours(await ofThisAccount(() => question));

function keep(user: SpeechUser): SpeechUser {
  cacheSpeechUser(user);
  store.dispatch({ type: 'SpeechUpsertUser', user });
  return user;
}

const change = async (question: Promise<SpeechUser>): Promise<SpeechUser> =>
  keep(await askUser(question));

/**
 * Keeps an answer on the device, and marks those whom it lacks as removed: elsewhere the parent has
 * done so. Gives these.
 */
export function cacheUsers(list: SpeechUserList, known: readonly SpeechUser[]): SpeechUser[] {
  const present = new Set(list.users.map(({ userId }) => userId));
  const removed = known
    .filter(({ userId }) => !present.has(userId))
    // Only a later copy takes the place of the stored one.
    .map((user) => ({
      ...user,
      isDisabled: true,
      updatedAt: toTimestamp(toMsOptional(user.updatedAt) + 1),
    }));
  cacheSpeechUserList({ users: [...list.users, ...removed] });
  return removed;
}

/**
 * The parent's children. There always is one: the service makes the first by itself and removes no
 * last one, so an empty list is no answer.
 */
export async function askUsers(parentId: string): Promise<SpeechUserList> {
  const list = await ofThisAccount(() => new Speech().getUsers({ parentId }));
  if (!list.users.length) refuseAnswer('the service answered without a child');
  return { users: list.users.filter(({ isDisabled }) => !isDisabled).map(ours) };
}

export async function getUsers(parentId: string): Promise<SpeechUser[]> {
  const list = await askUsers(parentId);
  cacheSpeechUserList(list);
  store.dispatch({ type: 'SpeechUserListSet', userList: list.users });
  return list.users;
}

/**
 * As the list tells of it. One that the list lacks is given as this device knows it: whether it is gone
 * for good, the service says when it is told what waits for it.
 */
export async function getUser(userId: string): Promise<SpeechUser> {
  const { users } = await askUsers(store.getState().config.session?.profileID ?? '');
  const told = users.find((user) => user.userId === userId);
  return told ? keep(told) : (cachedSpeechUser(userId) ?? SpeechUser.create({ userId }));
}

/** Changes only the fields whose paths are given, as "streak_target". */
export const updateUser = (paths: string[], user: Init<SpeechUser>): Promise<SpeechUser> =>
  change(new Speech().updateUser({ fields: { paths }, user }));

export const addKidUser = (user: Init<SpeechUser>): Promise<SpeechUser> =>
  change(new Speech().addKidUser(user));

export const completeStageExercise = (
  request: Init<CompleteStageExerciseReq>,
): Promise<SpeechUser> => change(new Speech().completeStageExercise(request));

export const setSkippedLPStages = (
  userId: string,
  trackName: string,
  skippedStages: Record<string, StageSkipInfo>,
): Promise<SpeechUser> => change(new Speech().setUserTrack({ userId, trackName, skippedStages }));

export async function completeKidExercise(
  request: Init<KidExerciseProgressReq>,
): Promise<SpeechUser> {
  const user = await askUser(new Speech().completeKidExercise(request));
  cacheSpeechUser(user);
  const { user: active, exercises, categories } = store.getState().speech;
  store.dispatch({
    type: 'SpeechUpsertUser',
    user,
    ...(active.userId === user.userId && {
      exercises: getPreparedExercises(exercises, categories, user),
    }),
  });
  return user;
}
