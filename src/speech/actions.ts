import type { AppThunk } from '#app/store/index.ts';
import type { Exercise, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { setActiveSpeechUser } from '#sdk/storage/index.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { reportPractice } from './outbox.ts';
import { getPreparedExercises, markCompleted } from './prepared.ts';
import { saveAvailableIds, withoutRetired } from './retired.ts';
import { sortStages } from './sortByIndex.ts';
import { cacheUsers, requestUsers } from './users.ts';

const logger = createLogger('speech');

/**
 * Loads the content from the service into the store. It does not update the cached content, only the list of
 * ids that tells which cached items were retired.
 */
export const getSpeechList = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const hasLeftAccount = watchAccount();
  try {
    const content = await new Speech().fetch(
      { includeTracks: true },
      { timeout: CONTENT_TIMEOUT_MS },
    );
    if (hasLeftAccount() || !content.categories.length) return;
    saveAvailableIds(content);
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
 * Requests the parent's children again, since they may have practised on another device. If the active child
 * was removed there, another one becomes active.
 */
export const refreshUsers = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const parentId = getState().common.profile?.id;
  if (!parentId) return;
  const previousUsers = getState().speech.userList;
  try {
    const list = await requestUsers(parentId);
    // If children were changed during the request, the store is newer.
    if (getState().speech.userList !== previousUsers) return;
    const removedUsers = cacheUsers(list, previousUsers);
    dispatch({ type: 'SpeechUserListSet', userList: [...list.users, ...removedUsers] });
    const { userId } = getState().speech.user;
    const activeUser = list.users.find((user) => user.userId === userId) ?? list.users[0];
    if (activeUser) dispatch(switchSpeechUser(activeUser));
  } catch (error) {
    logger.warn('failed to refresh the children:', error);
  }
};

/** `childId` defaults to the active child. */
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
    const sending = reportPractice(userId, { exerciseId, ...(stageId && { stageId }) });
    // Exercises of the catalogue are marked at once, also without a network. Stages of the learning path only
    // show practice that the service has counted.
    if (!stageId && userId === user.userId)
      dispatch({
        type: 'SpeechUserSet',
        user: user as SpeechUser,
        exercises: markCompleted(exercises, user),
      });
    await sending;
  };
