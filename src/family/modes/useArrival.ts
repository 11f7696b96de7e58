import { useEffect } from 'react';
import { Linking } from 'react-native';
import { keepGateOpen, navigationPush } from '#app/actions.ts';
import { APP_LAUNCH_COUNTER_KEY } from '#app/constants/storageKeys.ts';
import { getMissingConsentPath } from '#app/navigation/missingConsent.ts';
import { store } from '#app/store/index.ts';
import { ProfileActions } from '#common/profileActions.ts';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { modules } from '#sdk/native/modules.ts';
import { unlockAllOrientations } from '#sdk/native/orientation.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';

export const openUrl = (url: string) =>
  store.dispatch(navigationPush(url, 'notification', false, true));

function countLaunch(): void {
  const count = Number.parseInt(getItem(APP_LAUNCH_COUNTER_KEY) ?? '', 10) || 0;
  setItem(APP_LAUNCH_COUNTER_KEY, String(count + 1));
}

let hasCheckedStartUrl = false;

/**
 * Opens the link that started the app, such as a tapped notification's. Runs only once, since the
 * phone may return the same link again. Skips the link that `getInitialURL` returns, because
 * `ApplinksHelper` opens it.
 */
async function openStartUrl(): Promise<void> {
  if (hasCheckedStartUrl) return;
  hasCheckedStartUrl = true;
  const url = await modules.KavuniModule.checkStartUrl();
  if (url && url !== (await Linking.getInitialURL())) openUrl(url);
}

/**
 * Runs when the mode selection opens. Opens the consent page if a consent is missing. Otherwise
 * shows the alerts that the service has put into the profile, and requests the permission to track.
 */
export function useArrival(): void {
  useEffect(() => {
    countLaunch();
    unlockAllOrientations();
    if (IS_IOS) openStartUrl().catch(() => undefined);
    const { common, navigation } = store.getState();
    const consentPath = getMissingConsentPath(common.profile);
    if (consentPath) {
      // If a link has already opened the consent page, don't open it again: the `_redirect` in the
      // current URL names the page that follows the consent.
      if (navigation.url.path !== consentPath) openUrl(keepGateOpen(consentPath, navigation.url));
      return;
    }
    ProfileActions.checkAppSelectActions();
    askForTrackingAuthorization(false, 'appselect').catch(() => undefined);
  }, []);
}
