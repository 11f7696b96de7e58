import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Pretend, pretend } from '../../../shell/testing/device.ts';

async function load(device: Pretend = {}, launchLink: string | null = null, early?: string) {
  vi.resetModules();
  const asked = pretend(device);
  const { Linking } = await import('react-native');
  const { receiveLink } = await import('../../../shell/page/linking.ts');
  vi.spyOn(Linking, 'getInitialURL').mockResolvedValue(launchLink);
  const { store } = await import('#app/store/index.ts');
  const { openLinks } = await import('./appLinks.ts');
  if (early) receiveLink(early);
  openLinks(store);
  return { asked, store, openLinks, receiveLink };
}

const logged = () =>
  (['info', 'log', 'warn'] as const).flatMap((level) => vi.mocked(console[level]).mock.calls);

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReset().mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const LINK = 'kavunifamily://app.kavuni.com/boarding?a=1';
const wrap = (target: string) => `https://go.kavuni.com/x?adj_t=1&adj_deep_link=${target}`;

test.each([
  ['a plain link', 'kavuni', LINK, LINK],
  ['a wrapped one', 'kavuni', wrap(encodeURIComponent(LINK.replace('family', 'app'))), LINK],
  ['a malformed one', 'kavuni', wrap('kavuniapp%3A%2F%2F%zz'), undefined],
  ['one to no page', 'kavuni', 'kavunifamily://app/nowhere', undefined],
  ['a script', 'kavuni', wrap('javascript:alert(1)'), undefined],
  ['one to the family pages', 'school', 'kavunifamily://app/family/catalog', undefined],
  ['an article', 'school', 'https://kavuni.com/en/post', undefined],
  ['a plain link', 'school', LINK, LINK],
  ['tracking', 'kavuni', LINK.replace('a=1', 'adjust_t=1'), LINK.replace('?a=1', '')],
  ['tracking of a partner', 'corvanta', LINK.replace('a=1', 'adjust_t=1'), undefined],
])('%s in the %s edition', async (_case, edition, link, opened) => {
  const { receiveLink, store } = await load({ info: { edition } });
  const before = store.getState().navigation.url;
  receiveLink(link);
  const { url } = store.getState().navigation;
  if (opened) expect(url).toMatchObject({ original: opened, ref: 'applink', fromDeeplink: true });
  else if (edition === 'corvanta') expect(url.original).toBe(link);
  else expect(url).toBe(before);
});

test.each([
  ['kavuni', 'kavunifamily://fastlogin'],
  ['kid', 'com.kavuni.kid://applesignin'],
] as const)(
  'a sign-in callback opens nothing in %s, and its secrets stay out of logs and analytics',
  async (edition, address) => {
    const link = `${address}?code=secret#secret`;
    const { asked, receiveLink, store } = await load({ edition }, link);
    const before = store.getState();
    await vi.advanceTimersByTimeAsync(1000);
    receiveLink(link);
    expect(store.getState()).toBe(before);
    expect(asked).toContainEqual(
      expect.objectContaining({ detail: ['applink:start', { url: address }] }),
    );
    expect(JSON.stringify([logged(), asked])).not.toContain('secret');
    expect(logged()).toContainEqual(expect.arrayContaining([expect.stringContaining('ignore it')]));
  },
);

test('the link that launched the app is opened a second later', async () => {
  const { store } = await load({}, LINK);
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.getState().navigation.url.path).toBe('/boarding');
});

test('a link that comes while the app starts is opened, and stays before the older launch link', async () => {
  const { store } = await load({}, LINK, LINK.replace('boarding', 'wiki'));
  expect(store.getState().navigation.url.path).toBe('/wiki');
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.getState().navigation.url.path).toBe('/wiki');
});

test('a start after a sign-out repeats no link, and a new window follows its own', async () => {
  const { openLinks, receiveLink, store } = await load({}, LINK);
  const { launchAnew } = await import('../launch.ts');
  const { changePage } = await import('./pages.ts');
  const { Linking } = await import('react-native');
  const path = () => store.getState().navigation.url.path;
  const begin = (link: string) => {
    vi.mocked(Linking.getInitialURL).mockResolvedValue(link);
    launchAnew();
    store.dispatch(changePage('initial', 'test'));
  };
  const start = async () => {
    openLinks(store);
    await vi.advanceTimersByTimeAsync(1000);
  };
  await start();
  expect(path()).toBe('/boarding');
  store.dispatch(changePage('initial', 'test'));
  await start();
  expect(path()).toBe('/');

  begin(LINK);
  await start();
  expect(path()).toBe('/boarding');

  // A short link, which the phone has found out before there is a first page
  begin('kavunifamily://open');
  receiveLink(LINK.replace('boarding', 'wiki'));
  expect(path()).toBe('/');
  await start();
  expect(path()).toBe('/wiki');
  DeviceEventEmitter.emit('KavuniDynamicUrlReceived', { url: LINK });
  expect(path()).toBe('/boarding');
});
