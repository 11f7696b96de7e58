export const TUTORIAL_SHOWN_KEY = 'isTutorialShown';
export const DEVELOPMENTAL_TEST_STATUS_KEY = 'DEVELOPMENTAL_TEST_STATUS_KEY';
export const SPEECH_CURRICULUM_CREATED_KEY = 'SPEECH_CURRICULUM_CREATED_KEY';
export const APP_LAUNCH_COUNTER_KEY = 'APP_LAUNCH_COUNTER_KEY';
export const RATE_US_SHOWN_KEY = 'RATE_US_SHOWN_KEY';
/** Set while a child has the device: the school edition then restarts in child mode. */
export const CHILD_HAS_DEVICE_KEY = 'handed-over';
/** The last child mode on this device: "lp" (the learning path) or "category". */
export const CHILD_MODE_KEY = 'child-mode';
