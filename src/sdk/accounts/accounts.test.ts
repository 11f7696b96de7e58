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
import { type Pretend, pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

const tokens = { access_token: 'h.e30.s', token_type: 'Bearer', refresh_token: 'r' };
const request = vi.fn<typeof fetch>();

const answer = (body: unknown, status = 200) =>
  request.mockResolvedValue(new Response(JSON.stringify(body), { status }));

async function load(device: Pretend = {}) {
  vi.resetModules();
  const asked = pretend(device);
  const { connectApp, noteSignOut } = await import('#sdk/app.ts');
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
    asked,
    dispatch,
    storage,
    noteSignOut,
    signOut,
    session: new Session('h.e30.s', 'Bearer', 'r'),
  };
}

beforeEach(() => {
  vi.stubGlobal('fetch', request.mockReset());
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReset().mockReturnValue();
});

test('a form carries every character, and the device as it is', async () => {
  const { api } = await load({ language: 'tr', country: 'TR' });
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValueOnce(330);
  answer(tokens);
  await api.register({ email: 'a+b@c.d', password: 'p&=% ş', firstName: 'A', lastName: 'B' });
  const [address, { body, headers } = {}] = request.mock.calls[0] ?? [];
  expect(address).toBe('http://a/register');
  expect(headers).toEqual({
    'Content-Type': 'application/x-www-form-urlencoded; charset=utf-8',
  });
  expect(body).toBe(
    'username=a%2Bb%40c.d&password=p%26%3D%25%20%C5%9F&first_name=A&last_name=B&country=TR' +
      '&connector=local&locale=tr-TR&language=tr&timezone=-6&client_id=wkrtbuvexqa81d7756ja%40kavuni',
  );
});

test.each([
  ['its reason, whatever the status', { error: "don't match" }, 200, "don't match"],
  ['its reason before tokens', { ...tokens, error: 'closed' }, 401, 'closed'],
  ['no reason', {}, 503, /without a reason/],
])('a refusal with %s fails', async (_case, body, status, reason) => {
  const { api, session } = await load();
  for (const call of [
    () => api.login('a', 'b'),
    () => api.me(session),
    () => api.changePassword(session, 'a', 'b'),
    () => api.resetPassword('a'),
  ]) {
    answer(body, status);
    const error: unknown = await call().catch((thrown) => thrown);
    expect(String(error)).toMatch(reason);
  }
});

test('a refused change of the password is no reason to sign in with the new one', async () => {
  const { api, session } = await load();
  answer({ error: "don't match" }, 401);
  await expect(api.changePassword(session, 'typo', 'b')).rejects.toBe("don't match");
  expect(request).toHaveBeenCalledTimes(1);
});

test('what is no answer fails, and no token is logged', async () => {
  const { api } = await load();
  answer({});
  await expect(api.login('a', 'b')).rejects.toThrow('gave no token');
  request.mockResolvedValue(new Response('<secret>'));
  await expect(api.login('a', 'b')).rejects.toThrow('no JSON');
  request.mockRejectedValue(new TypeError('fetch failed'));
  await expect(api.login('a', 'b')).rejects.toThrow('Network request failed');
  answer({ ...tokens, access_token: 'secret', refresh_token: 'secret' });
  await api.socialLoginWithConsent('google', 'secret', 'yes');
  const logged = [console.error, console.info, console.log, console.warn].flatMap(
    (log) => vi.mocked(log).mock.calls,
  );
  expect(JSON.stringify(logged)).not.toContain('secret');
});

test("another account's identity gives the way out, not a failure", async () => {
  const { api, session } = await load();
  answer({ error: 'taken', action: 'switch-account' }, 409);
  expect(await api.addIdentity('google', 't', session)).toEqual({ action: 'switch-account' });
  answer({ error: 'taken' }, 409);
  await expect(api.addIdentity('google', 't', session)).rejects.toBe('taken');
});

test.each(['sign-out', 'switch'])('after a %s late answers are not kept', async (how) => {
  const child = Child.create({ id: 'late', parentId: 'old', active: true });
  const answers: Record<string, Uint8Array> = {
    GetProfile: Profile.encode(Profile.create({ id: 'old' })),
    GetChildren: GetChildrenFromProfileResponse.encode({ children: [child] }),
    UpdateChild: Child.encode(child),
  };
  const { api, state, dispatch, noteSignOut, storage } = await load({
    services: {
      'grpc.unary': (_host: string, path: string) =>
        toBase64(answers[path.split('/').at(-1) ?? ''] ?? new Uint8Array()),
    },
  });
  state.config.session = { profileID: 'old' };
  storage.cacheChildren([Child.create({ id: 'own' })]);
  storage.setItem('app-child-id', 'own');
  const late = Promise.allSettled([
    api.profile('old', false),
    api.children('old'),
    api.updateChild(child, ['active']),
  ]);
  if (how === 'switch') state.config.session = { profileID: 'new' };
  // Also when the same family has signed in again meanwhile
  else noteSignOut();
  expect((await late).map(({ status }) => status)).toEqual(['rejected', 'rejected', 'rejected']);
  expect(dispatch).not.toHaveBeenCalled();
  expect(storage.cachedProfile()?.id).not.toBe('old');
  expect(storage.cachedChildren()?.map(({ id }) => id)).toEqual(['own']);
  expect(storage.getItem('app-child-id')).toBe('own');
});

test('a profile is asked for once more after a failure, then kept', async () => {
  const profile = Profile.create({ id: 'p1', firstName: 'Ayşe' });
  const unary = vi.fn(async () => toBase64(Profile.encode(profile)));
  unary.mockRejectedValueOnce(new Error('unavailable'));
  const { api, asked, dispatch } = await load({ services: { 'grpc.unary': unary } });
  expect(await api.profile('p1')).toEqual(profile);
  expect(unary).toHaveBeenCalledTimes(2);
  expect(asked).toContainEqual(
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

test('what fails after its account was left is told as no failure of the next one', async () => {
  const app = await load({
    services: {
      'grpc.unary': () => {
        app.state.config.session = { profileID: 'next' };
        throw new Error('expired');
      },
    },
  });
  await expect(app.api.updateProfile({ id: 'p1' }, [])).rejects.toThrow(ACCOUNT_LEFT);
});

test('a change without paths, which a service may take for one of all fields, is not sent', async () => {
  const unary = vi.fn((_host: string, _path: string) => toBase64(Child.encode({ id: 'c1' })));
  const { api } = await load({ services: { 'grpc.unary': unary } });
  await api.updateChild({ id: 'c1' }, []);
  expect(unary.mock.calls.map(([, path]) => path)).toEqual(['/kavuni.v2.ApiService/GetChild']);
});

test.each([
  ['a child with drawings', 5_000_000, 20_000, true],
  ['a child with little in its games', 100, 15_001, false],
])('%s may take its time to arrive', async (_case, size, time, arrives) => {
  vi.useFakeTimers();
  const games = [{ id: 'draw', localSettings: new Uint8Array(size) }];
  const child = Child.create({ id: 'c1', games });
  const one = toBase64(Child.encode(child));
  const all = toBase64(GetChildrenFromProfileResponse.encode({ children: [child] }));
  const { api, state } = await load({
    services: {
      'grpc.unary': (_host: string, path: string) =>
        new Promise((resolve) => setTimeout(resolve, time, path.endsWith('GetChild') ? one : all)),
    },
  });
  state.common.children = [child];
  const calls = Promise.allSettled([api.child('c1', undefined, false), api.children('p1')]);
  await vi.advanceTimersByTimeAsync(time);
  vi.useRealTimers();
  const haveArrived = (await calls).map(({ status }) => status === 'fulfilled');
  expect(haveArrived).toEqual([arrives, arrives]);
});

test('a new name is sent without the drawings of the child', async () => {
  const unary = vi.fn((_host: string, _path: string, _message: string) =>
    toBase64(Child.encode({ id: 'c1' })),
  );
  const { api } = await load({ services: { 'grpc.unary': unary } });
  const games = [{ id: 'draw', localSettings: new Uint8Array(10_000) }];
  await api.updateChild({ id: 'c1', firstName: 'Ada', games }, ['first_name']);
  const [, , message = ''] = unary.mock.calls[0] ?? [];
  const { child } = UpdateChildReq.decode(fromBase64(message));
  expect(child).toEqual(Child.create({ id: 'c1', firstName: 'Ada', parentId: child?.parentId }));
});

test('children with drawings are read one after another: side by side none would arrive in time', async () => {
  vi.useFakeTimers();
  const games = [{ id: 'draw', localSettings: new Uint8Array(5_000_000) }];
  const children = ['c1', 'c2', 'c3'].map((id) => Child.create({ id, games }));
  let underWay = 0;
  const { api, state } = await load({
    services: {
      'grpc.unary': async () => {
        underWay += 1;
        await new Promise((resolve) => setTimeout(resolve, underWay * 20_000));
        underWay -= 1;
        return toBase64(Child.encode(children[0] as Child));
      },
    },
  });
  state.common.children = children;
  const reads = Promise.all(children.map(({ id }) => api.child(id, undefined, false)));
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect(await reads).toHaveLength(3);
});

test('a parent without children gives nothing and leaves the cache alone', async () => {
  const { api, storage } = await load({ services: { 'grpc.unary': () => '' } });
  storage.cacheChildren([Child.create({ id: 'c1' })]);
  expect(await api.child(undefined, 'p1')).toBeUndefined();
  expect(storage.cachedChildren()).toHaveLength(1);
});

test.each([
  ['b', true, 'ACTIVATE'],
  ['c', true, undefined],
  ['a', false, 'DEACTIVATE'],
])('game %s turned on: %s', async (gameId, on, type) => {
  const child = Child.create({ id: 'c1', games: [{ id: 'a' }, { id: 'b' }] });
  const unary = vi.fn((_address, _path, _message: string) => toBase64(Child.encode(child)));
  const { api } = await load({ services: { 'grpc.unary': unary } });
  await api.activateGame(child, gameId, on);
  const sent = GameEntryRequest.decode(fromBase64(unary.mock.calls[0]?.[2] ?? ''));
  expect(GameEntryRequest.toJSON(sent)).toEqual({
    childId: 'c1',
    gameId,
    index: 2,
    ...(type && { type }),
  });
});

test('a sign-out withdraws the scope first and waits for the phone', async () => {
  const { signOut, dispatch } = await load({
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

test('templates are filled by name or by place', async () => {
  const { expand } = await import('./requests.ts');
  const path = 'v1/courses/{courseId}/aliases/{alias}';
  expect(expand(path, { courseId: 'c1', alias: 'a' })).toBe('v1/courses/c1/aliases/a');
  expect(expand(path, { courseId: null })).toBe('v1/courses//aliases/');
  expect(expand('{{id}}/{0}/{1}', 'x', 2)).toBe('{id}/x/2');
});
