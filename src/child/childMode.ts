import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { getItem } from '#sdk/storage/index.ts';

/** Whether the child sees the learning path, of the modes that the configuration offers. */
export const checkLPEnabled = (modes: readonly string[]): boolean =>
  !modes.includes('category') || (modes.includes('lp') && getItem(CHILD_MODE_KEY) === 'lp');
