import { useWindowDimensions } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { lockToLandscape, lockToPortrait } from '#sdk/native/orientation.ts';

/** Locks the speech app to landscape on iPads and to portrait on all other devices. */
export const lockOrientation = IS_IPAD_OS ? lockToLandscape : lockToPortrait;

/**
 * Width and height in points that the landscape pages need at least. An iPad's full screen always has them,
 * a smaller window may not.
 */
const MIN_LANDSCAPE_SIDE = 740;

/** Whether the app shows the landscape pages for iPads. */
export function useHasLandscapePages(): boolean {
  const { width, height } = useWindowDimensions();
  return IS_IPAD_OS && Math.min(width, height) >= MIN_LANDSCAPE_SIDE;
}
