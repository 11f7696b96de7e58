import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fromBase64, toBase64 } from '#messages/base64.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile, type ProfileAction } from '#messages/generated/apipb/profile.ts';
import { ConsumeActionReq } from '#messages/generated/kavuni/v2/api.ts';
import type { Init } from '#messages/message.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();

type Services = Record<string, (...args: never[]) => unknown>;

const tokenOf = (sub: string, secondsLeft: number) => {
  const claims = { sub, email: `${sub}@example.com`, exp: Date.now() / 1000 + secondsLeft };
  return `.${btoa(JSON.stringify(claims))}.`;
};

async function loadApp(services: Services = {}) {
  vi.resetModules();
  for (const name of ['SaveLocalSettings', 'KavuniAccountRemoved', 'KavuniTokenUpdated'])
    DeviceEventEmitter.removeAllListeners(name);
  const deviceCalls = mockDevice({
    services: { 'accounts.refreshToken': () => ({}), ...services },
  });
  const { store } = await import('#app/store/index.ts');
  const { Session } = await import('#sdk/session/index.ts');
  return { deviceCalls, store, Session };
}

const eventsOf = (deviceCalls: { what: string; detail?: unknown }[]) =>
  deviceCalls.flatMap(({ what, detail }) => (what === 'event' ? [(detail as [string])[0]] : []));

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('refreshes only the tokens of the current session, from 20 minutes before they expire', async () => {
  const { store, Session } = await loadApp();
  const { keepSessionFresh } = await import('./sessionKeeper.ts');
  const signIn = (minutesLeft: number) => {
    const session = new Session(tokenOf('p1', minutesLeft * 60), 'bearer', 'r');
    const refresh = vi.spyOn(session, 'safeRefresh').mockResolvedValue();
    store.dispatch({ type: 'ConfigSessionSet', session });
    return refresh;
  };
  keepSessionFresh();
  const firstRefresh = signIn(21.5);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(firstRefresh).toHaveBeenCalledTimes(0);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(firstRefresh).toHaveBeenCalledTimes(1);
  const secondRefresh = signIn(19);
  expect(secondRefresh).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(120_000);
  expect([firstRefresh, secondRefresh].map((refresh) => refresh.mock.calls.length)).toEqual([1, 3]);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  await vi.advanceTimersByTimeAsync(120_000);
  expect(secondRefresh).toHaveBeenCalledTimes(3);
});

test('holds requests until an expired token is refreshed when the app returns to the foreground', async () => {
  const order: string[] = [];
  const { store, Session } = await loadApp({
    'grpc.unary': () => {
      order.push('call');
      return toBase64(Profile.encode({ id: 'p1' }));
    },
  });
  const { AppState } = await import('react-native');
  const listeners = vi.spyOn(AppState, 'addEventListener');
  const { keepSessionFresh } = await import('./sessionKeeper.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  keepSessionFresh();
  const session = new Session(tokenOf('p1', 3600), 'bearer', 'r');
  vi.spyOn(session, 'safeRefresh').mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    order.push('new token');
  });
  store.dispatch({ type: 'ConfigSessionSet', session });
  await vi.advanceTimersByTimeAsync(0);
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  for (const [, listener] of listeners.mock.calls) listener('active');
  const response = new ApiService().getProfile({ id: 'p1' });
  await vi.advanceTimersByTimeAsync(500);
  await response;
  expect(order).toEqual(['new token', 'call']);
});

const alert = (id: string, priority: number, payload: Record<string, string>) => ({
  id,
  kind: 'startup-alert',
  editions: ['kavuni'],
  priority,
  payload,
});

/** A profile service that removes each action when it is consumed. */
function profileService(actions: Init<ProfileAction>[]) {
  let profile = Profile.create({ id: 'p1', actions });
  const consumed: string[] = [];
  const consume = (_host: string, path: string, body: string) => {
    expect(path).toBe('/kavuni.v2.ApiService/ConsumeAction');
    const { actionId } = ConsumeActionReq.decode(fromBase64(body));
    consumed.push(actionId);
    profile = { ...profile, actions: profile.actions.filter(({ id }) => id !== actionId) };
    return toBase64(Profile.encode(profile));
  };
  return { profile, consumed, services: { 'grpc.unary': consume } as Services };
}

test('shows the startup alerts of a profile one at a time, by priority', async () => {
  const text = { title: 'Hello', subtitle: 'there' };
  const { profile, consumed, services } = profileService([
    alert('low', 1, { ...text, positiveButtonURL: '/boarding' }),
    alert('high', 5, { ...text, negativeButtonText: 'Later', positiveButtonURL: '/wiki' }),
    alert('broken', 3, { title: 'No text' }),
    { ...alert('foreign', 9, text), editions: ['kid'] },
    { ...alert('nobody', 9, text), editions: [] },
  ]);
  const { deviceCalls, store } = await loadApp(services);
  const { Alert } = await import('react-native');
  const showAlert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const press = async (index: number) => {
    showAlert.mock.lastCall?.[2]?.[index]?.onPress?.();
    await vi.advanceTimersByTimeAsync(0);
  };
  const { ProfileActions } = await import('#common/profileActions.ts');
  ProfileActions.checkStartUpActions(profile);
  expect(showAlert.mock.lastCall?.[2]?.map((button) => button.text)).toEqual(['Later', 'OK']);
  expect(consumed).toEqual([]);
  await press(0);
  expect(consumed).toEqual(['high', 'broken']);
  expect(store.getState().navigation.url.path).toBe('/');
  expect(showAlert).toHaveBeenCalledTimes(2);
  await press(0);
  expect(consumed).toEqual(['high', 'broken', 'low']);
  expect(showAlert).toHaveBeenCalledTimes(2);
  expect(store.getState().navigation.url).toMatchObject({ path: '/boarding', fromDeeplink: true });
  expect(store.getState().common.profile?.actions.map(({ id }) => id)).toEqual([
    'foreign',
    'nobody',
  ]);
  expect(eventsOf(deviceCalls)).toContain('profileAction:failure');
});

test.each([
  [
    'consumes a refresh-token action when the refresh succeeds',
    { jwt: tokenOf('p1', 9), tokentype: 'bearer', refresh: 'r2' },
    ['t'],
  ],
  ['keeps a refresh-token action when the refresh fails', {}, []],
])('%s', async (_title, tokens, expected) => {
  const { profile, consumed, services } = profileService([
    { id: 't', kind: 'refresh-token', editions: ['kavuni'] },
  ]);
  const { deviceCalls, store, Session } = await loadApp({
    ...services,
    'accounts.refreshToken': () => tokens,
  });
  const session = new Session(tokenOf('p1', 3600), 'bearer', 'r');
  store.dispatch({ type: 'ConfigSessionSet', session });
  const { ProfileActions } = await import('#common/profileActions.ts');
  ProfileActions.checkStartUpActions(profile);
  await vi.advanceTimersByTimeAsync(0);
  expect(consumed).toEqual(expected);
  expect(eventsOf(deviceCalls).includes('profileAction:failure')).toBe(expected.length === 0);
});

test('responds to native events: updates the tokens, saves game states and signs out', async () => {
  let isOnline = false;
  const child = Child.create({ id: 'c1', parentId: 'p1', active: true });
  const { store, Session } = await loadApp({
    'grpc.unary': () => {
      if (!isOnline) throw new Error('offline');
      return toBase64(Child.encode({ ...child, firstName: 'with its state' }));
    },
    'accounts.getSession': () => {
      throw new Error('no account');
    },
    'accounts.removeAccounts': () => {},
  });
  const { selectChild, updateChildren } = await import('#app/actions.ts');
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  const { registerToEvents } = await import('./nativeEvents.ts');
  registerToEvents();
  registerToEvents();
  const emit = async (name: string, payload: object) => {
    DeviceEventEmitter.emit(name, payload);
    await vi.advanceTimersByTimeAsync(0);
  };
  const session = new Session(tokenOf('p1', 1), 'bearer', 'r');
  store.dispatch({ type: 'ConfigSessionSet', session });
  const jwt = tokenOf('p1', 3600);
  await emit('KavuniTokenUpdated', { jwt, tokentype: 'bearer', refresh: 'r2' });
  expect(store.getState().config.session).toBe(session);
  expect(session).toMatchObject({ accessToken: jwt, refreshToken: 'r2' });

  const hasLoggedSave = () =>
    vi.mocked(console.info).mock.calls.flat().includes('local settings saved');
  await emit('SaveLocalSettings', { game: 'g', data: '{}' });
  expect(hasLoggedSave()).toBe(false);
  isOnline = true;
  // The game has cleared its state
  await emit('SaveLocalSettings', { game: 'g', data: null });
  expect(hasLoggedSave()).toBe(true);
  expect(store.getState().common.children?.[0]?.firstName).toBe('with its state');

  const cloud = { ...store.getState().common.cloud, configs: { 'child-modes': 'lp' } };
  store.dispatch({ type: 'CommonCloudDataUpdate', cloud });
  const { Alert } = await import('react-native');
  vi.spyOn(Alert, 'alert').mockReturnValue();
  store.dispatch({ type: 'AuthChange', group: 'kavuni.com/user', active: true });
  await emit('KavuniAccountRemoved', { email: 'p1@example.com' });
  const { common, config, navigation } = store.getState();
  expect(common).toMatchObject({ cloud, childModes: ['lp'] });
  expect(config.session).toBeUndefined();
  expect(navigation.url.path).toBe('/boarding');
});

test('waits for the native host object before starting', async () => {
  await loadApp({
    'accounts.prepare': () => {},
    'accounts.getSession': () => {
      throw new Error('no account');
    },
  });
  const { start } = await import('./index.ts');
  const host = globalThis.$kavuni;
  globalThis.$kavuni = undefined;
  const onReady = vi.fn();
  start(onReady);
  await vi.advanceTimersByTimeAsync(100);
  globalThis.$kavuni = host;
  expect(onReady).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(16);
  expect(onReady).toHaveBeenCalledOnce();
});

test('after a relaunch in child mode, delays an alert for parents until the sign-in page opens', async () => {
  const { store } = await loadApp({
    'accounts.prepare': () => {},
    'accounts.getSession': () => {
      throw new Error('no account');
    },
  });
  const { Alert } = await import('react-native');
  const pages: string[] = [];
  vi.spyOn(Alert, 'alert').mockImplementation(() => {
    pages.push(store.getState().navigation.url.path);
  });
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { alertParent } = await import('#common/alertParent.ts');
  const { launch } = await import('./index.ts');
  launch(() => {});
  await vi.advanceTimersByTimeAsync(10_000);
  store.dispatch({ type: 'NavigationReset', url: createUrl('/child') });
  alertParent('Not saved');
  launch(() => {});
  await vi.advanceTimersByTimeAsync(10_000);
  expect(pages).toEqual(['/boarding']);
});
