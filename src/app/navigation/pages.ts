import { App } from '#app/constants/identity.ts';
import { CHILD_HAS_DEVICE_KEY } from '#app/constants/storageKeys.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { getItem } from '#sdk/storage/index.ts';
import { navigationPush, navigationReset } from './actions.ts';
import { parseUrl, type Query, url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { ownerOf, rootPageOf } from './rootPages.ts';
import { reset } from './service.ts';
import { findPreviousPage } from './slice.ts';

const logger = createLogger('actions.boarding');

function resetRootPage(page: string, pageUrl: string, referrer: string): AppThunk {
  logger.info('change root page to ', page, pageUrl);
  return navigationReset(pageUrl, referrer);
}

const PAGE_URLS: Record<string, string> = {
  initial: url('/'),
  child: url('/child', { page: 'home' }),
  'child-lp': url('/child', { page: 'lp' }),
};

export const pageUrlOf = (page: string): string => PAGE_URLS[page] ?? url(page);

export const changePage = (page: string, referrer: string): AppThunk =>
  resetRootPage(page, pageUrlOf(page), referrer);

/** Opens the sign-in after the account was signed out. */
export const openBoarding: (referrer: string) => AppThunk = App.select({
  speech: () => () => reset('Boarding'),
  default: (referrer: string) => changePage('boarding', referrer),
});

/**
 * Returns the URL for a page that opens by itself, for example after loading. If the parental gate
 * is open, it stays open over the new page, with the digits typed so far.
 */
export function keepGateOpen(pageUrl: string, { query: activeQuery }: AppUrl): string {
  const { parental_gate, _redirect = '', _ref = '', _isDeepLink = '0' } = activeQuery;
  if (parental_gate !== '1') return pageUrl;
  const { path, query } = parseUrl(pageUrl);
  return url(path, { ...query, parental_gate, _redirect, _ref, _isDeepLink });
}

export const openTeacher = (query: Query, referrer: string): AppThunk =>
  resetRootPage('school', url('/school', query), referrer);

/** If a student has the device, opens child mode with the parental gate instead. */
export const openClassroom =
  (referrer: string): AppThunk =>
  (dispatch, getState) => {
    const openPage = (page: string) =>
      dispatch(navigationReset(keepGateOpen(pageUrlOf(page), getState().navigation.url), referrer));
    if (!getItem(CHILD_HAS_DEVICE_KEY)) return openPage('school');
    openPage('child');
    // The student has no parent permission, so this opens the gate over child mode.
    if (getState().navigation.url.query.parental_gate !== '1') openPage('school');
  };

export const completeBoarding = (referrer: string, unsubscribeEmails?: boolean): AppThunk =>
  navigationReset(
    url('/preflight', unsubscribeEmails === undefined ? {} : { unsubscribeEmails }),
    referrer,
  );

const openBoardingView = (show: boolean, referrer: string, query: Query): AppThunk =>
  navigationPush(url('/boarding', show ? query : { view: '3' }), referrer);

export const openConsent = (show: boolean, referrer: string, view: string): AppThunk =>
  openBoardingView(show, referrer, { view });

export const changeLogin = (show: boolean, referrer: string, email = ''): AppThunk =>
  openBoardingView(show, referrer, { view: 'login', email });

export const changeRegister = (show: boolean, referrer: string): AppThunk =>
  openBoardingView(show, referrer, { view: 'register', step: 'email' });

export const changeBoardingPrivacy = (show: boolean, referrer: string): AppThunk =>
  openBoardingView(show, referrer, { view: 'privacy' });

const openChildPage = (referrer: string, query: Query): AppThunk =>
  navigationPush(url('/child', query), referrer);

export const changePageToCategoryName = (category: string, referrer: string): AppThunk =>
  openChildPage(referrer, { category, page: 'category' });

export const changePageToCategory = ({ name }: { name: string }, referrer: string): AppThunk =>
  changePageToCategoryName(name, referrer);

export const changePageToSceneCategory = (
  sceneCategory: string,
  game: string,
  category: string,
  referrer: string,
): AppThunk => openChildPage(referrer, { sceneCategory, category, game, page: 'scene' });

export const changeChildPage = (
  referrer: string,
  page: string,
  { category }: { category?: string } = {},
): AppThunk => openChildPage(referrer, { page, ...(category && { category }) });

export const changePageToHome = (referrer: string, category?: string): AppThunk =>
  changeChildPage(referrer, 'home', { category });

export const changePageToAvatars = (referrer: string): AppThunk =>
  changeChildPage(referrer, 'avatars');

export const changePageToAAC = (referrer: string): AppThunk =>
  navigationPush(url('/aac'), referrer);

/**
 * Returns to the page that opened the boards. Opens child mode instead if that was a parents' page
 * or if there is none.
 */
export const leaveBoards = (): AppThunk => (dispatch, getState) => {
  const { path } = findPreviousPage(getState().navigation).page;
  const owner = ownerOf(path);
  if (!owner || owner === 'parents') {
    dispatch(changePage('child', 'aac'));
    return;
  }
  if (rootPageOf(path) === '/child') modules.KavuniUtils.onFullScreen();
  dispatch({ type: 'NavigationPop' });
};
