import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { modules } from '#sdk/native/modules.ts';
import { encode } from '#sdk/session/index.ts';
import { url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { type RouteContext, type RouteHandler, Router } from './router.ts';

const BOARDING = url('/boarding');

/** The current page with the parental gate over it, which then leads to the requested one. */
function parentalGate(requested: AppUrl, { activeUrl }: RouteContext): string {
  return url(activeUrl.path, {
    ...activeUrl.query,
    parental_gate: '1',
    _redirect: encode(requested.url),
    _ref: activeUrl.path,
    _isDeepLink: requested.fromDeeplink ? '1' : '0',
  });
}

function leaveFullScreen({ activeUrl }: RouteContext): void {
  if (!activeUrl.path.startsWith('/family')) modules.KavuniUtils.offFullScreen();
}

const signedIn: RouteHandler = (page, { isLoggedIn }) => (isLoggedIn ? page : BOARDING);

const grownUps: RouteHandler = (page, context) => {
  if (!context.isLoggedIn) return BOARDING;
  if (!context.parentPermission && !context.isInTutorial) return parentalGate(page, context);
  leaveFullScreen(context);
  return page;
};

const article: RouteHandler = (page, context) => {
  leaveFullScreen(context);
  const slug = page.arguments[0]?.split('/').at(-1) ?? '';
  if (!context.isLoggedIn || !context.parentPermission) return url('/wiki', { page: slug });
  return { ...page, query: { ...page.query, page: slug } };
};

const child: RouteHandler = (page, context) => {
  const { activeUrl, isLoggedIn, parentPermission } = context;
  if (!isLoggedIn) return BOARDING;
  const wantsSettings = Boolean(page.query.game_settings);
  if (wantsSettings && !parentPermission) return parentalGate(page, context);
  const isEntering = !activeUrl.path.startsWith('/child');
  // The settings of a game are the parent's; whoever leaves them hands the device to the child.
  if (!wantsSettings && (isEntering || activeUrl.query.game_settings))
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: false });
  if (isEntering) modules.KavuniUtils.onFullScreen();
  return page;
};

/** The patterns are looked for anywhere in the path, in this order. */
export const router = new Router()
  .on(/family\/wiki\/page\/(.*)/, article)
  .on(/family/, grownUps)
  .on(/school/, grownUps)
  .on(/child/, child)
  .on(/appselect/, signedIn)
  .on(/preflight/, signedIn);
