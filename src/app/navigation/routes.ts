import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { modules } from '#sdk/native/modules.ts';
import { encode } from '#sdk/session/index.ts';
import { url } from './address.ts';
import type { AppUrl } from './appUrl.ts';
import { hasBlogTab } from './blogTab.ts';
import { lacksDisclosure } from './missingConsent.ts';
import { isChildsPage, type RootPage, rootPageOf } from './rootPages.ts';
import { type RouteContext, type RouteHandler, Router } from './router.ts';

const BOARDING = url('/boarding');
const PREFLIGHT = url('/preflight');

/** Returns query parameters for the gate or a consent page, which then opens the requested page. */
const createRedirectQuery = (requestedUrl: AppUrl, { activeUrl }: RouteContext) => ({
  _redirect: encode(requestedUrl.url),
  _ref: activeUrl.path,
  _isDeepLink: requestedUrl.fromDeeplink ? '1' : '0',
});

/**
 * Returns the URL of the current page with the parental gate over it. When the gate is passed, it
 * opens `requestedUrl`.
 */
const createGateUrl = (requestedUrl: AppUrl, context: RouteContext): string =>
  url(context.activeUrl.path, {
    ...context.activeUrl.query,
    parental_gate: '1',
    ...createRedirectQuery(requestedUrl, context),
  });

/** Whether a child may have the device. A child must not answer questions for the parents. */
const isWithChild = ({ activeUrl, parentPermission }: RouteContext) =>
  !parentPermission && isChildsPage(activeUrl);

/** Returns the URL to open instead of `requestedUrl` if parents must answer the disclosure first. */
function getDisclosureRedirect(requestedUrl: AppUrl, context: RouteContext): string | undefined {
  const { profile } = store.getState().common;
  const { path } = context.activeUrl;
  // These pages opened after the disclosure was accepted. If the answer has been removed since, the
  // app asks again at the next start.
  if (/^\/(child|family)/.test(path) || !lacksDisclosure(profile)) return undefined;
  const isPreparing = !profile || path.startsWith('/preflight');
  if (!isPreparing && !isWithChild(context))
    return url('/aydinlatma', createRedirectQuery(requestedUrl, context));
  // The account is still loading, or a child may have the device. With parent permission,
  // `/preflight` loads the account and opens the disclosure. Without it, show the gate first.
  return context.parentPermission ? PREFLIGHT : createGateUrl(requestedUrl, context);
}

function leaveFullScreen({ activeUrl }: RouteContext): void {
  if (!activeUrl.path.startsWith('/family')) modules.KavuniUtils.offFullScreen();
}

const requireSignIn: RouteHandler = (page, { isLoggedIn }) => (isLoggedIn ? page : BOARDING);

/** If a signed-in user has no selected child, `/preflight` loads or creates one. */
const lacksChild = ({ isLoggedIn }: RouteContext) => isLoggedIn && !store.getState().common.child;

/** Called when a page opens that is for a child, or from which a child may get the device. */
function revokeParentPermission({ parentPermission }: RouteContext): void {
  if (parentPermission)
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: false });
}

const guardAppSelect: RouteHandler = (page, context) => {
  if (lacksChild(context)) return PREFLIGHT;
  // After a change of language, this page opens while the parent permission is still granted.
  revokeParentPermission(context);
  return requireSignIn(page, context);
};

const guardParentsPage: RouteHandler = (page, context) => {
  if (!context.isLoggedIn) return BOARDING;
  const redirect = getDisclosureRedirect(page, context);
  if (redirect) return redirect;
  if (!context.parentPermission && !context.isInTutorial) return createGateUrl(page, context);
  if (lacksChild(context)) return PREFLIGHT;
  leaveFullScreen(context);
  return page;
};

const guardArticle: RouteHandler = (page, context) => {
  leaveFullScreen(context);
  const slug = page.arguments[0]?.split('/').at(-1) ?? '';
  const isParent = context.isLoggedIn && context.parentPermission;
  if (!isParent || !hasBlogTab() || lacksDisclosure(store.getState().common.profile))
    return url('/wiki', { page: slug });
  return { ...page, query: { ...page.query, page: slug } };
};

const CHILD_PAGES = ['home', 'category', 'scene', 'avatars', 'lp'];

const guardChildPage: RouteHandler = (page, context) => {
  const { activeUrl, isLoggedIn, parentPermission } = context;
  if (!isLoggedIn) return BOARDING;
  if (lacksChild(context)) return PREFLIGHT;
  const redirect = getDisclosureRedirect(page, context);
  if (redirect) return redirect;
  const { game_settings = '', ...query } = page.query;
  if (!CHILD_PAGES.includes(query.page ?? 'home')) query.page = 'home';
  const hasSettings = Object.hasOwn(store.getState().games.listKv, game_settings);
  if (hasSettings && !parentPermission) return createGateUrl(page, context);
  // The settings of a game are for parents. On the other pages of child mode, a child has the
  // device.
  if (!hasSettings) revokeParentPermission(context);
  if (!activeUrl.path.startsWith('/child')) modules.KavuniUtils.onFullScreen();
  return { ...page, query: hasSettings ? { ...query, game_settings } : query };
};

const guardBoards: RouteHandler = (page, context) => {
  revokeParentPermission(context);
  return page;
};

/**
 * Set-up pages open by themselves after a sign-in. If a link opens them, or if a child's page is
 * open, a signed-in family has to pass the parental gate first.
 */
const guardSetUpPage: RouteHandler = (page, context) => {
  if (lacksChild(context)) return PREFLIGHT;
  const { activeUrl, isLoggedIn, parentPermission } = context;
  // The gate opens over the current page, which keeps its path. It must not request another gate.
  const isOpen = activeUrl.path === page.path;
  const mayInterruptChild = !isOpen && (page.fromDeeplink || isChildsPage(activeUrl));
  return isLoggedIn && !parentPermission && mayInterruptChild ? createGateUrl(page, context) : page;
};

const guardDisclosure: RouteHandler = (page, context) =>
  lacksDisclosure(store.getState().common.profile) && !isWithChild(context)
    ? page
    : guardSetUpPage(page, context);

/** Links don't take signed-in users to the sign-in. The app may, if it can't load their account. */
const guardBoarding: RouteHandler = (page, { isLoggedIn }) =>
  isLoggedIn && page.fromDeeplink ? PREFLIGHT : page;

const acceptPage: RouteHandler = (page) => page;

const guards: Record<RootPage, RouteHandler> = {
  '/family': guardParentsPage,
  '/school': guardParentsPage,
  '/mlConsent': guardSetUpPage,
  '/aydinlatma': guardDisclosure,
  '/child': guardChildPage,
  '/appselect': guardAppSelect,
  '/wiki': acceptPage,
  '/boarding': guardBoarding,
  '/preflight': requireSignIn,
  '/lp_prepare': acceptPage,
  '/developmentalTest': guardSetUpPage,
  '/aac': guardBoards,
};

/** Returns the guard of the page that `RootApp` shows for a path. It may name several pages. */
const findGuard = (path: string): RouteHandler => {
  const root = rootPageOf(path);
  return root ? guards[root] : acceptPage;
};

export const router = new Router()
  .on(/family\/wiki\/page\/(.*)/, guardArticle)
  .on(/.*/, (page, context) => findGuard(page.path)(page, context));
