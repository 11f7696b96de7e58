import { expect, test, vi } from 'vitest';
import {
  closeGameSettings,
  closeParentalGate,
  keepGateOpen,
  leaveBoards,
  navigationPush,
  navigationReset,
  openGameSettings,
} from '#app/actions.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { passGate } from '#app/gate/actions.ts';
import { type AppState, store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { decode, encode } from '#sdk/session/index.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { createUrl, initialUrl } from './appUrl.ts';
import { ownerOf, ROOT_PAGES, rootPageOf } from './rootPages.ts';
import { Router } from './router.ts';

const getUrl = () => store.getState().navigation.url;

function start({ at = '/appselect', user = true, parent = false, hasChild = true } = {}) {
  store.dispatch({ type: '__RESET__' });
  if (hasChild) store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  store.dispatch({
    type: 'AuthBulkChange',
    auth: { [AUTHORIZATION_USER]: user, [AUTHORIZATION_PARENT]: parent },
  });
  store.dispatch({
    type: 'GamesSetList',
    list: [{ gameId: 'g1' } as AppState['games']['list'][number]],
    games: [],
  });
  store.dispatch({ type: 'NavigationReset', url: createUrl(at) });
}

test('opens the parental gate when a link leads from the developmental test to a page for parents', () => {
  start({ at: '/developmentalTest' });
  store.dispatch(navigationPush('/family/settings', 'applink', false, true));
  expect(getUrl()).toMatchObject({ path: '/developmentalTest', query: { parental_gate: '1' } });
});

test('opens /preflight when a signed-in user follows a link to the sign-in', () => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/boarding?view=login', 'applink', false, true));
  expect(getUrl().path).toBe('/preflight');
});

test('opens an article outside the family pages when they have no blog tab', () => {
  start({ parent: true });
  store.dispatch({ type: 'CommonLanguage', language: 'de' });
  store.dispatch(navigationPush('/family/wiki/page/b', 'test'));
  expect(getUrl()).toMatchObject({ path: '/wiki', query: { page: 'b' } });
});

test.each([
  ['/family/catalog', { user: false }, '/boarding', {}],
  ['/preflight', { user: false }, '/boarding', {}],
  ['/family/catalog', { parent: true }, '/family/catalog', {}],
  ['/school', {}, '/appselect', { parental_gate: '1' }],
  ['/family/wiki/page/a/b', { parent: true }, '/family/wiki/page/a/b', { page: 'b' }],
  ['/family/wiki/page/b', {}, '/wiki', { page: 'b' }],
  ['/developmentalTest', { user: false }, '/developmentalTest', {}],
  ['/wiki/my-first-child', { user: false }, '/wiki/my-first-child', {}],
  ['/child?page=avatars', {}, '/child', { page: 'avatars' }],
  ['/child?page=nowhere', {}, '/child', { page: 'home' }],
  ['/child?page=', {}, '/child', { page: 'home' }],
  ['/child?page=home', { hasChild: false }, '/preflight', {}],
  ['/family/settings', { hasChild: false, parent: true }, '/preflight', {}],
  ['/appselect', { hasChild: false }, '/preflight', {}],
  ['/developmentalTest', { hasChild: false }, '/preflight', {}],
])('navigating to %s with %o opens %s', (target, who, path, query) => {
  start(who);
  store.dispatch(navigationPush(target, 'test'));
  expect(getUrl()).toMatchObject({ path, query, ref: 'test' });
});

test('opens the parental gate over the current page, and then the requested page', () => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/family/catalog', 'test', false, true));
  expect(getUrl().path).toBe('/child');
  expect(Object.keys(getUrl().query)).toEqual([
    'page',
    'parental_gate',
    '_redirect',
    '_ref',
    '_isDeepLink',
  ]);
  expect(store.getState().navigation.history).toHaveLength(1);
  store.dispatch(passGate());
  expect(getUrl()).toMatchObject({ path: '/family/catalog', ref: '/child', fromDeeplink: true });
  expect(store.getState().navigation.history).toEqual([]);
});

test('keeps the parental gate open while the page below it changes', () => {
  start({ at: '/lp_prepare' });
  store.dispatch(navigationPush('/family/catalog', 'test', false, true));
  store.dispatch(navigationReset(keepGateOpen('/developmentalTest?page=report', getUrl()), 'test'));
  expect(getUrl()).toMatchObject({
    path: '/developmentalTest',
    query: { page: 'report', parental_gate: '1' },
  });
  store.dispatch(passGate());
  expect(getUrl().path).toBe('/family/catalog');
});

test.each([
  ['is not valid base64', '%20!'],
  ['names no page', encode('javascript:alert(1)')],
])('only closes the gate when its redirect %s', (_case, redirect) => {
  start({ at: `/child?parental_gate=1&_redirect=${redirect}` });
  store.dispatch(passGate());
  expect(getUrl()).toMatchObject({ path: '/child', query: { parental_gate: '0' } });
});

test.each(['/child', '/appselect'])('revokes the parent permission when %s opens', (path) => {
  start({ at: '/family/catalog', parent: true });
  store.dispatch(navigationPush(path, 'test'));
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
  expect(getUrl().path).toBe(path);
});

test.each([
  ['they are closed', () => closeGameSettings()],
  ['another page opens', () => navigationPush('/child?page=lp', 'test')],
])("grants parent permission for a game's settings until %s", (_how, leave) => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/child?page=home&game_settings=g1', 'applink', false, true));
  expect(getUrl().query).toMatchObject({ parental_gate: '1' });
  expect(getUrl().query.game_settings).toBeUndefined();
  store.dispatch(passGate());
  expect(getUrl().query.game_settings).toBe('g1');
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(true);
  store.dispatch(leave());
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
});

test("asks for the parental gate only once when a link opens a game's settings from another page", () => {
  start();
  store.dispatch(navigationPush('/child?game_settings=g1', 'applink', false, true));
  expect(getUrl()).toMatchObject({ path: '/appselect', query: { parental_gate: '1' } });
  store.dispatch(passGate());
  expect(getUrl()).toMatchObject({ path: '/child', query: { game_settings: 'g1' } });
});

test.each([
  ['/child?game_settings=unknown', '/child'],
  ['/child?parental_gate=1', '/child'],
  [`/child?parental_gate=1&_redirect=${encode('/child?page=lp')}`, '/child'],
  [`/child?parental_gate=1&_redirect=${encode('/aac')}`, '/aac'],
])('leaves no parent permission granted after the link %s', (link, path) => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush(link, 'applink', false, true));
  if (getUrl().query.parental_gate === '1') store.dispatch(passGate());
  expect(getUrl().path).toBe(path);
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
});

test('opens the developmental test directly after a sign-in, but behind the gate when a child may be playing', () => {
  const target = '/developmentalTest';
  start({ at: '/preflight' });
  store.dispatch(navigationPush(target, 'preflight'));
  expect(getUrl().path).toBe(target);
  for (const [at, isLink] of [
    ['/child', true],
    ['/child', false],
    // A child may have the device on this page too.
    ['/appselect', true],
    // A link may have opened this path, which also shows the child's page.
    ['/page/child', false],
  ] as const) {
    start({ at });
    store.dispatch(navigationPush(target, 'test', false, isLink));
    expect(getUrl()).toMatchObject({ path: at, query: { parental_gate: '1' } });
    store.dispatch(passGate());
    expect(getUrl().path).toBe(target);
  }
});

test('for a link with two page names, checks the guard of the page that will be shown', () => {
  const follow = (link: string) => {
    start({ at: '/child?page=home' });
    store.dispatch(navigationPush(link, 'test'));
    return [rootPageOf(getUrl().path), getUrl().query.parental_gate];
  };
  for (const link of ROOT_PAGES.flatMap((first) => ROOT_PAGES.map((second) => first + second)))
    expect([link, ...follow(link)]).toEqual([link, ...follow(rootPageOf(link) ?? '')]);
});

test('opens each page behind the parental gate when the gate is passed', () => {
  const opensGate = (link: string) => {
    start({ at: '/child?page=home' });
    store.dispatch(navigationPush(link, 'applink', false, true));
    return getUrl().query.parental_gate === '1';
  };
  const guardedPages = ROOT_PAGES.filter(opensGate);
  const parentsPages = ROOT_PAGES.filter((link) => ownerOf(link) === 'parents');
  expect(guardedPages).toEqual(expect.arrayContaining(parentsPages));
  for (const link of guardedPages) {
    opensGate(link);
    store.dispatch(passGate());
    expect(getUrl().path).toBe(link);
  }
});

test('does not lengthen the URL each time the parental gate is opened and closed', () => {
  start({ at: '/child?page=home' });
  const lengths = [1, 2, 3].map(() => {
    store.dispatch(openGameSettings('g1'));
    const { length } = getUrl().url;
    store.dispatch(closeParentalGate());
    return length;
  });
  expect(new Set(lengths).size).toBe(1);
  expect(decode(getUrl().query._redirect ?? '')).toMatch(/child\?page=home&game_settings=g1$/);
});

/** What a family may do on any page. */
const actions = {
  ...Object.fromEntries(
    [
      '/aac',
      '/family/catalog',
      '/child?page=home&game_settings=g1',
      '/developmentalTest',
      '/appselect',
      '/child?page=lp',
    ].map((link) => [link, () => store.dispatch(navigationPush(link, 'applink', false, true))]),
  ),
  'close the gate': () => isGated() && store.dispatch(closeParentalGate()),
  'pass the gate': () => isGated() && store.dispatch(passGate()),
  'leave the boards': () => !isGated() && getUrl().path === '/aac' && store.dispatch(leaveBoards()),
};
const isGated = () => getUrl().query.parental_gate === '1';

test('after leaving the boards, shows no parents’ page or gate, whatever was open before', () => {
  const actionNames = Object.keys(actions) as (keyof typeof actions)[];
  const sequences = actionNames.flatMap((a) =>
    actionNames.flatMap((b) => actionNames.map((c) => [a, b, c])),
  );
  const failures: unknown[] = [];
  for (const at of ['/child?page=category&category=a', '/appselect', '/family/settings', '/school'])
    for (const sequence of sequences) {
      start({ at, parent: at === '/family/settings' || at === '/school' });
      for (const step of [
        ...sequence,
        '/aac',
        'close the gate',
        'leave the boards',
      ] as typeof actionNames)
        actions[step]?.();
      const { path, query } = getUrl();
      const isChilds = !/^.(aac|family|school|)$/.test(path) && !query.game_settings;
      if (!isChilds || isGated() || hasAuthorizationOf(AUTHORIZATION_PARENT))
        failures.push([at, ...sequence, getUrl().url]);
    }
  expect(failures).toEqual([]);
});

test('opens child mode after the boards when the previous page is behind the parental gate', () => {
  const gatedPages = ROOT_PAGES.filter((link) => {
    start();
    store.dispatch(navigationPush(link, 'test'));
    return isGated();
  });
  const pathsAfterBoards = gatedPages.map((at) => {
    start({ at, parent: true });
    store.dispatch(navigationPush('/aac', 'test'));
    store.dispatch(leaveBoards());
    return getUrl().path;
  });
  expect(new Set(pathsAfterBoards)).toEqual(new Set(['/child']));
});

test('enters full screen for child mode and leaves it for the parents’ pages', () => {
  const deviceCalls = mockDevice();
  start({ parent: true });
  store.dispatch(navigationPush('/child', 'test'));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: true });
  store.dispatch(navigationPush('/family', 'test'));
  const screens = deviceCalls.flatMap(({ what }) => (what.includes('full screen') ? what : []));
  expect(screens).toEqual(['full screen', 'leave full screen']);
});

test('enters full screen again when the boards return to child mode', () => {
  const deviceCalls = mockDevice();
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/aac', 'test'));
  store.dispatch(leaveBoards());
  expect(deviceCalls.map(({ what }) => what)).toContain('full screen');
});

test('opens no page when handlers redirect in circles', () => {
  const router = new Router().on(/a/, () => '/b').on(/b/, () => '/a');
  expect(router.handle('/a', { auth: [], ref: '', activeUrl: initialUrl })).toBeUndefined();
  // The gate can't open over a parents' page, which is itself behind the gate.
  start({ at: '/family' });
  store.dispatch(navigationReset('/school', 'test'));
  expect(getUrl().path).toBe('/family');
});

test.each([
  [1499, 1],
  [1500, 2],
])('reports a stay of %i ms on a page as %i s', (stay, duration) => {
  const deviceCalls = mockDevice();
  vi.useFakeTimers();
  start({ at: '/' });
  store.dispatch(navigationPush('/boarding', 'test'));
  vi.advanceTimersByTime(stay);
  store.dispatch(navigationPush('/boarding?view=3', 'test'));
  store.dispatch({ type: 'NavigationPop' });
  store.dispatch({ type: 'NavigationPop' });
  vi.useRealTimers();
  const events = deviceCalls.filter(({ what }) => what === 'event').map(({ detail }) => detail);
  expect(events).toEqual([
    ['app:navigation', expect.objectContaining({ duration, from: '/boarding', to: '/' })],
  ]);
});
