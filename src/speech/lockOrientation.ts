import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { lockToLandscape, lockToPortrait } from '#sdk/native/orientation.ts';

/** The speech app lies on an iPad and stands on every other device. */
export const lockOrientation = IS_IPAD_OS ? lockToLandscape : lockToPortrait;
