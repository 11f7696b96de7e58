import { useWindowDimensions } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { lockToLandscape, lockToPortrait } from '#sdk/native/orientation.ts';

export const lockOrientation = IS_IPAD_OS ? lockToLandscape : lockToPortrait;

/**
 * Width and height that the landscape pages need, in points. An iPad's full screen has them, a smaller window
 * may not.
 */
const MIN_LANDSCAPE_SIDE = 740;

export function useHasLandscapePages(): boolean {
  const { width, height } = useWindowDimensions();
  return IS_IPAD_OS && Math.min(width, height) >= MIN_LANDSCAPE_SIDE;
}
