import { event } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import {
  doWeNeedRequestTracking,
  informAdvertiserTracking,
  requestTrackingAuthorization,
  trackingAuthorizationStatus,
} from '#sdk/native/tracking.ts';

export const isInUITest = (): boolean => IS_IOS && deviceinfo.isUITesting === true;

const shouldSkipRequest = () => !doWeNeedRequestTracking() || isInUITest();

/**
 * Requests the permission to track, if the phone requires it and the user has not decided yet.
 * Returns whether the dialog was shown. With `log`, an earlier decision is reported to analytics
 * too.
 */
export async function askForTrackingAuthorization(log: boolean, where: string): Promise<boolean> {
  if (shouldSkipRequest()) return false;
  const status = await trackingAuthorizationStatus();
  if (status !== 'notDetermined') {
    if (log) event('app:tas', { response: status, where });
    return false;
  }
  const response = await requestTrackingAuthorization();
  event('app:tas', { response, where });
  informAdvertiserTracking();
  return true;
}

/** False until the user has answered the tracking dialog, if the phone requires one. */
export const canAskAppleQuickLogin = async (): Promise<boolean> =>
  shouldSkipRequest() || (await trackingAuthorizationStatus()) !== 'notDetermined';
