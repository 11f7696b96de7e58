import { grantedScopes } from '#app/authorization/scopes.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { encode } from '#sdk/session/index.ts';
import { type Query, url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { leadsToPage } from './rootPages.ts';
import { router } from './routes.ts';

const logger = createLogger('navigation');

const createNavigation =
  (type: 'NavigationPush' | 'NavigationReset') =>
  (target: string, referrer: string, thirtPartyNav = false, isDeeplink = false): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    // The standalone speech and board apps have no `navigation` state, only navigators.
    if (!state.navigation) return;
    // A link to an unknown page would leave the app on the loading animation forever.
    if (isDeeplink && !leadsToPage(target)) {
      logger.warn('ignoring a link: this edition has no such page');
      return;
    }
    const page = router.handle(target, {
      auth: grantedScopes(state),
      ref: referrer,
      activeUrl: state.navigation.url,
      thirtPartyNav,
      isDeeplink,
    });
    if (page) dispatch({ type, url: page });
  };

/** Opens the page of a URL. The guards in `routes.ts` may open another one instead. */
export const navigationPush = createNavigation('NavigationPush');
/** Like `navigationPush`, but clears the history. */
export const navigationReset = createNavigation('NavigationReset');

const changeQuery =
  (getChanges: (activeUrl: AppUrl) => Query): AppThunk =>
  (dispatch, getState) => {
    const activeUrl = getState().navigation.url;
    const query = { ...activeUrl.query, ...getChanges(activeUrl) };
    dispatch(navigationPush(url(activeUrl.path, query), activeUrl.ref));
  };

export const closeParentalGate = (): AppThunk => changeQuery(() => ({ parental_gate: '0' }));

export const openGameSettings = (gameId: string): AppThunk =>
  changeQuery(({ path, query }) => {
    // Leave out the redirect of an earlier gate. The new one would contain it, and the URL would
    // grow with each opening.
    const { parental_gate, _redirect, _ref, _isDeepLink, ...otherParameters } = query;
    return {
      parental_gate: '1',
      _redirect: encode(url(path, { ...otherParameters, game_settings: gameId })),
    };
  });

export const closeGameSettings = (): AppThunk => changeQuery(() => ({ game_settings: '' }));
