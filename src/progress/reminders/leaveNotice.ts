import { store } from '#app/store/index.ts';
import { modules } from '#sdk/native/modules.ts';

const isWanted = () => store.getState().common.profile?.labels.dontGoNotification !== 'false';

let stop = () => {};

/** Tells the phone whether the parent wants the notice, now and whenever the choice is another. */
export function keepLeaveNotice(): void {
  stop();
  let told = isWanted();
  modules.DontGoNotification.setEnabled(told);
  stop = store.subscribe(() => {
    if (told === isWanted()) return;
    told = !told;
    modules.DontGoNotification.setEnabled(told);
  });
}
