import { App } from '#app/constants/identity.ts';
import { HANDED_OVER_KEY } from '#app/constants/storageKeys.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { getItem } from '#sdk/storage/index.ts';
import { navigationPush, navigationReset } from './actions.ts';
import { parseAddress, type Query, url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { ownerOf, rootPageOf } from './rootPages.ts';
import { reset } from './service.ts';
import { pageBefore } from './slice.ts';

const logger = createLogger('actions.boarding');

function resetRootPage(page: string, address: string, ref: string): AppThunk {
  logger.info('change root page to ', page, address);
  return navigationReset(address, ref);
}

const SHORT_NAMES: Record<string, string> = {
  initial: url('/'),
  child: url('/child', { page: 'home' }),
  'child-lp': url('/child', { page: 'lp' }),
};

export const addressOf = (page: string): string => SHORT_NAMES[page] ?? url(page);

export const changePage = (page: string, ref: string): AppThunk =>
  resetRootPage(page, addressOf(page), ref);

/** To the sign-in, once nobody is signed in any more. */
export const openBoarding: (ref: string) => AppThunk = App.select({
  speech: () => () => reset('Boarding'),
  default: (ref: string) => changePage('boarding', ref),
});

/**
 * The address of a page that comes up by itself: a gate that a link or a notice has opened in the
 * meantime stays over it, with the digits that were typed.
 */
export function underGate(address: string, { query: active }: AppUrl): string {
  const { parental_gate, _redirect = '', _ref = '', _isDeepLink = '0' } = active;
  if (parental_gate !== '1') return address;
  const { path, query } = parseAddress(address);
  return url(path, { ...query, parental_gate, _redirect, _ref, _isDeepLink });
}

export const openTeacher = (query: Query, ref: string): AppThunk =>
  resetRootPage('school', url('/school', query), ref);

/**
 * The first page of the school. A student that holds the device stays in child mode, with the gate
 * before the classroom.
 */
export const openClassroom =
  (ref: string): AppThunk =>
  (dispatch, getState) => {
    const open = (page: string) =>
      dispatch(navigationReset(underGate(addressOf(page), getState().navigation.url), ref));
    if (!getItem(HANDED_OVER_KEY)) return open('school');
    open('child');
    if (getState().navigation.url.query.parental_gate !== '1') open('school');
  };

export const completeBoarding = (ref: string, unsubscribeEmails?: boolean): AppThunk =>
  navigationReset(
    url('/preflight', unsubscribeEmails === undefined ? {} : { unsubscribeEmails }),
    ref,
  );

const boarding = (show: boolean, ref: string, query: Query): AppThunk =>
  navigationPush(url('/boarding', show ? query : { view: '3' }), ref);

export const openConsent = (show: boolean, ref: string, view: string): AppThunk =>
  boarding(show, ref, { view });

export const changeLogin = (show: boolean, ref: string, email = ''): AppThunk =>
  boarding(show, ref, { view: 'login', email });

export const changeRegister = (show: boolean, ref: string): AppThunk =>
  boarding(show, ref, { view: 'register', step: 'email' });

export const changeBoardingPrivacy = (show: boolean, ref: string): AppThunk =>
  boarding(show, ref, { view: 'privacy' });

const child = (ref: string, query: Query): AppThunk => navigationPush(url('/child', query), ref);

export const changePageToCategoryName = (category: string, ref: string): AppThunk =>
  child(ref, { category, page: 'category' });

export const changePageToCategory = ({ name }: { name: string }, ref: string): AppThunk =>
  changePageToCategoryName(name, ref);

export const changePageToSceneCategory = (
  sceneCategory: string,
  game: string,
  category: string,
  ref: string,
): AppThunk => child(ref, { sceneCategory, category, game, page: 'scene' });

export const changeChildPage = (
  ref: string,
  page: string,
  { category }: { category?: string } = {},
): AppThunk => child(ref, { page, ...(category && { category }) });

export const changePageToHome = (ref: string, category?: string): AppThunk =>
  changeChildPage(ref, 'home', { category });

export const changePageToAvatars = (ref: string): AppThunk => changeChildPage(ref, 'avatars');

export const changePageToAAC = (ref: string): AppThunk => navigationPush(url('/aac'), ref);

/** Back to where the boards were opened. Who comes from a parents' page finds the child's. */
export const leaveBoards = (): AppThunk => (dispatch, getState) => {
  const { path } = pageBefore(getState().navigation).page;
  const owner = ownerOf(path);
  if (!owner || owner === 'parents') {
    dispatch(changePage('child', 'aac'));
    return;
  }
  if (rootPageOf(path) === '/child') modules.KavuniUtils.onFullScreen();
  dispatch({ type: 'NavigationPop' });
};
