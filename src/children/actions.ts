import { changePage, selectChild } from '#app/actions.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { updateGamesForChild } from '#games/actions.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { Init } from '#messages/message.ts';
import { loadCachedStreakData } from '#progress/streak.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createOnce } from '#sdk/createOnce.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { ChildIdKey, setItem } from '#sdk/storage/index.ts';
import { isBeforeLearningPath } from './flowState.ts';

const logger = createLogger('children');

/** Changes only the fields in `paths`. Rejects if the request fails. */
export const updateChild =
  (child: Init<Child>, paths: string[]): AppThunk<Promise<Child>> =>
  () =>
    newAccountsApi().updateChild(child, paths);

/**
 * Returns a function that adds one child. After a failure, call the same function again: it first
 * checks whether the service has already added the child. A new function might add it twice.
 */
export const createChildAdder = (): ((child: Init<Child>) => Promise<Child>) =>
  createOnce<Init<Child>, Child>({
    getKnownItems: () => (store.getState().common.children ?? []).filter(({ active }) => active),
    fetchItems: () => newAccountsApi().children(store.getState().common.profile?.id),
    idOf: ({ id }) => id,
    matchesRequest: (child, { firstName, childInfo }) =>
      child.firstName === firstName && child.childInfo.color === childInfo?.color,
    update: ({ id, parentId }, { firstName, childInfo }) =>
      newAccountsApi().updateChild({ id, parentId, firstName, childInfo }, [
        'first_name',
        'child_info.color',
      ]),
    async create(child) {
      const api = newAccountsApi();
      try {
        return await api.addChild(child);
      } catch (error) {
        // The child may have been added anyway. Load it, so that the parent doesn't add it again.
        api.children(child.parentId).catch(() => {});
        throw error;
      }
    },
  });

async function showPath(childId: string): Promise<void> {
  const path = learningPathData(childId);
  try {
    // Show the stored levels at once, then those that the child has played on another device.
    await path.refresh();
    await path.sync();
  } catch (error) {
    logger.warn('failed to synchronise the learning path:', error);
  }
}

/** Selects the child throughout the app, with its games, learning path and streak. */
export const switchToChild =
  (child: Child): AppThunk =>
  (dispatch, getState) => {
    dispatch(selectChild(child));
    setItem(ChildIdKey, child.id);
    dispatch(updateGamesForChild(child));
    if (getState().common.childModes.includes('lp')) showPath(child.id);
    loadCachedStreakData(child.id);
    if (IS_ANDROID)
      modules.KavuniAnalytics?.updateUserInfo?.(getState().common.profile?.id ?? '', child.id);
  };

/**
 * Selects the child. In some editions, also opens the developmental test or its results if the
 * parent has not gone through both yet.
 */
export const selectActiveChild =
  (child: Child): AppThunk =>
  (dispatch) => {
    dispatch(switchToChild(child));
    // `lp_prepare` opens the page for the child's flow state.
    if (['kavuni', 'kid', 'relva'].includes(deviceinfo.edition) && isBeforeLearningPath(child))
      dispatch(changePage('lp_prepare', 'family-select-child'));
  };

/**
 * Selects another child if the selected one has been removed, for example on another device. Does
 * nothing while a game is open: that play still belongs to the removed child.
 */
export const deselectRemovedChild = (): AppThunk => (dispatch, getState) => {
  const { common, games } = getState();
  const next = common.children?.find(({ active }) => active);
  if (!next || common.child?.active !== false) return;
  // Only the family app has games.
  if (!IS_FAMILY_APP) dispatch(selectChild(next));
  else if (!games.isInGame) dispatch(switchToChild(next));
};
