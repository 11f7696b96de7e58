import { store } from '#app/store/index.ts';
import { modules } from '#sdk/native/modules.ts';

const isEnabledInSettings = () =>
  store.getState().common.profile?.labels.dontGoNotification !== 'false';

let unsubscribe = () => {};

/** Turns the notification that appears after leaving the app on or off, now and when the setting changes. */
export function syncLeaveNotification(): void {
  unsubscribe();
  let isEnabled = isEnabledInSettings();
  modules.DontGoNotification.setEnabled(isEnabled);
  unsubscribe = store.subscribe(() => {
    if (isEnabled === isEnabledInSettings()) return;
    isEnabled = !isEnabled;
    modules.DontGoNotification.setEnabled(isEnabled);
  });
}
