import { Dimensions } from 'react-native';
import { assignFields, createReducer } from '#app/store/reducer.ts';
import { type Language, supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { config, staticData } from '#sdk/config.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import {
  cacheChangedChild,
  cacheChildren,
  cachedChildren,
  newestProfile,
} from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { checkChildModes } from './childModes.ts';

/** The account's data, loaded when the app starts or a user signs in. */
export interface BootstrapRecord {
  appId: string;
  language: string;
  cloud?: KavuniServices;
  child?: Child;
  childId?: string;
  children?: Child[];
  profileId: string;
  environment: string;
  profile?: Profile;
  buildNumber: number | string;
  version: string;
}

interface CommonState {
  language: Language;
  feedbackOpen: boolean;
  env: string;
  profileID: string;
  profile?: Profile;
  /** The selected child. */
  child?: Child;
  children?: Child[];
  options?: BootstrapRecord;
  orientation: string;
  spesificOrientation: string;
  cloud: KavuniServices;
  childModes: string[];
  /** False while the children are still loading. */
  hasNoChildrenIsKnown: boolean;
  currentStreak: number;
  highestStreak: number;
  /** Seconds of play a day; 0 until loaded. */
  activeGoal: number;
  /** Increased each time a new goal is saved, even if `activeGoal` stays the same. */
  goalChanges: number;
}

export type CommonAction =
  | { type: 'CommonLanguage'; language: Language }
  | { type: 'CommonOrientationChange'; orientation: string; spesificOrientation: string }
  | { type: 'CommonCloudDataUpdate'; cloud: KavuniServices }
  | {
      type: 'CommonBootstrap';
      language: Language;
      options: BootstrapRecord;
      children: Child[] | undefined;
    }
  | { type: 'CommonUserHasNoChildren'; hasNoChildrenIsKnown: boolean }
  | { type: 'CommonFeedbackModal'; feedbackOpen: boolean }
  | { type: 'CommonChildrenSelect'; child: Child | undefined }
  /**
   * If `children` are all children of the account, `known` must be the children that the app had when it
   * sent the request.
   */
  | { type: 'CommonChildrenUpdate'; children: Child[]; known?: readonly Child[] }
  | { type: 'CommonProfileUpdate'; profile: Profile }
  | {
      type: 'CommonStreakDataSet';
      currentStreak: number;
      highestStreak: number;
      activeGoal: number;
    }
  | { type: 'CommonGoalUpdate'; activeGoal: number };

/** Used until the phone reports a change of its orientation. */
function getWindowOrientation(): string {
  const { width, height } = Dimensions.get('window');
  return width > height ? 'landscape' : 'portrait';
}

const unknownGoal = { currentStreak: 0, highestStreak: 0, activeGoal: 0 };

const initialState: CommonState = {
  language: supportedOrDefaultLanguage(deviceinfo.deviceLocale.split('-')[0]),
  feedbackOpen: false,
  env: config().environment,
  profileID: '',
  orientation: getWindowOrientation(),
  spesificOrientation: getWindowOrientation(),
  cloud: staticData(),
  childModes: checkChildModes({}),
  hasNoChildrenIsKnown: false,
  ...unknownGoal,
  goalChanges: 0,
};

const childModesOf = (cloud: KavuniServices | undefined) =>
  cloud?.configs ? { childModes: checkChildModes(cloud.configs) } : {};

/**
 * Merges a received record of a child into the current one. Responses can arrive out of order, so
 * older records are ignored. A removed child stays removed. Keeps a higher level, or more stars on
 * the same level: the service may not have received the stars earned on this device.
 */
function mergeChild(currentChild: Child | undefined, incomingChild: Child): Child {
  if (!currentChild) return incomingChild;
  if (incomingChild.lastUpdated > 0n && incomingChild.lastUpdated < currentChild.lastUpdated)
    return currentChild;
  if (incomingChild.active && !currentChild.active)
    return mergeChild(currentChild, { ...incomingChild, active: false });
  const { totalStarCount, levelStarCount, level, badges } = currentChild;
  // Compare levels, not `totalStarCount`, which the service may leave out
  const levelDifference = (level || 1) - (incomingChild.level || 1);
  if ((levelDifference || levelStarCount - incomingChild.levelStarCount) <= 0) return incomingChild;
  return { ...incomingChild, totalStarCount, levelStarCount, level, badges };
}

/** Used before any list of children is loaded. */
const cachedSiblingsOf = (child: Child | undefined): Child[] =>
  (child && tryRead(cachedChildren)?.filter(({ parentId }) => parentId === child.parentId)) || [];

function mergeChildren(
  currentChildren: readonly Child[],
  incomingChildren: readonly Child[],
): Child[] {
  const childrenById = new Map(currentChildren.map((child) => [child.id, child]));
  for (const child of incomingChildren)
    childrenById.set(child.id, mergeChild(childrenById.get(child.id), child));
  return [...childrenById.values()];
}

/**
 * A child that was known before the request but is missing in `incomingChildren` was removed on another
 * device. A child that was added after the request stays.
 */
function mergeAllChildren(
  currentChildren: readonly Child[],
  incomingChildren: readonly Child[],
  knownAtRequest: readonly Child[],
): Child[] {
  const knownById = new Map(knownAtRequest.map((child) => [child.id, child]));
  const listedIds = new Set(incomingChildren.map(({ id }) => id));
  const remainingChildren = currentChildren.flatMap((child) => {
    const knownChild = knownById.get(child.id);
    if (knownChild && !listedIds.has(child.id)) return { ...child, active: false };
    // Drop a child that was already removed before the request. Otherwise `mergeChildren` would
    // keep it removed, even if it is active again in the new list.
    return knownChild?.active === false ? [] : child;
  });
  return mergeChildren(remainingChildren, incomingChildren);
}

export const common = createReducer<CommonState, CommonAction>(initialState, {
  CommonLanguage: assignFields,
  CommonOrientationChange: assignFields,
  CommonUserHasNoChildren: assignFields,
  CommonFeedbackModal: assignFields,
  CommonStreakDataSet: assignFields,
  CommonChildrenSelect(state, { child }) {
    const isOtherChild = state.child !== undefined && state.child.id !== child?.id;
    const currentChild = state.children?.find(({ id }) => id === child?.id);
    // The goal and the streak in the store are those of the previous child
    return {
      ...state,
      child: child && mergeChild(currentChild, child),
      ...(isOtherChild && unknownGoal),
    };
  },
  CommonGoalUpdate: (state, { activeGoal }) => ({
    ...state,
    activeGoal,
    goalChanges: state.goalChanges + 1,
  }),
  CommonProfileUpdate: (state, { profile }) => ({
    ...state,
    profile: newestProfile(state.profile, profile),
    profileID: profile.id,
  }),
  CommonChildrenUpdate(state, { children: incoming, known }) {
    const currentChildren = state.children ?? known ?? cachedSiblingsOf(incoming[0]);
    const children = known
      ? mergeAllChildren(currentChildren, incoming, known)
      : mergeChildren(currentChildren, incoming);
    const changedChildren = children.filter((child) => !state.children?.includes(child));
    // The cached list lacks a new child, so write the whole list
    const isNew = children.length !== state.children?.length;
    if (known || isNew || changedChildren.length > 1) cacheChildren(children);
    else changedChildren.forEach(cacheChangedChild);
    const child = children.find(({ id }) => id === state.child?.id) ?? state.child;
    return { ...state, children, child };
  },
  CommonCloudDataUpdate: (state, { cloud }) => ({ ...state, cloud, ...childModesOf(cloud) }),
  CommonBootstrap(state, { language, options, children }) {
    // The store may still have children of another account
    const isOwn = ({ parentId }: Child) => parentId === options.profileId;
    const ownChildren = state.children?.filter(isOwn) ?? [];
    const mergedChildren = children && mergeChildren(ownChildren, children);
    const selectedChild =
      options.child ?? (state.child && isOwn(state.child) ? state.child : undefined);
    return {
      ...state,
      language,
      options,
      children: mergedChildren,
      env: options.environment,
      profileID: options.profileId,
      child: mergedChildren?.find(({ id }) => id === selectedChild?.id) ?? selectedChild,
      profile: options.profile ? newestProfile(state.profile, options.profile) : state.profile,
      cloud: options.cloud ?? state.cloud,
      ...childModesOf(options.cloud),
    };
  },
});
