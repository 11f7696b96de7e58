import { NativeModules } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

interface TrackingModule {
  supportsATT: boolean;
  trackingAuthorizationStatus(): Promise<string>;
  requestTrackingAuthorization(): Promise<string>;
}

const native: TrackingModule | undefined = IS_IOS
  ? NativeModules.KavuniTrackingTransparency
  : undefined;

export const doWeNeedRequestTracking = (): boolean => native?.supportsATT === true;

export const trackingAuthorizationStatus = async (): Promise<string> =>
  native ? native.trackingAuthorizationStatus() : 'authorized';

export const requestTrackingAuthorization = async (): Promise<string> =>
  native ? native.requestTrackingAuthorization() : 'authorized';

/** Lets advertising libraries read whether the person allows tracking. */
export const informAdvertiserTracking = (): void => modules.KavuniModule.checkAdvertiserTracking();
