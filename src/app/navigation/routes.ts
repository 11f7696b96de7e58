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

/** Keeps the requested page for after the question that stands before it. */
const toContinue = (requested: AppUrl, { activeUrl }: RouteContext) => ({
  _redirect: encode(requested.url),
  _ref: activeUrl.path,
  _isDeepLink: requested.fromDeeplink ? '1' : '0',
});

/** The current page with the parental gate over it, which then leads to the requested one. */
const parentalGate = (requested: AppUrl, context: RouteContext): string =>
  url(context.activeUrl.path, {
    ...context.activeUrl.query,
    parental_gate: '1',
    ...toContinue(requested, context),
  });

/** A child could answer in its parents' place. */
const isWithChild = ({ activeUrl, parentPermission }: RouteContext) =>
  !parentPermission && isChildsPage(activeUrl);

/** What the partner's parents have to answer before the requested page, if anything. */
function consentBefore(requested: AppUrl, context: RouteContext): string | undefined {
  const { profile } = store.getState().common;
  const { path } = context.activeUrl;
  // Who has come so far was asked on the way, and is asked again at the next start.
  if (/^\/(child|family)/.test(path) || !lacksDisclosure(profile)) return undefined;
  const isPreparing = !profile || path.startsWith('/preflight');
  if (!isPreparing && !isWithChild(context))
    return url('/aydinlatma', toContinue(requested, context));
  // The account is still loading, and then asks by itself: the gate keeps the page until then.
  return context.parentPermission ? PREFLIGHT : parentalGate(requested, context);
}

function leaveFullScreen({ activeUrl }: RouteContext): void {
  if (!activeUrl.path.startsWith('/family')) modules.KavuniUtils.offFullScreen();
}

const signedIn: RouteHandler = (page, { isLoggedIn }) => (isLoggedIn ? page : BOARDING);

/** The set-up of the account gives it a child, which the account's pages are about. */
const lacksChild = ({ isLoggedIn }: RouteContext) => isLoggedIn && !store.getState().common.child;

/** Here the child has the device, or may get it. */
function endParentsRights({ parentPermission }: RouteContext): void {
  if (parentPermission)
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: false });
}

const crossroads: RouteHandler = (page, context) => {
  if (lacksChild(context)) return PREFLIGHT;
  // A change of language leads here from the parents' pages.
  endParentsRights(context);
  return signedIn(page, context);
};

const grownUps: RouteHandler = (page, context) => {
  if (!context.isLoggedIn) return BOARDING;
  const consent = consentBefore(page, context);
  if (consent) return consent;
  if (!context.parentPermission && !context.isInTutorial) return parentalGate(page, context);
  if (lacksChild(context)) return PREFLIGHT;
  leaveFullScreen(context);
  return page;
};

const article: RouteHandler = (page, context) => {
  leaveFullScreen(context);
  const slug = page.arguments[0]?.split('/').at(-1) ?? '';
  const isParent = context.isLoggedIn && context.parentPermission;
  if (!isParent || !hasBlogTab() || lacksDisclosure(store.getState().common.profile))
    return url('/wiki', { page: slug });
  return { ...page, query: { ...page.query, page: slug } };
};

const CHILD_PAGES = ['home', 'category', 'scene', 'avatars', 'lp'];

const child: RouteHandler = (page, context) => {
  const { activeUrl, isLoggedIn, parentPermission } = context;
  if (!isLoggedIn) return BOARDING;
  if (lacksChild(context)) return PREFLIGHT;
  const consent = consentBefore(page, context);
  if (consent) return consent;
  const { game_settings = '', ...query } = page.query;
  if (!CHILD_PAGES.includes(query.page ?? 'home')) query.page = 'home';
  const hasSettings = Object.hasOwn(store.getState().games.listKv, game_settings);
  if (hasSettings && !parentPermission) return parentalGate(page, context);
  // The settings of a game are the parent's; on any other page the child has the device.
  if (!hasSettings) endParentsRights(context);
  if (!activeUrl.path.startsWith('/child')) modules.KavuniUtils.onFullScreen();
  return { ...page, query: hasSettings ? { ...query, game_settings } : query };
};

const boards: RouteHandler = (page, context) => {
  endParentsRights(context);
  return page;
};

/** These follow a sign-in by themselves; to a child who is playing only a grown-up opens them. */
const setUp: RouteHandler = (page, context) => {
  if (lacksChild(context)) return PREFLIGHT;
  const { activeUrl, isLoggedIn, parentPermission } = context;
  // A gate for another page may lie over the one that is open.
  const isOpen = activeUrl.path === page.path;
  const comesOverPlay = !isOpen && (page.fromDeeplink || isChildsPage(activeUrl));
  return isLoggedIn && !parentPermission && comesOverPlay ? parentalGate(page, context) : page;
};

/** Until it is answered, all ways lead here. */
const disclosure: RouteHandler = (page, context) =>
  lacksDisclosure(store.getState().common.profile) && !isWithChild(context)
    ? page
    : setUp(page, context);

/** Only who has lost the account comes here by the app itself. */
const boarding: RouteHandler = (page, { isLoggedIn }) =>
  isLoggedIn && page.fromDeeplink ? PREFLIGHT : page;

const anybody: RouteHandler = (page) => page;

const guards: Record<RootPage, RouteHandler> = {
  '/family': grownUps,
  '/school': grownUps,
  '/mlConsent': setUp,
  '/aydinlatma': disclosure,
  '/child': child,
  '/appselect': crossroads,
  '/wiki': anybody,
  '/boarding': boarding,
  '/preflight': signedIn,
  '/lp_prepare': anybody,
  '/developmentalTest': setUp,
  '/aac': boards,
};

/** The page that will be shown, whatever else stands in the path, is the one that is guarded. */
const guardOf = (path: string): RouteHandler => {
  const root = rootPageOf(path);
  return root ? guards[root] : anybody;
};

export const router = new Router()
  .on(/family\/wiki\/page\/(.*)/, article)
  .on(/.*/, (page, context) => guardOf(page.path)(page, context));
