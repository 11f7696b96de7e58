import { store } from '#app/store/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';

let settled: boolean | undefined;

/** Whether the family pages have a blog: it is written in two languages. */
export const hasBlogTab = (): boolean =>
  settled ??
  (['en', 'tr'].includes(store.getState().common.language) && deviceinfo.edition !== 'kid');

/** The tabs stay as they were first made, whatever the language later. */
export function settleBlogTab(): boolean {
  settled = hasBlogTab();
  return settled;
}
