import type { AppThunk } from '#app/store/index.ts';
import type {
  Category,
  Exercise,
  SpeechUser,
  Stage,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { watchAccount } from '#sdk/app.ts';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { setActiveSpeechUser } from '#sdk/storage/index.ts';
import { reportPractice } from './outbox.ts';
import { getPreparedExercises, markCompleted } from './prepared.ts';
import { noteHeld, withoutRetired } from './retired.ts';
import { askUsers, cacheUsers } from './users.ts';

export { getSpeechImages, removeSpeechExerciseImage } from './photos.ts';

const logger = createLogger('speech');

export const byIndex = <T extends Category | Exercise | Stage>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => a.index - b.index);

export const sortStages = (tracks: readonly TrackStages[]): TrackStages[] =>
  tracks.map((track) => ({ ...track, stages: byIndex(track.stages) }));

/** Loads the content anew; of it only what was retired is known at the next start. */
export const getSpeechList = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const hasLeft = watchAccount();
  try {
    const content = await new Speech().fetch({ includeTracks: true }, { timeout: CONTENT_LIMIT });
    if (hasLeft() || !content.categories.length) return;
    noteHeld(content);
    const { categories, exercises, tracks } = withoutRetired(content);
    dispatch({
      type: 'SpeechListSet',
      categories,
      exercises: getPreparedExercises(exercises, categories, getState().speech.user),
      tracks: sortStages(tracks),
    });
  } catch (error) {
    logger.warn('err', error);
  }
};

export const switchSpeechUser =
  (user: SpeechUser): AppThunk =>
  (dispatch, getState) => {
    const exercises = markCompleted(getState().speech.exercises, user);
    dispatch({ type: 'SpeechUserSet', user, exercises });
    setActiveSpeechUser(user.userId);
  };

/**
 * Brings the parent's children up to date, who may have practised on another device. One that was
 * removed there is no longer the active one here.
 */
export const refreshUsers = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const parentId = getState().common.profile?.id;
  if (!parentId) return;
  const before = getState().speech.userList;
  try {
    const list = await askUsers(parentId);
    // What has been changed here meanwhile is newer.
    if (getState().speech.userList !== before) return;
    const removed = cacheUsers(list, before);
    dispatch({ type: 'SpeechUserListSet', userList: [...list.users, ...removed] });
    const { userId } = getState().speech.user;
    const active = list.users.find((user) => user.userId === userId) ?? list.users[0];
    if (active) dispatch(switchSpeechUser(active));
  } catch (error) {
    logger.warn('the children were not refreshed', error);
  }
};

/** By the active child unless another is named. It is sent until the service has it. */
export const completeExercise =
  (
    { id: exerciseId }: Pick<Exercise, 'id'>,
    stageId?: string,
    childId?: string,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { user, exercises } = getState().speech;
    const userId = childId || user.userId;
    if (!userId) return;
    const report = reportPractice(userId, { exerciseId, ...(stageId && { stageId }) });
    // Without a network the child sees it too. A stage shows what the service has counted.
    if (!stageId && userId === user.userId)
      dispatch({
        type: 'SpeechUserSet',
        user: user as SpeechUser,
        exercises: markCompleted(exercises, user),
      });
    await report;
  };
