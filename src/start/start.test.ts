import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { BatchStreamResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { host } from '#sdk/native/host.ts';
import { idOf } from '../../backend/seed/games.ts';
import { type Restart, withPhone } from '../../shell/testing/phone.ts';

vi.mock('#app/navigation/appLinks.ts', () => ({ openLinks() {} }));

const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const HOUR = 3_600_000;
const held = withPhone();

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let leave = () => {};
afterEach(() => leave());

type Answer = NonNullable<Restart['answer']>;

/** The app as a fresh process: nothing in memory, everything still on the phone. */
async function process({ answer, ...device }: Restart = {}) {
  leave();
  const calls: string[] = [];
  held.restart({
    ...device,
    answer(method, args) {
      if (method.startsWith('grpc.')) calls.push(String(args[1]).slice(1));
      return answer?.(method, args);
    },
  });
  const { store } = await import('#app/store/index.ts');
  const { start } = await import('./index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  return {
    store,
    /** What was asked of the services until the first page. */
    calls,
    async firstPage(): Promise<string> {
      await start(() => {});
      await vi.waitFor(() => expect(store.getState().navigation.url.path).not.toBe('/'));
      return store.getState().navigation.url.path;
    },
  };
}

const told = () => vi.mocked(console.info).mock.calls.flat();

type App = Awaited<ReturnType<typeof process>>;

let parents = 0;

/** Signs a new family in, as the screens for it do. */
async function signUp(app: App, childName?: string): Promise<boolean> {
  const { initAccount } = await import('#account/setUp/account.ts');
  const session = await register(app, childName);
  return initAccount(session, app.store.getState().common.cloud, true);
}

async function register({ store }: App, childName?: string) {
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { setSession } = await import('#app/actions.ts');
  parents += 1;
  const email = `parent${parents}@example.com`;
  const api = newAccountsApi();
  await api.register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' });
  const session = await api.login(email, 'playtime');
  store.dispatch(setSession(session));
  session.save();
  if (childName)
    await api.addChild({ parentId: session.profileID, firstName: childName, active: true });
  return session;
}

async function signOut({ store }: App, pause?: () => Promise<unknown>): Promise<void> {
  const { signOut: forget } = await import('#sdk/accounts/index.ts');
  await forget();
  await pause?.();
  store.dispatch({ type: '__RESET__' });
}

// The first one: later the phone has games.
test.each([
  ['does', true, []],
  ['does not', false, ['first-touch', 'bubbles']],
])(
  'before a sign-in the first games are fetched, once, unless the connection costs: it %s',
  async (_, isExpensive, games) => {
    const download = vi.spyOn(host(), 'game_download').mockImplementation((_address, folder) => {
      host().fs_mkdir(folder);
      host().fs_createText(`${folder}/kavuni.json`, '{}');
    });
    const fetched = async () => {
      const app = await process();
      const { NativeModules } = await import('react-native');
      NativeModules.KavuniNetwork.isConnectionExpensive = async () => isExpensive;
      const { Manager } = await import('#games/manager.ts');
      const fetch = vi.spyOn(Manager.prototype, 'prefetchGames');
      download.mockClear();
      expect(await app.firstPage()).toBe('/boarding');
      await new Promise((resolve) => setImmediate(resolve));
      await held.within(20, Promise.all(fetch.mock.results.map(({ value }) => value)));
      return download.mock.calls.map(([, folder]) => folder.split('/').at(-2));
    };
    expect(await fetched()).toEqual(games.map(idOf));
    expect(await fetched()).toEqual([]);
    download.mockRestore();
  },
);

test('a family signs in, comes back from the cache without a request, and leaves', async () => {
  const first = await process();
  expect(await first.firstPage()).toBe('/boarding');
  expect(await signUp(first, 'Can')).toBe(true);

  held.backend.faults.set('*', { kind: 'drop' });
  const pages = {
    kavuni: '/lp_prepare',
    kid: '/lp_prepare',
    corvanta: '/appselect',
    school: '/school',
  };
  for (const [edition, page] of Object.entries(pages)) {
    const back = await process({ edition } as Restart);
    expect(await back.firstPage(), edition).toBe(page);
    expect(back.calls.filter((call) => !call.startsWith('apipb.Discovery'))).toEqual([]);
    const { common, games } = back.store.getState();
    expect(common.child?.firstName).toBe('Can');
    expect(common.cloud.configs).toHaveProperty('child-modes');
    expect(games._games.length).toBeGreaterThan(10);
    expect(games.catalog?.groups.length).toBeGreaterThan(0);
  }
  held.backend.faults.clear();

  const last = await process();
  await last.firstPage();
  await signOut(last);
  const { changeLogin } = await import('#app/actions.ts');
  const { start } = await import('./index.ts');
  last.store.dispatch(changeLogin(true, 'test'));
  vi.mocked(console.info).mockClear();
  await start(() => {});
  await vi.waitFor(() => expect(told()).toContain('init applink helper'));
  expect(last.store.getState().navigation.url.query.view).toBe('login');
  expect(DeviceEventEmitter.listenerCount('StarsEarned')).toBe(1);
  expect(await (await process()).firstPage()).toBe('/boarding');
});

test('stars won on an iPhone arrive: its module tells of them only when asked', async () => {
  const app = await process({ platform: 'ios' });
  await app.firstPage();
  await signUp(app, 'Can');
  const { emit } = await import('../../shell/modules/events.ts');
  emit('StarsEarned', { stars: 2 });
  expect(app.store.getState().common.child?.totalStarCount).toBe(2);
  await signOut(app);
});

test('what a new family was given to play is there at the next start without a network', async () => {
  const first = await process();
  await first.firstPage();
  await signUp(first);
  const { childCreated } = await import('#account/setUp/account.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const parentId = first.store.getState().common.profileID;
  // Of a phone whose language the app doesn't speak
  const child = { parentId, firstName: 'Can', language: 'pt', active: true };
  childCreated(await newAccountsApi().addChild(child));
  expect(first.store.getState().games.list.length).toBeGreaterThan(10);
  held.backend.faults.set('*', { kind: 'drop' });
  const next = await process();
  await next.firstPage();
  expect(next.store.getState().games.list.length).toBeGreaterThan(10);
  held.backend.faults.clear();
  await signOut(next);
});

test('a family in no test group has the settings that hold for everybody', async () => {
  const app = await process({ answer: streamOf({ done: true }) });
  await app.firstPage();
  await held.within(20, signUp(app));
  const { common, config } = app.store.getState();
  expect(common.cloud.configs).toHaveProperty('child-modes');
  expect(config.data).toEqual(common.cloud.configs);
  await signOut(app);
});

test('a refresh that says nothing of the children brings them new games all the same', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { common, games } = app.store.getState();
  const part = BatchStreamResponse.encode({
    user: common.profile,
    categories: games.categories,
    game: { ...games._games[0], gameId: 'new' },
  });
  const next = await process({ answer: streamOf({ done: true, data: toBase64(part) }) });
  await next.firstPage();
  await vi.waitFor(() => expect(next.store.getState().games.listKv).toHaveProperty('new'), 30_000);
  await signOut(next);
});

test('children with much in their games may take a minute to arrive; what follows may not', async () => {
  const parts: Parameters<typeof BatchStreamResponse.encode>[0][] = [
    { categories: [{ name: 'a' }] },
  ];
  const app = await process({
    answer(method, [, , , , , streamId]) {
      if (method !== 'grpc.stream') return undefined;
      parts.forEach((part, place) => {
        const data = toBase64(BatchStreamResponse.encode(part));
        const frame = { streamId, done: false, data };
        setTimeout(() => DeviceEventEmitter.emit('ServerStreamData', frame), place && 50_000);
      });
      return Promise.resolve();
    },
  });
  await app.firstPage();
  const session = await register(app);
  const user = { id: session.profileID };
  const child = { id: 'c', parentId: user.id, active: true };
  parts.push({ user, children: [child] }, { userConfig: {} });
  const { initAccount } = await import('#account/setUp/account.ts');
  const { cloud } = app.store.getState().common;
  expect(await held.within(70, initAccount(session, cloud, true))).toBe(true);
  await signOut(app);
});

test('a service that leaves the refresh token as it is keeps nobody on an old access token', async () => {
  const app = await process();
  await app.firstPage();
  const session = await register(app);
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { refreshToken } = session;
  const { accessToken } = await newAccountsApi().login(session.email, 'playtime');
  const message = JSON.stringify({ access_token: accessToken });
  held.backend.faults.set('/accounts/refresh', { kind: 'lie', message });
  await session.safeRefresh(app.store.getState().common.cloud.accounts, 'client');
  expect(session).toMatchObject({ accessToken, refreshToken, hasRefreshFailed: false });
  held.backend.faults.clear();
  await session.safeRefresh(app.store.getState().common.cloud.accounts, 'client');
  expect(session.accessToken).not.toBe(accessToken);
  await signOut(app);
});

/** What the parent is asked before a sign-out that loses something, and how that is answered. */
async function answerWith(button: number) {
  const { Alert } = await import('react-native');
  return vi
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _message, buttons) => buttons?.[button]?.onPress?.());
}

test('a sign-out waits for a slow service until it has all that was done offline', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id = '' } = app.store.getState().common.child ?? {};
  const { earnStars, keepGameState } = await import('#games/outbox.ts');
  const { saveResponses } = await import('#developmentalTest/saveResponses.ts');
  const { noAnswers } = await import('#developmentalTest/flowPages.ts');
  const { storage, LearningPathLevelsTable: levels } = await import('#sdk/storage/index.ts');
  const { ApiService, LearningPath } = await import('#sdk/rpc/clients.ts');
  const { faults } = held.backend;
  faults.set('*', { kind: 'drop' });
  for (let i = 0; i < 8; i += 1) earnStars(1);
  keepGameState('g', '{}');
  saveResponses(id, { ...noAnswers, verbal: 'verbal' });
  storage().db.execute(
    `INSERT OR REPLACE INTO ${levels} (child_id, level, game_id, total_stars_earned, num_of_play, revision, completed_at) VALUES ($1, 1, 'g', 3, 1, 9, 1)`,
    [id],
  );

  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { session } = app.store.getState().config;
  const asked = await answerWith(0);
  await signOutAndReset();
  expect(asked).toHaveBeenCalledOnce();
  expect(app.store.getState().config).toMatchObject({ session, isLeaving: false });

  faults.set('*', { kind: 'delay', delay: 300 });
  const { isWaiting, sendBeforeLeaving } = await import('#common/waiting.ts');
  expect(await sendBeforeLeaving()).toBe(true);
  expect(isWaiting()).toBe(false);
  faults.clear();
  expect(await new ApiService().getChild({ childId: id })).toMatchObject({
    level: 2,
    games: [{ id: 'g' }],
    childInfo: { verbal: 'verbal' },
  });
  const { progress } = await new LearningPath().history({ childId: id, edition: 'kavuni' });
  expect(progress.find(({ level }) => level === 1)).toMatchObject({ totalStarsEarned: 3 });
  await signOutAndReset();
  expect(asked).toHaveBeenCalledOnce();
  expect(app.store.getState().config.session).toBeUndefined();
});

test('before a sign-out, a large drawing gets its time on a slow network, but not many; a dead one shows soon', async () => {
  let arrives = true;
  const app = await process({
    answer(_method, [, path]) {
      if (!String(path).endsWith('/UpdateGameEntry')) return undefined;
      return new Promise((resolve) => {
        if (arrives) setTimeout(resolve, 50_000, toBase64(Child.encode({ id: 'c' })));
      });
    },
  });
  await app.firstPage();
  await signUp(app, 'Can');
  const { keepGameState } = await import('#games/outbox.ts');
  const { sendBeforeLeaving } = await import('#common/waiting.ts');
  keepGameState('draw', 'x'.repeat(5_000_000));
  expect(await held.within(55, sendBeforeLeaving())).toBe(true);
  arrives = false;
  keepGameState('draw', '{}');
  expect(await held.within(16, sendBeforeLeaving())).toBe(false);
  arrives = true;
  for (const game of ['draw', 'paint', 'colour']) keepGameState(game, 'x'.repeat(5_000_000));
  expect(await held.within(91, sendBeforeLeaving())).toBe(false);
  // A further try waits for the rest, and sends nothing anew.
  expect(await held.within(61, sendBeforeLeaving())).toBe(true);
  await signOut(app);
});

test('notes that can no longer be read hold up no sign-out', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id } = app.store.getState().common.child ?? {};
  const { profileID } = app.store.getState().common;
  const { setItem } = await import('#sdk/storage/index.ts');
  for (const name of ['unsent-play', 'heard-plays']) setItem(`${name}:${id}`, '{"stars":');
  setItem(`refused-emails:${profileID}`, '["report');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const asked = await answerWith(0);
  await signOutAndReset();
  expect(asked).not.toHaveBeenCalled();
  expect(app.store.getState().config.session).toBeUndefined();
});

test('stars whose report stays silent are not sent a second time while it may be carried out', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id } = app.store.getState().common.child ?? {};
  const { earnStars } = await import('#games/outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const reports = vi.spyOn(ApiService.prototype, 'updateProgress');
  const asked = await answerWith(0);
  const sent = held.silence('/UpdateProgress');
  earnStars(3);
  const carryOut = await sent;
  for (const _ of [1, 2]) await held.within(20, signOutAndReset());
  expect(asked).toHaveBeenCalledTimes(2);
  carryOut();
  await expect
    .poll(async () => (await new ApiService().getChild({ childId: id })).levelStarCount)
    .toBe(3);
  expect(reports).toHaveBeenCalledOnce();
  await signOutAndReset();
  expect(asked).toHaveBeenCalledTimes(2);
});

test('a sign-out that still sends lets the next family stay when the account was ended meanwhile', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { earnStars } = await import('#games/outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const sent = held.silence('/UpdateProgress');
  earnStars(3);
  const leaving = signOutAndReset();
  const carryOut = await sent;
  await signOut(app);
  const next = await register(app);
  carryOut();
  await leaving;
  expect(app.store.getState().config.session).toBe(next);
  await signOut(app);
});

test('whoever takes the phone up again finds the games and choices that another device has left', async () => {
  const app = await process();
  const { AppState } = await import('react-native');
  const listeners = vi.spyOn(AppState, 'addEventListener');
  await app.firstPage();
  await signUp(app, 'Can');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { GameEntryRequest_RequestType: Change } = await import(
    '#messages/generated/apipb/account.ts'
  );
  const game = () => app.store.getState().games.list[0];
  expect(game()?.isActive).toBe(true);
  const { id: childId } = app.store.getState().common.child ?? {};
  const gameId = game()?.gameId;
  await new ApiService().updateGameEntry({ childId, gameId, type: Change.DEACTIVATE });
  await new ApiService().updateProfile({
    profile: { id: app.store.getState().common.profileID, labels: { report_emails: 'false' } },
    fields: { paths: ['labels.report_emails'] },
  });
  const takeUp = () => {
    for (const [, listener] of listeners.mock.calls) listener('active');
  };
  takeUp();
  await vi.waitFor(() => expect(game()?.isActive).toBe(false));
  const labels = () => app.store.getState().common.profile?.labels;
  await vi.waitFor(() => expect(labels()?.report_emails).toBe('false'));

  // The other device has put another child in the place of the selected one.
  const { profileID: parentId } = app.store.getState().common;
  const added = await new ApiService().addChild({ parentId, firstName: 'Ece', active: true });
  await new ApiService().updateChild({
    child: { id: childId, parentId, active: false },
    fields: { paths: ['active'] },
  });
  takeUp();
  await vi.waitFor(() => expect(app.store.getState().common.child?.id).toBe(added.id));
  await signOut(app);
});

test('after a start from the cache, nobody goes on to play for a child removed elsewhere', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { child: removed, profileID: parentId } = app.store.getState().common;
  const added = await new ApiService().addChild({ parentId, firstName: 'Ece', active: true });
  await new ApiService().updateChild({
    child: { id: removed?.id, parentId, active: false },
    fields: { paths: ['active'] },
  });

  const next = await process();
  const current = () => next.store.getState().common.child;
  next.store.dispatch({ type: 'SetIsInGame', isInGame: true });
  await next.firstPage();
  await vi.waitFor(() => expect(current()?.active).toBe(false), 30_000);
  expect(current()?.id).toBe(removed?.id);
  DeviceEventEmitter.emit('KavuniGameEnd', { isQuit: true });
  expect(current()?.id).toBe(added.id);
  await signOut(next);
});

test('whoever signs in while the app starts anew after a sign-out stays on their page', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { changePage } = await import('#app/actions.ts');
  const path = () => app.store.getState().navigation.url.path;

  const asked = held.silence('Discovery/Get');
  await signOutAndReset();
  const answer = await asked;
  vi.mocked(console.info).mockClear();
  await signUp(app, 'Ece');
  const { session } = app.store.getState().config;
  app.store.dispatch(changePage('appselect', 'test'));
  answer();
  await vi.waitFor(() => expect(told()).toContain('init applink helper'));
  expect(path()).toBe('/appselect');
  expect(app.store.getState().config.session).toBe(session);
  await signOutAndReset();
  expect(path()).toBe('/boarding');
});

test('an ordinary sign-out that the phone tells of closes no sign-in form, and is no ended session', async () => {
  const tell = () => DeviceEventEmitter.emit('KavuniAccountRemoved', { email: 'a@example.com' });
  const app = await process({
    answer(method) {
      if (method === 'accounts.removeAccounts') queueMicrotask(tell);
      return undefined;
    },
  });
  await app.firstPage();
  await signUp(app, 'Can');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { changeLogin } = await import('#app/actions.ts');
  const asked = await answerWith(0);
  await signOutAndReset();
  app.store.dispatch(changeLogin(true, 'test'));
  tell();
  await vi.waitFor(() =>
    expect(told().filter((x) => x === 'user account removed')).toHaveLength(2),
  );
  await new Promise((resolve) => setImmediate(resolve));
  expect(asked).not.toHaveBeenCalled();
  expect(app.store.getState().navigation.url.query.view).toBe('login');
});

test('a change of language, which makes the session anew, drops no answer', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { child } = app.store.getState().common;
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { softStart } = await import('./restore.ts');
  const asked = held.silence('/UpdateChild');
  const saved = newAccountsApi().updateChild({ ...child, firstName: 'Ece' }, ['first_name']);
  const answer = await asked;
  vi.mocked(console.info).mockClear();
  softStart();
  await vi.waitFor(() => expect(told()).toContain('init applink helper'));
  answer();
  await expect(saved).resolves.toMatchObject({ firstName: 'Ece' });
  expect(app.store.getState().common.child?.firstName).toBe('Ece');
  await signOut(app);
});

/** Leaves the session on the phone and takes the cached account away. */
async function forgetCache(): Promise<void> {
  const { removeBlob } = await import('#sdk/storage/index.ts');
  removeBlob('app-profile');
}

const frame = (streamId: unknown, content: object) =>
  setTimeout(() => DeviceEventEmitter.emit('ServerStreamData', { streamId, ...content }));

const streamOf =
  (...frames: object[]): Answer =>
  (method, args) => {
    if (method !== 'grpc.stream') return undefined;
    for (const content of frames) frame(args[5], content);
    return Promise.resolve();
  };

test('a service that is off, cut or lying never keeps the first page away', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  await forgetCache();

  // A cut stream has brought the account before it ended; the games are still on the phone.
  const pages = { drop: '/preflight', cut: '/lp_prepare' } as const;
  for (const kind of ['drop', 'cut'] as const) {
    held.backend.faults.set(STREAM, { kind });
    expect(await (await process()).firstPage(), kind).toBe(pages[kind]);
    await forgetCache();
  }
  held.backend.faults.clear();
  const lies = {
    'broken frame': streamOf({ done: false, data: 'gICAgICAgICAgIA=' }),
    'nothing at all': streamOf({ done: true }),
  };
  for (const [lie, answer] of Object.entries(lies))
    expect(await (await process({ answer })).firstPage(), lie).toBe('/preflight');

  const { setBlob } = await import('#sdk/storage/index.ts');
  const broken = new Uint8Array([10, 200]);
  for (const key of ['app-cloud-config', 'app-profile', 'app-children', 'app-streak-data'])
    setBlob(key, broken);
  expect(await (await process()).firstPage()).toBe('/lp_prepare');
});

test('services that take a call and never answer do not hold the start up for good', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { removeBlob } = await import('#sdk/storage/index.ts');
  for (const key of ['app-profile', 'app-cloud-config']) removeBlob(key);

  const silent = await process({
    answer: (method) => (method.startsWith('grpc.') ? new Promise(() => {}) : undefined),
  });
  const { start } = await import('./index.ts');
  await start(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  expect(silent.store.getState().navigation.url.path).toBe('/preflight');
});

test('a token that ran out is renewed before the account is asked for', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  await forgetCache();
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR });

  held.backend.faults.set('/accounts/refresh', { kind: 'fail', status: 500, message: 'broken' });
  expect(await (await process()).firstPage()).toBe('/preflight');
  held.backend.faults.clear();
  const renewed = await process();
  expect(await renewed.firstPage()).toBe('/lp_prepare');
  expect(renewed.store.getState().common.child?.firstName).toBe('Can');

  // By the phone's clock, which may be wrong, this one still holds.
  await forgetCache();
  vi.setSystemTime(Date.now() + 60_000);
  let isRefused = false;
  const refused = await process({
    answer(method, args) {
      if (method !== 'grpc.stream' || isRefused) return undefined;
      isRefused = true;
      return streamOf({ done: true, error: 'UNAUTHENTICATED: expired' })(method, args);
    },
  });
  expect(await refused.firstPage()).toBe('/lp_prepare');
});

test('a session that was ended elsewhere leads to a new sign-in', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const api = newAccountsApi();
  const elsewhere = await api.login(`parent${parents}@example.com`, 'playtime');
  await api.changePassword(elsewhere, 'playtime', 'pebbles');
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR });

  const next = await process();
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  await next.firstPage();
  await vi.waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('You have been signed out'));
  expect(next.store.getState().navigation.url.path).toBe('/boarding');
  expect(next.store.getState().config.session).toBeUndefined();
  expect(await (await process()).firstPage()).toBe('/boarding');
});

test('only the family app starts its own features behind the account', async () => {
  const first = await process();
  await first.firstPage();
  await signUp(first, 'Can');
  const started: Record<string, number> = {};
  for (const name of ['kavuni', 'speech', 'aac'] as const) {
    const { store } = await process({ app: name });
    const { Manager } = await import('#games/manager.ts');
    const { KavuniStreakNotifications } = await import('#progress/reminders/streak.ts');
    const features = [
      vi.spyOn(Manager.prototype, 'run').mockResolvedValue(),
      vi.spyOn(KavuniStreakNotifications, 'setup').mockResolvedValue(),
    ];
    const { start } = await import('./index.ts');
    await start(() => {});
    await vi.waitUntil(() => store.getState().common.child);
    await held.within(20, new Promise((end) => setTimeout(end, 15_000)));
    // The reminders need the goal before any parent has looked at it.
    expect(store.getState().common.activeGoal).toBe(name === 'kavuni' ? 960 : 0);
    started[name] = features.filter(({ mock }) => mock.calls.length).length;
  }
  expect(started).toEqual({ kavuni: 2, speech: 0, aac: 0 });
});

test.each([
  ['the child that it names', true, 'Ece', 600],
  ['the child that was selected', false, 'Ece', 600],
  ['the first child when none was selected', false, undefined, 600],
  ['its child, without the play of another day', true, 'Can', 0],
])('an update gives the goal of an earlier version to %s', async (_, isNamed, selected, played) => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { dayjs } = await import('#i18n/dates.ts');
  const { UserTargetStatus } = await import('#messages/generated/kavuni/overwatch/v1/overwatch.ts');
  const { removeItem, setBlob, setItem, storage } = await import('#sdk/storage/index.ts');
  const { child: can, profileID: parentId } = app.store.getState().common;
  const ece = await newAccountsApi().addChild({ parentId, firstName: 'Ece', active: true });
  const idOf = (name?: string) => (name === 'Ece' ? ece.id : (can?.id ?? ''));
  const player = idOf(selected);
  const owner = isNamed ? idOf('Can') : player;
  if (selected) setItem('app-child-id', player);
  else removeItem('app-child-id');
  const yesterday = dayjs().subtract(1, 'day');
  const status = {
    ownerId: isNamed ? owner : '',
    activeTargets: [{ goal: 1800 }],
    history: [{ date: yesterday.format('YYYY-MM-DD'), streak: 4 }],
  };
  setBlob('app-streak-data', status, UserTargetStatus);
  setItem('game-day', (played ? dayjs() : yesterday).format('YYYYMMDD'));
  setItem('game-play-duration', '600');

  held.backend.faults.set('*', { kind: 'drop' });
  const start = async () => {
    const next = await process();
    await next.firstPage();
    const { goalOf, keepGoal } = await import('#progress/streak.ts');
    const { KavuniStreakNotifications: reminders } = await import('#progress/reminders/streak.ts');
    const { activeGoal, child } = next.store.getState().common;
    expect([child?.id, activeGoal]).toEqual([player, goalOf(player).goal]);
    return {
      keepGoal,
      known: () => ({ ...goalOf(owner), played: reminders.getGamePlayDuration(player) }),
    };
  };
  const { db } = storage();
  const tables = ['kavuni_kv', 'blob_kv'];
  for (const table of tables)
    db.execute_batch(`CREATE TRIGGER killed_${table} BEFORE DELETE ON ${table}
BEGIN SELECT RAISE(FAIL, 'killed'); END`);
  const updated = await start();
  expect(updated.known()).toEqual({ goal: 1800, streak: 4, played });
  DeviceEventEmitter.emit('KavuniGameEnd', { duration: 30 });
  updated.keepGoal(owner, 960);
  leave();
  for (const table of tables) db.execute_batch(`DROP TRIGGER killed_${table}`);

  expect((await start()).known()).toEqual({ goal: 960, streak: 4, played: played + 30 });
  const left = tables.map((table) => `SELECT key FROM ${table}`).join(' UNION ');
  const keys = db.query<[string]>(left).map(([key]) => key).value;
  for (const key of ['app-streak-data', 'game-day', 'game-play-duration'])
    expect(keys).not.toContain(key);
  held.backend.faults.clear();
  await signOut(app);
});

test('a game that the service retires ends the path of no child who lacks its package', async () => {
  const { content, faults } = held.backend;
  const before = content.games;
  const download = vi.spyOn(host(), 'game_download').mockReturnValue(undefined);
  const [gone, kept] = ['gone', 'kept'];
  const onPath = before.filter(({ gameManifest }) => gameManifest?.labels['lp-weight']);
  /** Editors have put them at the beginning of every path. */
  const pinned = [gone, kept].flatMap((gameId, place) => {
    const { gameManifest: manifest, ...game } = onPath[place] ?? {};
    const labels = { ...manifest?.labels, 'lp-hard-indices': String(place + 1) };
    return GameRelease.create({ ...game, gameId, gameManifest: { ...manifest, labels } });
  });
  content.games = [...before, ...pinned];
  const open = async (app: App) => {
    await app.firstPage();
    const { learningPathData } = await import('#games/path/learningPathData.ts');
    const { addIncompleteLevel, getLevels } = await import('#games/path/levels.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    const gamesOf = (id = '') => getLevels(id).map(({ gameId }) => gameId);
    return {
      gamesOf,
      refresh: (id: string) => learningPathData(id).refresh(),
      async makePath(id = '') {
        await held.within(20, learningPathData(id).makeIfEmpty());
        expect(gamesOf(id)).toHaveLength(10);
        return gamesOf(id);
      },
      addChild(firstName: string) {
        const { profileID: parentId } = app.store.getState().common;
        return newAccountsApi().addChild({ parentId, firstName, active: true });
      },
      /** As another device does that still has the game. */
      async bring(id: string) {
        addIncompleteLevel(id, 3, gone);
        await learningPathData(id).refresh();
        return gamesOf(id)[2];
      },
    };
  };
  const app = await process();
  const first = await open(app);
  await signUp(app, 'Can');
  const { id = '' } = app.store.getState().common.child ?? {};
  const { id: sibling } = await first.addChild('Ece');
  const [, , ...others] = await first.makePath(id);
  expect(first.gamesOf(id)).toEqual([gone, kept, ...others]);
  expect((await first.makePath(sibling))[0]).toBe(gone);
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { gamesDir } = await import('#games/packages.ts');
  mkdir(`${gamesDir}/${kept}/0.9.0`);
  createText(`${gamesDir}/${kept}/0.9.0/kavuni.json`, '{}');

  content.games = before;
  const online = await process();
  const second = await open(online);
  await vi.waitFor(() => expect(second.gamesOf(id)).not.toContain(gone), 30_000);
  expect(second.gamesOf(id).slice(1)).toEqual([kept, ...others]);
  expect(online.store.getState().games.listKv[gone]?.visibleName).toBeTruthy();
  const { id: baby } = await second.addChild('Nil');
  expect(await second.makePath(baby)).not.toContain(gone);

  faults.set('*', { kind: 'drop' });
  const offline = await process();
  const third = await open(offline);
  await third.refresh(sibling);
  expect(third.gamesOf(sibling)).toHaveLength(10);
  expect(third.gamesOf(sibling)).not.toContain(gone);
  expect(await third.bring(id)).not.toBe(gone);

  faults.clear();
  content.games = [...before, ...pinned];
  const { id: late } = await third.addChild('Ali');
  expect((await third.makePath(late))[0]).toBe(gone);

  // The next family gets what the phone still knows of games.
  content.games = before;
  await signOut(offline);
  await signUp(offline);
  const { childCreated } = await import('#account/setUp/account.ts');
  const stranger = await third.addChild('Ida');
  childCreated(stranger);
  expect(offline.store.getState().games._games.map(({ gameId }) => gameId)).toContain(gone);
  expect(await third.makePath(stranger.id)).not.toContain(gone);
  download.mockRestore();
  await signOut(offline);
});

test('a configuration that arrives while the account is loading stays', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  await forgetCache();
  const { restoreCloudConfig, saveCloudConfig } = await import('#sdk/storage/index.ts');
  const cloud = restoreCloudConfig();
  const outdated = { 'child-modes': 'outdated' };
  saveCloudConfig(cloud && { ...cloud, configs: outdated });

  const asked = held.silence(STREAM);
  const next = await process();
  const configs = () => next.store.getState().common.cloud.configs;
  const page = next.firstPage();
  const answer = await asked;
  await vi.waitFor(() => expect(configs()).not.toEqual(outdated));
  answer();
  expect(await page).toBe('/lp_prepare');
  expect(configs()).not.toEqual(outdated);
});

test('an account gets nothing that another has left on the phone', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { profileID } = await register(app);

  // First without the service, then with an answer that there are no children.
  for (const isOff of [true, false, true]) {
    if (isOff) held.backend.faults.set(STREAM, { kind: 'drop' });
    else held.backend.faults.clear();
    const next = await process();
    expect(await next.firstPage()).toBe('/preflight');
    const { common } = next.store.getState();
    expect(common.child).toBeUndefined();
    expect(common.children ?? []).toEqual([]);
    expect(common.profile?.id ?? profileID).toBe(profileID);
  }
});

test('data that arrive after a sign-out are dropped', async () => {
  const app = await process();
  await app.firstPage();
  await signUp(app, 'Can');
  const { batchedData } = await import('#account/setUp/startupData.ts');
  const { profileID } = app.store.getState().common;
  const asked = held.silence(STREAM);
  const late = batchedData(profileID, false, 3);
  const answer = await asked;
  // The native side may take its time to forget the account.
  await signOut(app, () => {
    answer();
    return expect(late).rejects.toThrow('left');
  });
  const { cachedProfile } = await import('#sdk/storage/index.ts');
  expect(cachedProfile()).toBeUndefined();
  expect(app.store.getState().common.profile).toBeUndefined();
});

test("what a partner's parents have accepted holds until the service has it, and after older answers", async () => {
  let older: string | undefined;
  const answer: Answer = (_, [, path]) =>
    String(path).endsWith('/GetProfile') && older ? Promise.resolve(older) : undefined;
  const start = async () => {
    const app = await process({ edition: 'corvanta', answer });
    // The root loads it with all that may wait.
    await import('#games/consents/consents.ts');
    await app.firstPage();
    const { missingConsent } = await import('#app/navigation/missingConsent.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    return {
      ...app,
      missing: () => missingConsent(app.store.getState().common.profile),
      fetch: () => newAccountsApi().profile(app.store.getState().common.profileID, false),
    };
  };
  const first = await start();
  await signUp(first, 'Can');
  const { Profile } = await import('#messages/generated/apipb/profile.ts');
  const { toBase64 } = await import('#messages/base64.ts');
  older = toBase64(Profile.encode(await first.fetch()));
  const { acceptDisclosure } = await import('#games/consents/consents.ts');
  expect(first.missing()).toBe('/aydinlatma');
  held.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'fail', status: 13 });
  first.store.dispatch(acceptDisclosure());
  await first.fetch();
  expect(first.missing()).toBe('/mlConsent');

  const second = await start();
  await second.fetch();
  expect(second.missing()).toBe('/mlConsent');
  held.backend.faults.clear();
  const { isWaiting, sendWaiting } = await import('#common/waiting.ts');
  await sendWaiting();
  expect(isWaiting()).toBe(false);
  await second.fetch();
  expect(second.missing()).toBe('/mlConsent');

  held.backend.faults.set('*', { kind: 'drop' });
  const third = await start();
  expect(third.missing()).toBe('/mlConsent');
  held.backend.faults.clear();
  older = undefined;
  expect((await third.fetch()).labels).toMatchObject({ corvanta_aydinlatma: 'true' });
  await signOut(third);
});

test('a new sign-in asks six times, with growing pauses', async () => {
  const asked: number[] = [];
  const refuse: Answer = (method, [, , , , , streamId]) => {
    if (method !== 'grpc.stream') return undefined;
    asked.push(Date.now());
    const refused = { streamId, done: true, error: 'refused' };
    queueMicrotask(() => DeviceEventEmitter.emit('ServerStreamData', refused));
    return Promise.resolve();
  };
  const app = await process({ answer: refuse });
  await app.firstPage();
  const session = await register(app);
  const { initAccount } = await import('#account/setUp/account.ts');
  vi.useFakeTimers();
  const done = initAccount(session, app.store.getState().common.cloud, true);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await done).toBe(false);
  const pauses = asked.slice(1).map((time, i) => time - (asked[i] as number));
  expect(pauses).toEqual([1000, 2000, 3000, 4000, 5000]);
});
