import { assignFields, createReducer } from '#app/store/reducer.ts';
import type { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { clear, setTags } from '#sdk/analytics/index.ts';
import type { Session } from '#sdk/session/index.ts';

interface ConfigState {
  session?: Session;
  /** Set while a sign-out that had unsent data is in progress. Links are ignored meanwhile. */
  isLeaving: boolean;
  abTestApplied: boolean;
  testStatus?: UserStatus;
  /** Remote settings by key, including those of the user's A/B test groups. */
  data: Record<string, string>;
  isTutorialShown: string;
  appLaunchCounter: number;
  rateUsState: string;
  developmetalTestStatus: string;
  curriculumCreated?: boolean;
  /** Increased when a game has changed its scene images, so that they are loaded again. */
  sceneImageVersion: number;
}

export interface SpeechConfig {
  curriculumCreated: boolean;
  developmetalTestStatus: string;
  tutorialShown: string;
}

export type ConfigAction =
  | { type: 'ConfigSessionSet'; session: Session | undefined }
  | { type: 'ConfigLeaving'; isLeaving: boolean }
  | { type: 'ConfigABTestApplied' }
  | { type: 'ConfigTestStatusUpdate'; testStatus: UserStatus }
  | { type: 'ConfigTestDataSet'; data: Record<string, string> }
  | { type: 'ConfigTutorialShown'; tutorialShown: string }
  | { type: 'ConfigAppLaunchCounterSet'; appLaunchCounter: number }
  | { type: 'ConfigRateUsSet'; rateUsState: string }
  | {
      type: 'ConfigLateConfigData';
      appLaunchCounter: number;
      rateUsState: string;
      isTutorialShown: string;
    }
  | { type: 'ConfigDevelopmentalTestStatusSet'; developmetalTestStatus: string }
  | { type: 'ConfigSpeechCurriculumCreated'; curriculumCreated: boolean }
  | ({ type: 'ConfigSpeechLateConfigData' } & SpeechConfig)
  | { type: 'ConfigSceneImagesRefresh' };

const initialState: ConfigState = {
  isLeaving: false,
  abTestApplied: false,
  data: {},
  isTutorialShown: 'unknown',
  appLaunchCounter: 0,
  rateUsState: 'unknown',
  developmetalTestStatus: 'unknown',
  sceneImageVersion: 0,
};

export const config = createReducer<ConfigState, ConfigAction>(initialState, {
  ConfigSessionSet(state, { session }) {
    if (session) {
      session.setAuthHeaderToGrpc();
      setTags(session.email, session.profileID);
    } else clear();
    return { ...state, session };
  },
  ConfigLeaving: assignFields,
  ConfigTestStatusUpdate: assignFields,
  ConfigAppLaunchCounterSet: assignFields,
  ConfigRateUsSet: assignFields,
  ConfigLateConfigData: assignFields,
  ConfigDevelopmentalTestStatusSet: assignFields,
  ConfigSpeechCurriculumCreated: assignFields,
  ConfigABTestApplied: (state) => ({ ...state, abTestApplied: true }),
  ConfigTestDataSet: (state, { data }) => ({ ...state, data: { ...data } }),
  ConfigTutorialShown: (state, { tutorialShown }) => ({ ...state, isTutorialShown: tutorialShown }),
  ConfigSpeechLateConfigData: (state, { type: _, tutorialShown, ...fields }) => ({
    ...state,
    ...fields,
    isTutorialShown: tutorialShown,
  }),
  ConfigSceneImagesRefresh: (state) => ({
    ...state,
    sceneImageVersion: state.sceneImageVersion + 1,
  }),
});
