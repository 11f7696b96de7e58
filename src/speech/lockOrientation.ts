import { useWindowDimensions } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { lockToLandscape, lockToPortrait } from '#sdk/native/orientation.ts';

/** The speech app lies on an iPad and stands on every other device. */
export const lockOrientation = IS_IPAD_OS ? lockToLandscape : lockToPortrait;

/** What the lying pages need each way: any whole iPad has it, however it is held, but not each window. */
const ROOM = 740;

/** Whether the pages lie, as on a whole iPad. */
export function useHasWidePages(): boolean {
  const { width, height } = useWindowDimensions();
  return IS_IPAD_OS && Math.min(width, height) >= ROOM;
}
