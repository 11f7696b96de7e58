import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { lockToLandscape, lockToPortrait } from '#sdk/native/orientation.ts';

/** The speech app lies on an iPad and stands on every other device. */
export const lockOrientation = IS_IPAD_OS ? lockToLandscape : lockToPortrait;

/** How the app's own pages lie. The device may still be turning when they are made. */
export const LOCKED_ORIENTATION = IS_IPAD_OS ? 'landscape' : 'portrait';
