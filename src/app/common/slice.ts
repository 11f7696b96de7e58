import { Dimensions } from 'react-native';
import { assign, reducerOf } from '#app/store/reducer.ts';
import { type Language, supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { config, staticData } from '#sdk/config.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { cacheChildren } from '#sdk/storage/index.ts';
import { checkChildModes } from './childModes.ts';
import { announceMaintenance } from './maintenance.ts';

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
  /** `isNew` only when it was fetched just now. */
  | { type: 'CommonCloudDataUpdate'; cloud: KavuniServices; isNew?: boolean }
  | {
      type: 'CommonBootstrap';
      language: Language;
      options: BootstrapRecord;
      children: Child[] | undefined;
    }
  | { type: 'CommonUserHasNoChildren'; hasNoChildrenIsKnown: boolean }
  | { type: 'CommonFeedbackModal'; feedbackOpen: boolean }
  | { type: 'CommonChildrenSelect'; child: Child | undefined }
  | { type: 'CommonAllChildrenUpdate'; children: Child[] }
  | { type: 'CommonChildrenUpdate'; child: Child }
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

/** Answers may overtake each other, and each brings the whole child. */
const newest = (known: Child, answer: Child): Child =>
  answer.lastUpdated < known.lastUpdated ? known : answer;

function updateChild(state: CommonState, child: Child): CommonState {
  const known = state.children ?? [];
  const children = known.some(({ id }) => id === child.id)
    ? known.map((other) => (other.id === child.id ? newest(other, child) : other))
    : [...known, child];
  cacheChildren(children);
  return replaceChildren(state, children);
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
  CommonAllChildrenUpdate: (state, { children }) => replaceChildren(state, children),
  CommonStreakDataSet: assign,
  CommonChildrenSelect(state, { child }) {
    const isAnother = state.child !== undefined && state.child.id !== child?.id;
    // The goal is the child's own.
    return { ...state, child, ...(isAnother && unknownGoal) };
  },
  CommonGoalUpdate: (state, { activeGoal }) => ({
    ...state,
    activeGoal,
    goalChanges: state.goalChanges + 1,
  }),
  CommonProfileUpdate: (state, { profile }) => ({ ...state, profile, profileID: profile.id }),
  CommonChildrenUpdate: (state, { child }) => updateChild(state, child),
  CommonCloudDataUpdate(state, { cloud, isNew }) {
    if (isNew && cloud.inMaintenance) announceMaintenance();
    return { ...state, cloud, ...modesOf(cloud) };
  },
  CommonBootstrap(state, { language, options, children }) {
    // Another account's child must not stay selected.
    const child = state.child?.parentId === options.profileId ? state.child : undefined;
    return {
      ...state,
      language,
      options,
      children,
      env: options.environment,
      profileID: options.profileId,
      child: options.child ?? child,
      profile: options.profile ?? state.profile,
      cloud: options.cloud ?? state.cloud,
      ...modesOf(options.cloud),
    };
  },
});
