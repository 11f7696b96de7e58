import { beforeEach, expect, test, vi } from 'vitest';
import { fromBase64, toBase64 } from '#messages/base64.ts';
import {
  GameEntryRequest,
  GetChildrenFromProfileResponse,
} from '#messages/generated/apipb/account.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { UpdateChildReq } from '#messages/generated/kavuni/v2/api.ts';
import { ACCOUNT_LEFT, type App } from '#sdk/app.ts';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

const tokens = { access_token: 'h.e30.s', token_type: 'Bearer', refresh_token: 'r' };
const fetchMock = vi.fn<typeof fetch>();

const respondWith = (body: unknown, status = 200) =>
  fetchMock.mockResolvedValue(new Response(JSON.stringify(body), { status }));

async function loadAccounts(device: DeviceOptions = {}) {
  vi.resetModules();
  const calls = mockDevice(device);
  const { connectApp, markAccountLeft } = await import('#sdk/app.ts');
  const { config, staticData } = await import('#sdk/config.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const { AccountApi, signOut } = await import('./index.ts');
  const storage = await import('#sdk/storage/index.ts');
  const dispatch = vi.fn();
  const common = { cloud: staticData() };
  const state: ReturnType<App['store']['getState']> = { common, config: {} };
  connectApp({ store: { getState: () => state, dispatch }, userScope: 'user' });
  const api = new AccountApi(config().clientID, { accounts: 'http://a', issuer: 'http://i' });
  return {
    api,
    state,
    calls,
    dispatch,
    storage,
    markAccountLeft,
    signOut,
    session: new Session('h.e30.s', 'Bearer', 'r'),
  };
}

beforeEach(() => {
  vi.stubGlobal('fetch', fetchMock.mockReset());
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReset().mockReturnValue();
});

test('registers with a URL-encoded form that contains the language and region of the device', async () => {
  const { api } = await loadAccounts({ language: 'tr', country: 'TR' });
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValueOnce(330);
  respondWith(tokens);
  await api.register({ email: 'a+b@c.d', password: 'p&=% ş', firstName: 'A', lastName: 'B' });
  const [url, { body, headers } = {}] = fetchMock.mock.calls[0] ?? [];
  expect(url).toBe('http://a/register');
  expect(headers).toEqual({
    'Content-Type': 'application/x-www-form-urlencoded; charset=utf-8',
  });
  expect(body).toBe(
    'username=a%2Bb%40c.d&password=p%26%3D%25%20%C5%9F&first_name=A&last_name=B&country=TR' +
      '&connector=local&locale=tr-TR&language=tr&timezone=-6&client_id=wkrtbuvexqa81d7756ja%40kavuni',
  );
});

test.each([
  ['an error despite status 200', { error: "don't match" }, 200, "don't match"],
  ['an error and tokens', { ...tokens, error: 'closed' }, 401, 'closed'],
  ['status 503 without an error', {}, 503, /without a reason/],
])('throws when the accounts service responds with %s', async (_case, body, status, reason) => {
  const { api, session } = await loadAccounts();
  for (const call of [
    () => api.login('a', 'b'),
    () => api.me(session),
    () => api.changePassword(session, 'a', 'b'),
    () => api.resetPassword('a'),
  ]) {
    respondWith(body, status);
    const error: unknown = await call().catch((thrown) => thrown);
    expect(String(error)).toMatch(reason);
  }
});

test('throws when a password change is refused, without trying to sign in with the new password', async () => {
  const { api, session } = await loadAccounts();
  respondWith({ error: "don't match" }, 401);
  await expect(api.changePassword(session, 'typo', 'b')).rejects.toBe("don't match");
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('throws when a login gets no response or one without tokens, and never logs tokens', async () => {
  const { api } = await loadAccounts();
  respondWith({});
  await expect(api.login('a', 'b')).rejects.toThrow('gave no token');
  fetchMock.mockResolvedValue(new Response('<secret>'));
  await expect(api.login('a', 'b')).rejects.toThrow('not valid JSON');
  fetchMock.mockRejectedValue(new TypeError('fetch failed'));
  await expect(api.login('a', 'b')).rejects.toThrow('Network request failed');
  respondWith({ ...tokens, access_token: 'secret', refresh_token: 'secret' });
  await api.socialLoginWithConsent('google', 'secret', 'yes');
  const logged = [console.error, console.info, console.log, console.warn].flatMap(
    (log) => vi.mocked(log).mock.calls,
  );
  expect(JSON.stringify(logged)).not.toContain('secret');
});

test('returns the suggested action when an identity belongs to another account', async () => {
  const { api, session } = await loadAccounts();
  respondWith({ error: 'taken', action: 'switch-account' }, 409);
  expect(await api.addIdentity('google', 't', session)).toEqual({ action: 'switch-account' });
  respondWith({ error: 'taken' }, 409);
  await expect(api.addIdentity('google', 't', session)).rejects.toBe('taken');
});

test.each(['sign-out', 'switch'])(
  'ignores responses that arrive after the account was left by %s',
  async (change) => {
    const child = Child.create({ id: 'late', parentId: 'old', active: true });
    const responses: Record<string, Uint8Array> = {
      GetProfile: Profile.encode(Profile.create({ id: 'old' })),
      GetChildren: GetChildrenFromProfileResponse.encode({ children: [child] }),
      UpdateChild: Child.encode(child),
    };
    const { api, state, dispatch, markAccountLeft, storage } = await loadAccounts({
      services: {
        'grpc.unary': (_host: string, path: string) =>
          toBase64(responses[path.split('/').at(-1) ?? ''] ?? new Uint8Array()),
      },
    });
    state.config.session = { profileID: 'old' };
    storage.cacheChildren([Child.create({ id: 'own' })]);
    storage.setItem('app-child-id', 'own');
    const requests = Promise.allSettled([
      api.profile('old', false),
      api.children('old'),
      api.updateChild(child, ['active']),
    ]);
    if (change === 'switch') state.config.session = { profileID: 'new' };
    // The profile id stays the same, as if the family had already signed in again.
    else markAccountLeft();
    expect((await requests).map(({ status }) => status)).toEqual([
      'rejected',
      'rejected',
      'rejected',
    ]);
    expect(dispatch).not.toHaveBeenCalled();
    expect(storage.cachedProfile()?.id).not.toBe('old');
    expect(storage.cachedChildren()?.map(({ id }) => id)).toEqual(['own']);
    expect(storage.getItem('app-child-id')).toBe('own');
  },
);

test('requests a profile again after an error, then reads it from the cache', async () => {
  const profile = Profile.create({ id: 'p1', firstName: 'Ayşe' });
  const unary = vi.fn(async () => toBase64(Profile.encode(profile)));
  unary.mockRejectedValueOnce(new Error('unavailable'));
  const { api, calls, dispatch } = await loadAccounts({ services: { 'grpc.unary': unary } });
  expect(await api.profile('p1')).toEqual(profile);
  expect(unary).toHaveBeenCalledTimes(2);
  expect(calls).toContainEqual(
    expect.objectContaining({
      detail: ['app:error', expect.objectContaining({ where: 'account-get-api' })],
    }),
  );
  expect(dispatch).toHaveBeenCalledExactlyOnceWith({ type: 'CommonProfileUpdate', profile });
  expect(await api.profile('p1')).toEqual(profile);
  expect(unary).toHaveBeenCalledTimes(2);
  await api.profile('p1', false);
  expect(unary).toHaveBeenCalledTimes(3);
});

test('throws ACCOUNT_LEFT instead of an error that belongs to the previous account', async () => {
  const app = await loadAccounts({
    services: {
      'grpc.unary': () => {
        app.state.config.session = { profileID: 'next' };
        throw new Error('expired');
      },
    },
  });
  await expect(app.api.updateProfile({ id: 'p1' }, [])).rejects.toThrow(ACCOUNT_LEFT);
});

test('requests the child instead of sending an update without paths', async () => {
  const unary = vi.fn((_host: string, _path: string) => toBase64(Child.encode({ id: 'c1' })));
  const { api } = await loadAccounts({ services: { 'grpc.unary': unary } });
  await api.updateChild({ id: 'c1' }, []);
  expect(unary.mock.calls.map(([, path]) => path)).toEqual(['/kavuni.v2.ApiService/GetChild']);
});

test.each([
  ['waits 20 seconds for a child with large drawings', 5_000_000, 20_000, true],
  ['waits only 15 seconds for a child with little game data', 100, 15_001, false],
])('%s', async (_case, size, delay, succeeds) => {
  vi.useFakeTimers();
  const games = [{ id: 'draw', localSettings: new Uint8Array(size) }];
  const child = Child.create({ id: 'c1', games });
  const childResponse = toBase64(Child.encode(child));
  const childrenResponse = toBase64(GetChildrenFromProfileResponse.encode({ children: [child] }));
  const { api, state } = await loadAccounts({
    services: {
      'grpc.unary': (_host: string, path: string) =>
        new Promise((resolve) =>
          setTimeout(resolve, delay, path.endsWith('GetChild') ? childResponse : childrenResponse),
        ),
    },
  });
  state.common.children = [child];
  const calls = Promise.allSettled([api.child('c1', undefined, false), api.children('p1')]);
  await vi.advanceTimersByTimeAsync(delay);
  vi.useRealTimers();
  const haveSucceeded = (await calls).map(({ status }) => status === 'fulfilled');
  expect(haveSucceeded).toEqual([succeeds, succeeds]);
});

test("leaves a child's drawings out of the request that changes its name", async () => {
  const unary = vi.fn((_host: string, _path: string, _message: string) =>
    toBase64(Child.encode({ id: 'c1' })),
  );
  const { api } = await loadAccounts({ services: { 'grpc.unary': unary } });
  const games = [{ id: 'draw', localSettings: new Uint8Array(10_000) }];
  await api.updateChild({ id: 'c1', firstName: 'Ada', games }, ['first_name']);
  const [, , message = ''] = unary.mock.calls[0] ?? [];
  const { child } = UpdateChildReq.decode(fromBase64(message));
  expect(child).toEqual(Child.create({ id: 'c1', firstName: 'Ada', parentId: child?.parentId }));
});

test('requests children with large drawings one after another, so that none times out', async () => {
  vi.useFakeTimers();
  const games = [{ id: 'draw', localSettings: new Uint8Array(5_000_000) }];
  const children = ['c1', 'c2', 'c3'].map((id) => Child.create({ id, games }));
  let runningCalls = 0;
  const { api, state } = await loadAccounts({
    services: {
      'grpc.unary': async () => {
        runningCalls += 1;
        await new Promise((resolve) => setTimeout(resolve, runningCalls * 20_000));
        runningCalls -= 1;
        return toBase64(Child.encode(children[0]));
      },
    },
  });
  state.common.children = children;
  const requests = Promise.all(children.map(({ id }) => api.child(id, undefined, false)));
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect(await requests).toHaveLength(3);
});

test('returns undefined for a parent without children, and keeps the cached children', async () => {
  const { api, storage } = await loadAccounts({ services: { 'grpc.unary': () => '' } });
  storage.cacheChildren([Child.create({ id: 'c1' })]);
  expect(await api.child(undefined, 'p1')).toBeUndefined();
  expect(storage.cachedChildren()).toHaveLength(1);
});

test.each([
  ['b', true, 'ACTIVATE'],
  ['c', true, undefined],
  ['a', false, 'DEACTIVATE'],
  // The type of game "c" is ADD: its value 0 is left out of JSON.
])('activateGame(%s, %s) sends the request type %s', async (gameId, isActive, type) => {
  const child = Child.create({ id: 'c1', games: [{ id: 'a' }, { id: 'b' }] });
  const unary = vi.fn((_address, _path, _message: string) => toBase64(Child.encode(child)));
  const { api } = await loadAccounts({ services: { 'grpc.unary': unary } });
  await api.activateGame(child, gameId, isActive);
  const sentRequest = GameEntryRequest.decode(fromBase64(unary.mock.calls[0]?.[2] ?? ''));
  expect(GameEntryRequest.toJSON(sentRequest)).toEqual({
    childId: 'c1',
    gameId,
    index: 2,
    ...(type && { type }),
  });
});

test('removes the user scope from the store before the account is removed from the phone', async () => {
  const { signOut, dispatch } = await loadAccounts({
    platform: 'ios',
    services: {
      'accounts.removeAccounts': () => {
        expect(dispatch).toHaveBeenCalledWith({ type: 'AuthChange', group: 'user', active: false });
      },
    },
  });
  await expect(signOut()).resolves.toBe(true);
  expect.assertions(2);
});

test('fills a template by name or by position', async () => {
  const { expand } = await import('./requests.ts');
  const path = 'v1/courses/{courseId}/aliases/{alias}';
  expect(expand(path, { courseId: 'c1', alias: 'a' })).toBe('v1/courses/c1/aliases/a');
  expect(expand(path, { courseId: null })).toBe('v1/courses//aliases/');
  expect(expand('{{id}}/{0}/{1}', 'x', 2)).toBe('{id}/x/2');
});
