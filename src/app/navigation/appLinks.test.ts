import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

async function startApp(
  device: DeviceOptions = {},
  launchLink: string | null = null,
  earlyLink?: string,
) {
  vi.resetModules();
  const deviceCalls = mockDevice(device);
  const { Linking } = await import('react-native');
  const { receiveLink } = await import('../../../shell/page/linking.ts');
  vi.spyOn(Linking, 'getInitialURL').mockResolvedValue(launchLink);
  const { store } = await import('#app/store/index.ts');
  const { startLinkHandling } = await import('./appLinks.ts');
  if (earlyLink) receiveLink(earlyLink);
  startLinkHandling(store);
  return { deviceCalls, store, startLinkHandling, receiveLink };
}

const getLogLines = () =>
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
const wrapLink = (target: string) => `https://go.kavuni.com/x?adj_t=1&adj_deep_link=${target}`;

test.each([
  ['opens an app link', 'kavuni', LINK, LINK],
  [
    'opens a wrapped link',
    'kavuni',
    wrapLink(encodeURIComponent(LINK.replace('family', 'app'))),
    LINK,
  ],
  ['ignores a malformed link', 'kavuni', wrapLink('kavuniapp%3A%2F%2F%zz'), undefined],
  ['ignores a link to an unknown page', 'kavuni', 'kavunifamily://app/nowhere', undefined],
  ['ignores a script', 'kavuni', wrapLink('javascript:alert(1)'), undefined],
  ['ignores a link to the family pages', 'school', 'kavunifamily://app/family/catalog', undefined],
  ['ignores a link to an article', 'school', 'https://kavuni.com/en/post', undefined],
  ['opens an app link', 'school', LINK, LINK],
  [
    'removes tracking parameters',
    'kavuni',
    LINK.replace('a=1', 'adjust_t=1'),
    LINK.replace('?a=1', ''),
  ],
  ['keeps tracking parameters', 'corvanta', LINK.replace('a=1', 'adjust_t=1'), undefined],
] as const)('%s in the %s edition', async (_case, edition, link, expected) => {
  const { receiveLink, store } = await startApp({ info: { edition } });
  const previousUrl = store.getState().navigation.url;
  receiveLink(link);
  const { url } = store.getState().navigation;
  if (expected)
    expect(url).toMatchObject({ original: expected, ref: 'applink', fromDeeplink: true });
  else if (edition === 'corvanta') expect(url.original).toBe(link);
  else expect(url).toBe(previousUrl);
});

test.each([
  ['kavuni', 'kavunifamily://fastlogin'],
  ['kid', 'com.kavuni.kid://applesignin'],
] as const)(
  'ignores a sign-in callback in the %s edition and keeps its secrets out of logs and analytics',
  async (edition, callback) => {
    const link = `${callback}?code=secret#secret`;
    const { deviceCalls, receiveLink, store } = await startApp({ edition }, link);
    const previousState = store.getState();
    await vi.advanceTimersByTimeAsync(1000);
    receiveLink(link);
    expect(store.getState()).toBe(previousState);
    expect(deviceCalls).toContainEqual(
      expect.objectContaining({ detail: ['applink:start', { url: callback }] }),
    );
    expect(JSON.stringify([getLogLines(), deviceCalls])).not.toContain('secret');
    expect(getLogLines()).toContainEqual(
      expect.arrayContaining([expect.stringContaining('ignore it')]),
    );
  },
);

const SIGN_IN_LINK = 'kavuniapp://fastlogin?code=secret';
const ENCODED_SIGN_IN_LINK = encodeURIComponent(SIGN_IN_LINK);

test.each([
  ['an encoded sign-in link', wrapLink(ENCODED_SIGN_IN_LINK)],
  [
    'a sign-in link with encoded dots',
    wrapLink(
      encodeURIComponent('com.kavuni.familyapp://google/link?code=secret').replaceAll('.', '%2E'),
    ),
  ],
  ['a malformed sign-in link', wrapLink(`${ENCODED_SIGN_IN_LINK}%zz`)],
  ['a sign-in link that is not encoded', wrapLink(SIGN_IN_LINK)],
  ['a sign-in link before another URL', wrapLink(`${ENCODED_SIGN_IN_LINK}&next=https://a.b/?c`)],
  ['another attribution link', wrapLink(encodeURIComponent(wrapLink(ENCODED_SIGN_IN_LINK)))],
  ['the path of a sign-in link', 'https://go.kavuni.com/fastlogin?code=secret'],
])(
  'keeps the sign-in code out of logs and analytics when an attribution link contains %s',
  async (_case, link) => {
    const { deviceCalls, receiveLink } = await startApp({}, link);
    await vi.advanceTimersByTimeAsync(1000);
    receiveLink(link);
    expect(JSON.stringify([getLogLines(), deviceCalls])).not.toContain('secret');
  },
);

test('opens the launch link within one second of the start', async () => {
  const { store } = await startApp({}, LINK);
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.getState().navigation.url.path).toBe('/boarding');
});

test('opens a link received during the start instead of the older launch link', async () => {
  const { store } = await startApp({}, LINK, LINK.replace('boarding', 'wiki'));
  expect(store.getState().navigation.url.path).toBe('/wiki');
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.getState().navigation.url.path).toBe('/wiki');
});

test('opens the launch link once per launch, and not again after a sign-out', async () => {
  const { startLinkHandling, receiveLink, store } = await startApp({}, LINK);
  const { runLaunchCallbacks } = await import('../launch.ts');
  const { changePage } = await import('./pages.ts');
  const { Linking } = await import('react-native');
  const getPath = () => store.getState().navigation.url.path;
  const relaunch = (link: string) => {
    vi.mocked(Linking.getInitialURL).mockResolvedValue(link);
    runLaunchCallbacks();
    store.dispatch(changePage('initial', 'test'));
  };
  const start = async () => {
    startLinkHandling(store);
    await vi.advanceTimersByTimeAsync(1000);
  };
  await start();
  expect(getPath()).toBe('/boarding');
  store.dispatch(changePage('initial', 'test'));
  await start();
  expect(getPath()).toBe('/');

  relaunch(LINK);
  await start();
  expect(getPath()).toBe('/boarding');

  // The app is launched by a short link. The phone sends the full link before the first page opens.
  relaunch('kavunifamily://open');
  receiveLink(LINK.replace('boarding', 'wiki'));
  expect(getPath()).toBe('/');
  await start();
  expect(getPath()).toBe('/wiki');
  DeviceEventEmitter.emit('KavuniDynamicUrlReceived', { url: LINK });
  expect(getPath()).toBe('/boarding');
});
