import { store } from '#app/store/index.ts';
import { modules } from '#sdk/native/modules.ts';

const isWanted = () => store.getState().common.profile?.labels.dontGoNotification !== 'false';

let unsubscribe = () => {};

/** Turns the notification on app close on or off, now and whenever the parent changes the setting. */
export function syncLeaveNotification(): void {
  unsubscribe();
  let isEnabled = isWanted();
  modules.DontGoNotification.setEnabled(isEnabled);
  unsubscribe = store.subscribe(() => {
    if (isEnabled === isWanted()) return;
    isEnabled = !isEnabled;
    modules.DontGoNotification.setEnabled(isEnabled);
  });
}
