import type { AppThunk } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type { Digest } from '#messages/generated/kavuni/digest.ts';
import { event } from '#sdk/analytics/index.ts';
import type { AnalyticsAction } from '#sdk/analytics/slice.ts';
import { DigestSvc } from '#sdk/rpc/clients.ts';
import { saveSelectedChild } from '#sdk/storage/index.ts';
import type { BootstrapRecord, CommonAction } from './slice.ts';

export function selectChild(child: Child): CommonAction {
  saveSelectedChild(child);
  return { type: 'CommonChildrenSelect', child };
}

/** Adds or updates children. Ignores records that are older than those in the store. */
export const updateChildren = (...children: Child[]): CommonAction => ({
  type: 'CommonChildrenUpdate',
  children,
});

export const setUserHasNoChildren = (hasNoChildrenIsKnown: boolean): CommonAction => ({
  type: 'CommonUserHasNoChildren',
  hasNoChildrenIsKnown,
});

export const updateProfile = (profile: Profile): CommonAction => ({
  type: 'CommonProfileUpdate',
  profile,
});

export const setStreakData = (
  currentStreak: number,
  highestStreak: number,
  activeGoal: number,
): CommonAction => ({ type: 'CommonStreakDataSet', currentStreak, highestStreak, activeGoal });

export const updateGoal = (activeGoal: number): CommonAction => ({
  type: 'CommonGoalUpdate',
  activeGoal,
});

export const bootstrap = (options: BootstrapRecord): CommonAction => ({
  type: 'CommonBootstrap',
  language: supportedOrDefaultLanguage(options.language),
  children: options.children,
  options,
});

export const changeOrientation = (
  orientation: string,
  spesificOrientation: string,
): CommonAction => ({ type: 'CommonOrientationChange', orientation, spesificOrientation });

export const updateCloudData = (cloud: KavuniServices): CommonAction => ({
  type: 'CommonCloudDataUpdate',
  cloud,
});

export const fetchDigestItems = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch({ type: 'DigestRequest' });
  const { profileID: profileId, language } = getState().common;
  const result = await new DigestSvc().list({ profileId, language }).then(
    ({ list: items }) => ({ type: 'DigestSuccess', items }) as const,
    (error) => ({ type: 'DigestFailure', error }) as const,
  );
  // Another account may have signed in meanwhile.
  if (getState().common.profileID === profileId) dispatch(result);
};

export function digestOpen(item: Digest): AnalyticsAction {
  event('family:analytics:digest');
  return { type: 'DigestOpen', item };
}
