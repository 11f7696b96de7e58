import { changePage, selectChild } from '#app/actions.ts';
import { Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { updateGamesForChild } from '#games/actions.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { Init } from '#messages/message.ts';
import { loadCachedStreakData } from '#progress/streak.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createOnce } from '#sdk/createOnce.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { ChildIdKey, setItem } from '#sdk/storage/index.ts';
import { isBeforePath } from './flowState.ts';

const logger = createLogger('children');

/** Fails when the service does not take the change. */
export const updateChild =
  (child: Init<Child>, paths: string[]): AppThunk<Promise<Child>> =>
  () =>
    newAccountsApi().updateChild(child, paths);

/** For one new child. */
export const createChildAdder = (): ((child: Init<Child>) => Promise<Child>) =>
  createOnce<Init<Child>, Child>({
    known: () => (store.getState().common.children ?? []).filter(({ active }) => active),
    list: () => newAccountsApi().children(store.getState().common.profile?.id),
    idOf: ({ id }) => id,
    isMadeOf: (child, { firstName, childInfo }) =>
      child.firstName === firstName && child.childInfo.color === childInfo?.color,
    change: ({ id, parentId }, { firstName, childInfo }) =>
      newAccountsApi().updateChild({ id, parentId, firstName, childInfo }, [
        'first_name',
        'child_info.color',
      ]),
    async create(child) {
      const api = newAccountsApi();
      try {
        return await api.addChild(child);
      } catch (error) {
        // Who gives up must see a child that was made all the same, and not add it once more later.
        api.children(child.parentId).catch(() => {});
        throw error;
      }
    },
  });

async function showPath(childId: string): Promise<void> {
  const path = learningPathData(childId);
  try {
    // What the phone knows is shown at once; the child may have played on elsewhere.
    await path.refresh();
    await path.sync();
  } catch (error) {
    logger.warn('the learning path was not synchronised', error);
  }
}

/** From now on the whole app is about this child. */
export const makeCurrent =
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

/** The same, and leads a child without a path to the first test, or on in it. */
export const selectActiveChild =
  (child: Child): AppThunk =>
  (dispatch) => {
    dispatch(makeCurrent(child));
    // It finds the page that the child's journey has come to, as a start does.
    if (Edition.select({ kavuni: true, kid: true, relva: true }) && isBeforePath(child))
      dispatch(changePage('lp_prepare', 'family-select-child'));
  };

/**
 * Whoever plays from now on would do so for a child that has been removed on another device. A game
 * that is open stays that child's.
 */
export const leaveRemovedChild = (): AppThunk => (dispatch, getState) => {
  const { common, games } = getState();
  const next = common.children?.find(({ active }) => active);
  if (!next || common.child?.active !== false) return;
  // The board app has no games.
  if (!IS_FAMILY_APP) dispatch(selectChild(next));
  else if (!games.isInGame) dispatch(makeCurrent(next));
};
