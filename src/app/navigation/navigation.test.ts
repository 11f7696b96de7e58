import { expect, test, vi } from 'vitest';
import {
  closeGameSettings,
  closeParentalGate,
  leaveBoards,
  navigationPush,
  navigationReset,
  openGameSettings,
  underGate,
} from '#app/actions.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { passGate } from '#app/gate/actions.ts';
import { type AppState, store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { decode, encode } from '#sdk/session/index.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { createUrl, origin } from './appUrl.ts';
import { ownerOf, ROOT_PAGES, rootPageOf } from './rootPages.ts';
import { Router } from './router.ts';

const page = () => store.getState().navigation.url;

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

test('a link to a page for parents lays the gate over the first test too', () => {
  start({ at: '/developmentalTest' });
  store.dispatch(navigationPush('/family/settings', 'applink', false, true));
  expect(page()).toMatchObject({ path: '/developmentalTest', query: { parental_gate: '1' } });
});

test('a link to the sign-in takes nobody out of their account', () => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/boarding?view=login', 'applink', false, true));
  expect(page().path).toBe('/preflight');
});

test('an article has a page of its own where the family pages have no blog', () => {
  start({ parent: true });
  store.dispatch({ type: 'CommonLanguage', language: 'de' });
  store.dispatch(navigationPush('/family/wiki/page/b', 'test'));
  expect(page()).toMatchObject({ path: '/wiki', query: { page: 'b' } });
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
])('%s for %o is %s', (target, who, path, query) => {
  start(who);
  store.dispatch(navigationPush(target, 'test'));
  expect(page()).toMatchObject({ path, query, ref: 'test' });
});

test('the gate lies over the current page and leads to the requested one', () => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/family/catalog', 'test', false, true));
  expect(page().path).toBe('/child');
  expect(Object.keys(page().query)).toEqual([
    'page',
    'parental_gate',
    '_redirect',
    '_ref',
    '_isDeepLink',
  ]);
  expect(store.getState().navigation.history).toHaveLength(1);
  store.dispatch(passGate());
  expect(page()).toMatchObject({ path: '/family/catalog', ref: '/child', fromDeeplink: true });
  expect(store.getState().navigation.history).toEqual([]);
});

test('a gate stays while the page below it comes up', () => {
  start({ at: '/lp_prepare' });
  store.dispatch(navigationPush('/family/catalog', 'test', false, true));
  store.dispatch(navigationReset(underGate('/developmentalTest?page=report', page()), 'test'));
  expect(page()).toMatchObject({
    path: '/developmentalTest',
    query: { page: 'report', parental_gate: '1' },
  });
  store.dispatch(passGate());
  expect(page().path).toBe('/family/catalog');
});

test.each([
  ['does not decode', '%20!'],
  ['names no page', encode('javascript:alert(1)')],
])('a redirect that %s only closes the gate', (_case, redirect) => {
  start({ at: `/child?parental_gate=1&_redirect=${redirect}` });
  store.dispatch(passGate());
  expect(page()).toMatchObject({ path: '/child', query: { parental_gate: '0' } });
});

test.each(['/child', '/appselect'])(
  "the parent's rights end where the child takes over, or may: %s",
  (path) => {
    start({ at: '/family/catalog', parent: true });
    store.dispatch(navigationPush(path, 'test'));
    expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
    expect(page().path).toBe(path);
  },
);

test.each([
  ['closed', () => closeGameSettings()],
  ['left by another page', () => navigationPush('/child?page=lp', 'test')],
])("a game's settings ask for a grown-up, and end the rights when %s", (_how, leave) => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/child?page=home&game_settings=g1', 'applink', false, true));
  expect(page().query).toMatchObject({ parental_gate: '1' });
  expect(page().query.game_settings).toBeUndefined();
  store.dispatch(passGate());
  expect(page().query.game_settings).toBe('g1');
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(true);
  store.dispatch(leave());
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
});

test('a link to the settings of a game passes the gate once, from any page', () => {
  start();
  store.dispatch(navigationPush('/child?game_settings=g1', 'applink', false, true));
  expect(page()).toMatchObject({ path: '/appselect', query: { parental_gate: '1' } });
  store.dispatch(passGate());
  expect(page()).toMatchObject({ path: '/child', query: { game_settings: 'g1' } });
});

test.each([
  ['/child?game_settings=unknown', '/child'],
  ['/child?parental_gate=1', '/child'],
  [`/child?parental_gate=1&_redirect=${encode('/child?page=lp')}`, '/child'],
  [`/child?parental_gate=1&_redirect=${encode('/aac')}`, '/aac'],
])("the link %s leaves no parent's rights with the child", (link, path) => {
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush(link, 'applink', false, true));
  if (page().query.parental_gate === '1') store.dispatch(passGate());
  expect(page().path).toBe(path);
  expect(hasAuthorizationOf(AUTHORIZATION_PARENT)).toBe(false);
});

test('the first test opens by itself after a sign-in, over play only past the gate', () => {
  const target = '/developmentalTest';
  start({ at: '/preflight' });
  store.dispatch(navigationPush(target, 'preflight'));
  expect(page().path).toBe(target);
  for (const [at, isLink] of [
    ['/child', true],
    ['/child', false],
    // The child may have the device there too.
    ['/appselect', true],
    // A link may write it so.
    ['/page/child', false],
  ] as const) {
    start({ at });
    store.dispatch(navigationPush(target, 'test', false, isLink));
    expect(page()).toMatchObject({ path: at, query: { parental_gate: '1' } });
    store.dispatch(passGate());
    expect(page().path).toBe(target);
  }
});

test('a link that names two pages passes the guard of the one that it shows', () => {
  const follow = (link: string) => {
    start({ at: '/child?page=home' });
    store.dispatch(navigationPush(link, 'test'));
    return [rootPageOf(page().path), page().query.parental_gate];
  };
  for (const link of ROOT_PAGES.flatMap((first) => ROOT_PAGES.map((second) => first + second)))
    expect([link, ...follow(link)]).toEqual([link, ...follow(rootPageOf(link) ?? '')]);
});

test('whoever passes the gate comes to the page behind it, whichever that is', () => {
  const knock = (link: string) => {
    start({ at: '/child?page=home' });
    store.dispatch(navigationPush(link, 'applink', false, true));
    return page().query.parental_gate === '1';
  };
  const guarded = ROOT_PAGES.filter(knock);
  const parents = ROOT_PAGES.filter((link) => ownerOf(link) === 'parents');
  expect(guarded).toEqual(expect.arrayContaining(parents));
  for (const link of guarded) {
    knock(link);
    store.dispatch(passGate());
    expect(page().path).toBe(link);
  }
});

test('a gate that is opened and closed again and again does not grow the address', () => {
  start({ at: '/child?page=home' });
  const lengths = [1, 2, 3].map(() => {
    store.dispatch(openGameSettings('g1'));
    const { length } = page().url;
    store.dispatch(closeParentalGate());
    return length;
  });
  expect(new Set(lengths).size).toBe(1);
  expect(decode(page().query._redirect ?? '')).toMatch(/child\?page=home&game_settings=g1$/);
});

/** What a family can do wherever it is: follow links, answer a gate, leave the boards. */
const steps = {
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
  'leave the boards': () => !isGated() && page().path === '/aac' && store.dispatch(leaveBoards()),
};
const isGated = () => page().query.parental_gate === '1';

test('whatever came before, one touch leaves the boards, and never to what is not the child’s', () => {
  const names = Object.keys(steps) as (keyof typeof steps)[];
  const ways = names.flatMap((a) => names.flatMap((b) => names.map((c) => [a, b, c])));
  const lost: unknown[] = [];
  for (const at of ['/child?page=category&category=a', '/appselect', '/family/settings', '/school'])
    for (const way of ways) {
      start({ at, parent: at === '/family/settings' || at === '/school' });
      for (const step of [...way, '/aac', 'close the gate', 'leave the boards'] as typeof names)
        steps[step]?.();
      const { path, query } = page();
      const isChilds = !/^.(aac|family|school|)$/.test(path) && !query.game_settings;
      if (!isChilds || isGated() || hasAuthorizationOf(AUTHORIZATION_PARENT))
        lost.push([at, ...way, page().url]);
    }
  expect(lost).toEqual([]);
});

test('the boards lead back to no page that asks for a grown-up', () => {
  const asking = ROOT_PAGES.filter((link) => {
    start();
    store.dispatch(navigationPush(link, 'test'));
    return isGated();
  });
  const back = asking.map((at) => {
    start({ at, parent: true });
    store.dispatch(navigationPush('/aac', 'test'));
    store.dispatch(leaveBoards());
    return page().path;
  });
  expect(new Set(back)).toEqual(new Set(['/child']));
});

test('child mode fills the screen, and leaves it to the parents', () => {
  const asked = pretend();
  start({ parent: true });
  store.dispatch(navigationPush('/child', 'test'));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: true });
  store.dispatch(navigationPush('/family', 'test'));
  const screens = asked.flatMap(({ what }) => (what.includes('full screen') ? what : []));
  expect(screens).toEqual(['full screen', 'leave full screen']);
});

test('child mode fills the screen again after the boards', () => {
  const asked = pretend();
  start({ at: '/child?page=home' });
  store.dispatch(navigationPush('/aac', 'test'));
  store.dispatch(leaveBoards());
  expect(asked.map(({ what }) => what)).toContain('full screen');
});

test('handlers that send each other in circles end in nothing', () => {
  const router = new Router().on(/a/, () => '/b').on(/b/, () => '/a');
  expect(router.handle('/a', { auth: [], ref: '', activeUrl: origin })).toBeUndefined();
  // A parent's page that stays open without the parent's rights has the gate nowhere to lie.
  start({ at: '/family' });
  store.dispatch(navigationReset('/school', 'test'));
  expect(page().path).toBe('/family');
});

test.each([
  [1499, 1],
  [1500, 2],
])('a stay of %i ms is told as %i s', (stay, duration) => {
  const asked = pretend();
  vi.useFakeTimers();
  start({ at: '/' });
  store.dispatch(navigationPush('/boarding', 'test'));
  vi.advanceTimersByTime(stay);
  store.dispatch(navigationPush('/boarding?view=3', 'test'));
  store.dispatch({ type: 'NavigationPop' });
  store.dispatch({ type: 'NavigationPop' });
  vi.useRealTimers();
  const events = asked.filter(({ what }) => what === 'event').map(({ detail }) => detail);
  expect(events).toEqual([
    ['app:navigation', expect.objectContaining({ duration, from: '/boarding', to: '/' })],
  ]);
});
