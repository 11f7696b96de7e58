import { grantedScopes } from '#app/authorization/scopes.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { encode } from '#sdk/session/index.ts';
import { type Query, url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { leadsToPage } from './rootPages.ts';
import { router } from './routes.ts';

const logger = createLogger('navigation');

const change =
  (type: 'NavigationPush' | 'NavigationReset') =>
  (target: string, ref: string, thirtPartyNav = false, isDeeplink = false): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    // The speech and board apps have no pages here: they move by their own navigators.
    if (!state.navigation) return;
    // Anybody can write a link. One without a page would leave the app loading for ever.
    if (isDeeplink && !leadsToPage(target)) {
      logger.warn('a link that names no page was dropped');
      return;
    }
    const page = router.handle(target, {
      auth: grantedScopes(state),
      ref,
      activeUrl: state.navigation.url,
      thirtPartyNav,
      isDeeplink,
    });
    if (page) dispatch({ type, url: page });
  };

/** Goes to a page past the guards, which may lead elsewhere. */
export const navigationPush = change('NavigationPush');
/** The same, and forgets the pages before it. */
export const navigationReset = change('NavigationReset');

/** The current page once more, with other parameters. */
const withQuery =
  (parameters: (active: AppUrl) => Query): AppThunk =>
  (dispatch, getState) => {
    const active = getState().navigation.url;
    const query = { ...active.query, ...parameters(active) };
    dispatch(navigationPush(url(active.path, query), active.ref));
  };

export const closeParentalGate = (): AppThunk => withQuery(() => ({ parental_gate: '0' }));

export const openGameSettings = (gameId: string): AppThunk =>
  withQuery(({ path, query }) => {
    // Kept, an earlier gate's redirect would sit inside the new one, and so on with each opening.
    const { parental_gate, _redirect, _ref, _isDeepLink, ...own } = query;
    return {
      parental_gate: '1',
      _redirect: encode(url(path, { ...own, game_settings: gameId })),
    };
  });

export const closeGameSettings = (): AppThunk => withQuery(() => ({ game_settings: '' }));
