import { store } from '#app/store/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';

let savedBlogTab: { account?: string; hasBlog: boolean } | undefined;

const getAccountId = () => store.getState().config.session?.profileID;

/**
 * Returns what `decideBlogTab` saved for this account. After a sign-out, the last result is still
 * used, because the tabs are on screen until their page closes.
 */
const getSavedBlogTab = () =>
  [undefined, savedBlogTab?.account].includes(getAccountId()) ? savedBlogTab : undefined;

/** The blog is written in English and Turkish only. */
export const hasBlogTab = (): boolean =>
  getSavedBlogTab()?.hasBlog ??
  (['en', 'tr'].includes(store.getState().common.language) && deviceinfo.edition !== 'kid');

/** Like `hasBlogTab`, but saves the result: the tabs stay the same when the language changes. */
export function decideBlogTab(): boolean {
  savedBlogTab = getSavedBlogTab() ?? { account: getAccountId(), hasBlog: hasBlogTab() };
  return savedBlogTab.hasBlog;
}
