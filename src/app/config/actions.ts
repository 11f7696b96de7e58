import { Edition } from '#app/constants/identity.ts';
import {
  APP_LAUNCH_COUNTER_KEY,
  DEVELOPMENTAL_TEST_STATUS_KEY,
  RATE_US_SHOWN_KEY,
  SPEECH_CURRICULUM_CREATED_KEY,
  TUTORIAL_SHOWN_KEY,
} from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import type { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { toMs } from '#messages/time.ts';
import { modules } from '#sdk/native/modules.ts';
import type { Session } from '#sdk/session/index.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import type { ConfigAction, SpeechConfig } from './slice.ts';

/**
 * Merges the remote settings with those of the user's active A/B test groups. Groups with a higher
 * `order` override the others.
 */
export function calculateUserConfigStatus(userStatus?: UserStatus): ConfigAction {
  const { common, config } = store.getState();
  const groups = (userStatus ?? config.testStatus)?.general ?? [];
  const now = Date.now();
  const activeGroups = groups
    .sort((a, b) => a.order - b.order)
    .filter(({ notActiveAfter }) => !notActiveAfter || toMs(notActiveAfter) > now);
  const tracker = activeGroups.find(({ trackerId }) => trackerId)?.trackerId;
  if (tracker) modules.TrackerStore?.setTrackerId?.(tracker);
  const data = Object.assign(
    {},
    common.cloud.configs,
    ...activeGroups.map((group) => group.config),
  );
  return { type: 'ConfigTestDataSet', data };
}

export const setSession = (session?: Session): ConfigAction => ({
  type: 'ConfigSessionSet',
  session,
});

export const setTutorialShown = (isShown: boolean): ConfigAction => ({
  type: 'ConfigTutorialShown',
  tutorialShown: isShown ? 'completed' : 'notcompleted',
});

/** `count`: the number of launches before this one. */
export const setAppLaunchCounter = (count: number): ConfigAction => ({
  type: 'ConfigAppLaunchCounterSet',
  appLaunchCounter: count + 1,
});

export function setRateUsState(rateUsState: string, shouldSave: boolean): ConfigAction {
  if (shouldSave) setItem(RATE_US_SHOWN_KEY, rateUsState);
  return { type: 'ConfigRateUsSet', rateUsState };
}

export function setDevelopmentalTestStatus(status: string): ConfigAction {
  setItem(DEVELOPMENTAL_TEST_STATUS_KEY, status);
  return { type: 'ConfigDevelopmentalTestStatusSet', developmetalTestStatus: status };
}

export function setCurriculumCreated(curriculumCreated: boolean): ConfigAction {
  setItem(SPEECH_CURRICULUM_CREATED_KEY, String(curriculumCreated));
  return { type: 'ConfigSpeechCurriculumCreated', curriculumCreated };
}

export const initilizeSpeech = (speech: SpeechConfig): ConfigAction => ({
  type: 'ConfigSpeechLateConfigData',
  ...speech,
});

export const getDevelopmetalTestStatus = (): string =>
  getItem(DEVELOPMENTAL_TEST_STATUS_KEY) ?? 'notCompleted';

export const getCurriculumCreated = (): boolean =>
  getItem(SPEECH_CURRICULUM_CREATED_KEY) === 'true';

const getTutorialStatus = (): string =>
  Edition.select({ school: 'completed', kid: 'completed' }) ??
  getItem(TUTORIAL_SHOWN_KEY) ??
  'notcompleted';

export const getSpeechInitialConfig = (): SpeechConfig => ({
  curriculumCreated: getCurriculumCreated(),
  developmetalTestStatus: getDevelopmetalTestStatus(),
  tutorialShown: getTutorialStatus() || 'unknown',
});

/** Reads what earlier runs of the app have saved. */
export const initialData = (tutorial?: string): ConfigAction => ({
  type: 'ConfigLateConfigData',
  isTutorialShown: tutorial ?? getTutorialStatus(),
  rateUsState: getItem(RATE_US_SHOWN_KEY) ?? 'notShownYet',
  appLaunchCounter: Number.parseInt(getItem(APP_LAUNCH_COUNTER_KEY) ?? '', 10) || 0,
});
