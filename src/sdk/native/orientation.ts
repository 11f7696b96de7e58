import { DeviceEventEmitter, NativeEventEmitter } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

type Listener = (event: { orientation: string }) => void;

export const lockToPortrait = () => modules.Orientation?.lockToPortrait();
export const lockToLandscape = () => modules.Orientation?.lockToLandscape();
export const lockToLandscapeLeft = () => modules.Orientation?.lockToLandscapeLeft();
export const lockToLandscapeRight = () => modules.Orientation?.lockToLandscapeRight();
export const unlockAllOrientations = () => modules.Orientation?.unlockAllOrientations();

export function lockToPortraitThanUnlockIn(milliseconds: number): void {
  lockToPortrait();
  setTimeout(unlockAllOrientations, milliseconds);
}

export function addOrientationListener(callback: Listener): { remove(): void } {
  if (IS_IOS) {
    const source = modules.OrientationEmitterIOS;
    // React Native can't create an emitter for a missing module.
    const emitter = source ? new NativeEventEmitter(source as never) : DeviceEventEmitter;
    return emitter.addListener('OrientationChanged', callback as never);
  }
  return DeviceEventEmitter.addListener(
    'namedOrientationDidChange',
    (event: { isLandscape: boolean }) => {
      console.log('namedOrientationDidChange', event);
      callback({ orientation: event.isLandscape ? 'landscape' : 'portrait' });
    },
  );
}

export function getInitialOrientation(): string | undefined {
  return IS_IOS ? 'unknown' : modules.Orientation?.initialOrientation;
}

export const orientation = {
  lockToPortrait,
  lockToLandscape,
  lockToLandscapeLeft,
  lockToLandscapeRight,
  unlockAllOrientations,
  lockToPortraitThanUnlockIn,
  addOrientationListener,
  getInitialOrientation,
};
