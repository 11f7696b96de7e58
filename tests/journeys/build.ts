import { updatePages } from '../../shell/server/pages.ts';

/** Builds the app for the browser if its sources have changed, before all test files start. */
export default updatePages;
