import { Dimensions } from 'react-native';
import { assign, reducerOf } from '#app/store/reducer.ts';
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
import { readable } from '#sdk/storage/readable.ts';
import { checkChildModes } from './childModes.ts';

/** What setting up an account found out. */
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

export interface CommonState {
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
  /** Whether the account is known to have none, as opposed to none being loaded yet. */
  hasNoChildrenIsKnown: boolean;
  currentStreak: number;
  highestStreak: number;
  /** Seconds of play a day; 0 until known. */
  activeGoal: number;
  /** Raised by each goal that is set, also by one that was shown before for want of any. */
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
   * Records of children, from wherever they come. A list of all children says who was `known` when
   * it was asked for.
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

/** Until the device is turned, only the window tells. */
function firstOrientation(): string {
  const { width, height } = Dimensions.get('window');
  return width > height ? 'landscape' : 'portrait';
}

const unknownGoal = { currentStreak: 0, highestStreak: 0, activeGoal: 0 };

const initialState: CommonState = {
  language: supportedOrDefaultLanguage(deviceinfo.deviceLocale.split('-')[0]),
  feedbackOpen: false,
  env: config().environment,
  profileID: '',
  orientation: firstOrientation(),
  spesificOrientation: firstOrientation(),
  cloud: staticData(),
  childModes: checkChildModes({}),
  hasNoChildrenIsKnown: false,
  ...unknownGoal,
  goalChanges: 0,
};

const modesOf = (cloud: KavuniServices | undefined) =>
  cloud?.configs ? { childModes: checkChildModes(cloud.configs) } : {};

/**
 * Answers may overtake each other, and each brings the whole child. Whoever has been removed stays
 * so. A child's stars only ever grow: those won here may not have reached the service yet.
 */
function newest(known: Child | undefined, incoming: Child): Child {
  if (!known) return incoming;
  if (incoming.lastUpdated > 0n && incoming.lastUpdated < known.lastUpdated) return known;
  if (incoming.active && !known.active) return newest(known, { ...incoming, active: false });
  const { totalStarCount, levelStarCount, level, badges } = known;
  // The service need not tell all the child's stars.
  const levels = (level || 1) - (incoming.level || 1);
  if ((levels || levelStarCount - incoming.levelStarCount) <= 0) return incoming;
  return { ...incoming, totalStarCount, levelStarCount, level, badges };
}

/** Before a list was loaded, the device may know the others of this family. */
const siblingsOf = (child: Child | undefined): Child[] =>
  (child && readable(cachedChildren)?.filter(({ parentId }) => parentId === child.parentId)) || [];

/** The one way in for any child's record: of each child, the newest stays. */
function takeChildren(held: readonly Child[], incoming: readonly Child[]): Child[] {
  const children = new Map(held.map((child) => [child.id, child]));
  for (const child of incoming) children.set(child.id, newest(children.get(child.id), child));
  return [...children.values()];
}

/**
 * The same for a list of all children. Who was known when it was asked for and is missing in it has
 * been removed on another device; who was added since stays.
 */
function takeAllChildren(
  held: readonly Child[],
  incoming: readonly Child[],
  known: readonly Child[],
): Child[] {
  const before = new Map(known.map((child) => [child.id, child]));
  const listed = new Set(incoming.map(({ id }) => id));
  const current = held.flatMap((child) => {
    const earlier = before.get(child.id);
    if (earlier && !listed.has(child.id)) return { ...child, active: false };
    // Only a list that was asked for after a removal can take it back.
    return earlier?.active === false ? [] : child;
  });
  return takeChildren(current, incoming);
}

/** The selected child stays the same one, as the list knows it. */
const replaceChildren = (state: CommonState, children: Child[]): CommonState => ({
  ...state,
  children,
  child: children.find(({ id }) => id === state.child?.id) ?? state.child,
});

export const common = reducerOf<CommonState, CommonAction>(initialState, {
  CommonLanguage: assign,
  CommonOrientationChange: assign,
  CommonUserHasNoChildren: assign,
  CommonFeedbackModal: assign,
  CommonStreakDataSet: assign,
  CommonChildrenSelect(state, { child }) {
    const isAnother = state.child !== undefined && state.child.id !== child?.id;
    const known = state.children?.find(({ id }) => id === child?.id);
    // The goal is the child's own.
    return { ...state, child: child && newest(known, child), ...(isAnother && unknownGoal) };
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
    const held = state.children ?? known ?? siblingsOf(incoming[0]);
    const children = known ? takeAllChildren(held, incoming, known) : takeChildren(held, incoming);
    const changed = children.filter((child) => !state.children?.includes(child));
    // A new one has no place in the stored list yet.
    const isNew = children.length !== state.children?.length;
    if (known || isNew || changed.length > 1) cacheChildren(children);
    else changed.forEach(cacheChangedChild);
    return replaceChildren(state, children);
  },
  CommonCloudDataUpdate: (state, { cloud }) => ({ ...state, cloud, ...modesOf(cloud) }),
  CommonBootstrap(state, { language, options, children }) {
    // Nothing of another account may stay.
    const isOwn = ({ parentId }: Child) => parentId === options.profileId;
    const known = state.children?.filter(isOwn) ?? [];
    const all = children && takeChildren(known, children);
    const selected = options.child ?? (state.child && isOwn(state.child) ? state.child : undefined);
    return {
      ...state,
      language,
      options,
      children: all,
      env: options.environment,
      profileID: options.profileId,
      child: all?.find(({ id }) => id === selected?.id) ?? selected,
      profile: options.profile ? newestProfile(state.profile, options.profile) : state.profile,
      cloud: options.cloud ?? state.cloud,
      ...modesOf(options.cloud),
    };
  },
});
