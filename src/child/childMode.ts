import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { getItem } from '#sdk/storage/index.ts';

/** Whether child mode opens with the learning path: it is the only mode, or was chosen last. */
export const checkLPEnabled = (modes: readonly string[]): boolean =>
  !modes.includes('category') || (modes.includes('lp') && getItem(CHILD_MODE_KEY) === 'lp');
