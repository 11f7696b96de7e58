import { store } from '#app/store/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';

let settled: { account?: string; hasBlog: boolean } | undefined;

const account = () => store.getState().config.session?.profileID;

/** Another family starts anew. Without one, the pages of the last are still closing. */
const settledHere = () => ([undefined, settled?.account].includes(account()) ? settled : undefined);

/** Whether the family pages have a blog: it is written in two languages. */
export const hasBlogTab = (): boolean =>
  settledHere()?.hasBlog ??
  (['en', 'tr'].includes(store.getState().common.language) && deviceinfo.edition !== 'kid');

/** The tabs stay as a family has first seen them, whatever the language later. */
export function settleBlogTab(): boolean {
  settled = settledHere() ?? { account: account(), hasBlog: hasBlogTab() };
  return settled.hasBlog;
}
