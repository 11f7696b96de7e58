/** Where the app's core keeps its small settings in the key-value store. */
export const TUTORIAL_SHOWN_KEY = 'isTutorialShown';
export const DEVELOPMENTAL_TEST_STATUS_KEY = 'DEVELOPMENTAL_TEST_STATUS_KEY';
export const SPEECH_CURRICULUM_CREATED_KEY = 'SPEECH_CURRICULUM_CREATED_KEY';
export const APP_LAUNCH_COUNTER_KEY = 'APP_LAUNCH_COUNTER_KEY';
export const RATE_US_SHOWN_KEY = 'RATE_US_SHOWN_KEY';
/** There while a child holds the device, also when the app is started anew. */
export const HANDED_OVER_KEY = 'handed-over';
/** "lp" or "category", as it was last chosen on this device. */
export const CHILD_MODE_KEY = 'child-mode';
