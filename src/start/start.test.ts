import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { BatchStreamResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { host } from '#sdk/native/host.ts';
import { gameIdOf } from '../../backend/seed/games.ts';
import { type RestartOptions, withPhone } from '../../shell/testing/phone.ts';

vi.mock('#app/navigation/appLinks.ts', () => ({ startLinkHandling() {} }));

const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const HOUR = 3_600_000;
const phone = withPhone();

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let endSession = () => {};
afterEach(() => endSession());

type Responder = NonNullable<RestartOptions['respond']>;

/** Restarts the app: memory is empty, stored data is still on the phone. */
async function restartApp({ respond, ...device }: RestartOptions = {}) {
  endSession();
  const calls: string[] = [];
  phone.restart({
    ...device,
    respond(method, args) {
      if (method.startsWith('grpc.')) calls.push(String(args[1]).slice(1));
      return respond?.(method, args);
    },
  });
  const { store } = await import('#app/store/index.ts');
  const { start } = await import('./index.ts');
  endSession = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  return {
    store,
    /** gRPC methods called since the restart. */
    calls,
    async firstPage(): Promise<string> {
      await start(() => {});
      await vi.waitFor(() => expect(store.getState().navigation.url.path).not.toBe('/'));
      return store.getState().navigation.url.path;
    },
  };
}

const loggedInfo = () => vi.mocked(console.info).mock.calls.flat();

type App = Awaited<ReturnType<typeof restartApp>>;

let parentCount = 0;

/** Registers a new family and loads its account, as the sign-up screens do. */
async function signUp(app: App, childName?: string): Promise<boolean> {
  const { initAccount } = await import('#account/setUp/account.ts');
  const session = await register(app, childName);
  return initAccount(session, app.store.getState().common.cloud, true);
}

async function register({ store }: App, childName?: string) {
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { setSession } = await import('#app/actions.ts');
  parentCount += 1;
  const email = `parent${parentCount}@example.com`;
  const api = newAccountsApi();
  await api.register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' });
  const session = await api.login(email, 'playtime');
  store.dispatch(setSession(session));
  session.save();
  if (childName)
    await api.addChild({ parentId: session.profileID, firstName: childName, active: true });
  return session;
}

async function signOut({ store }: App, beforeReset?: () => Promise<unknown>): Promise<void> {
  const { signOut: signOutAccount } = await import('#sdk/accounts/index.ts');
  await signOutAccount();
  await beforeReset?.();
  store.dispatch({ type: '__RESET__' });
}

// Must run first: later tests leave games on the phone.
test.each([
  ['downloads no games over an expensive connection on Android', true, []],
  ['downloads the first games once', false, ['first-touch', 'bubbles']],
])('before the sign-in, %s', async (_, isExpensive, games) => {
  const download = vi.spyOn(host(), 'game_download').mockImplementation((_url, folder) => {
    host().fs_mkdir(folder);
    host().fs_createText(`${folder}/kavuni.json`, '{}');
  });
  const downloadGames = async () => {
    const app = await restartApp();
    const { NativeModules } = await import('react-native');
    NativeModules.KavuniNetwork.isConnectionExpensive = async () => isExpensive;
    const { Manager } = await import('#games/manager.ts');
    const prefetch = vi.spyOn(Manager.prototype, 'prefetchGames');
    download.mockClear();
    expect(await app.firstPage()).toBe('/boarding');
    await new Promise((resolve) => setImmediate(resolve));
    await phone.finishWithin(20, Promise.all(prefetch.mock.results.map(({ value }) => value)));
    return download.mock.calls.map(([, folder]) => folder.split('/').at(-2));
  };
  expect(await downloadGames()).toEqual(games.map(gameIdOf));
  expect(await downloadGames()).toEqual([]);
  download.mockRestore();
});

test('opens the first page from the cache, requesting only the configuration, and the sign-in after a sign-out', async () => {
  const firstApp = await restartApp();
  expect(await firstApp.firstPage()).toBe('/boarding');
  expect(await signUp(firstApp, 'Can')).toBe(true);

  phone.backend.faults.set('*', { kind: 'drop' });
  const pages = {
    kavuni: '/lp_prepare',
    kid: '/lp_prepare',
    corvanta: '/appselect',
    school: '/school',
  };
  for (const [edition, page] of Object.entries(pages)) {
    const restarted = await restartApp({ edition } as RestartOptions);
    expect(await restarted.firstPage(), edition).toBe(page);
    expect(restarted.calls.filter((call) => !call.startsWith('apipb.Discovery'))).toEqual([]);
    const { common, games } = restarted.store.getState();
    expect(common.child?.firstName).toBe('Can');
    expect(common.cloud.configs).toHaveProperty('child-modes');
    expect(games._games.length).toBeGreaterThan(10);
    expect(games.catalog?.groups.length).toBeGreaterThan(0);
  }
  phone.backend.faults.clear();

  const lastApp = await restartApp();
  await lastApp.firstPage();
  await signOut(lastApp);
  const { changeLogin } = await import('#app/actions.ts');
  const { start } = await import('./index.ts');
  lastApp.store.dispatch(changeLogin(true, 'test'));
  vi.mocked(console.info).mockClear();
  await start(() => {});
  await vi.waitFor(() => expect(loggedInfo()).toContain('init applink helper'));
  expect(lastApp.store.getState().navigation.url.query.view).toBe('login');
  expect(DeviceEventEmitter.listenerCount('StarsEarned')).toBe(1);
  expect(await (await restartApp()).firstPage()).toBe('/boarding');
});

test('counts stars earned on iOS, where the native module emits only to registered listeners', async () => {
  const app = await restartApp({ platform: 'ios' });
  await app.firstPage();
  await signUp(app, 'Can');
  const { emit } = await import('../../shell/modules/events.ts');
  emit('StarsEarned', { stars: 2 });
  expect(app.store.getState().common.child?.totalStarCount).toBe(2);
  await signOut(app);
});

test('restores the games of a new family when the next start is offline', async () => {
  const firstApp = await restartApp();
  await firstApp.firstPage();
  await signUp(firstApp);
  const { childCreated } = await import('#account/setUp/account.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const parentId = firstApp.store.getState().common.profileID;
  // From a phone in a language that the app doesn't support
  const child = { parentId, firstName: 'Can', language: 'pt', active: true };
  childCreated(await newAccountsApi().addChild(child));
  expect(firstApp.store.getState().games.list.length).toBeGreaterThan(10);
  phone.backend.faults.set('*', { kind: 'drop' });
  const restarted = await restartApp();
  await restarted.firstPage();
  expect(restarted.store.getState().games.list.length).toBeGreaterThan(10);
  phone.backend.faults.clear();
  await signOut(restarted);
});

test('uses the general settings for an account in no A/B test group', async () => {
  const app = await restartApp({ respond: streamOf({ done: true }) });
  await app.firstPage();
  await phone.finishWithin(20, signUp(app));
  const { common, config } = app.store.getState();
  expect(common.cloud.configs).toHaveProperty('child-modes');
  expect(config.data).toEqual(common.cloud.configs);
  await signOut(app);
});

test('adds new games from a refresh whose response contains no children', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { common, games } = app.store.getState();
  const part = BatchStreamResponse.encode({
    user: common.profile,
    categories: games.categories,
    game: { ...games._games[0], gameId: 'new' },
  });
  const restarted = await restartApp({ respond: streamOf({ done: true, data: toBase64(part) }) });
  await restarted.firstPage();
  await vi.waitFor(
    () => expect(restarted.store.getState().games.listKv).toHaveProperty('new'),
    30_000,
  );
  await signOut(restarted);
});

test('waits up to a minute for the children in the account stream, but not for the end of the stream', async () => {
  const parts: Parameters<typeof BatchStreamResponse.encode>[0][] = [
    { categories: [{ name: 'a' }] },
  ];
  const app = await restartApp({
    respond(method, [, , , , , streamId]) {
      if (method !== 'grpc.stream') return undefined;
      parts.forEach((part, index) => {
        const data = toBase64(BatchStreamResponse.encode(part));
        const frame = { streamId, done: false, data };
        setTimeout(() => DeviceEventEmitter.emit('ServerStreamData', frame), index && 50_000);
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
  expect(await phone.finishWithin(70, initAccount(session, cloud, true))).toBe(true);
  await signOut(app);
});

test('uses a new access token that comes without a new refresh token', async () => {
  const app = await restartApp();
  await app.firstPage();
  const session = await register(app);
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { refreshToken } = session;
  const { accessToken } = await newAccountsApi().login(session.email, 'playtime');
  const message = JSON.stringify({ access_token: accessToken });
  phone.backend.faults.set('/accounts/refresh', { kind: 'lie', message });
  await session.safeRefresh(app.store.getState().common.cloud.accounts, 'client');
  expect(session).toMatchObject({ accessToken, refreshToken, hasRefreshFailed: false });
  phone.backend.faults.clear();
  await session.safeRefresh(app.store.getState().common.cloud.accounts, 'client');
  expect(session.accessToken).not.toBe(accessToken);
  await signOut(app);
});

/** Returns the spy on `Alert.alert`. */
async function pressInAlerts(button: number) {
  const { Alert } = await import('react-native');
  return vi
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _message, buttons) => buttons?.[button]?.onPress?.());
}

test('sends all offline changes before signing out, even to a slow service', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id = '' } = app.store.getState().common.child ?? {};
  const { earnStars, saveGameState } = await import('#games/outbox.ts');
  const { saveResponses } = await import('#developmentalTest/saveResponses.ts');
  const { noAnswers } = await import('#developmentalTest/flowPages.ts');
  const { storage, LearningPathLevelsTable: levels } = await import('#sdk/storage/index.ts');
  const { ApiService, LearningPath } = await import('#sdk/rpc/clients.ts');
  const { faults } = phone.backend;
  faults.set('*', { kind: 'drop' });
  for (let i = 0; i < 8; i += 1) earnStars(1);
  saveGameState('g', '{}');
  saveResponses(id, { ...noAnswers, verbal: 'verbal' });
  storage().db.execute(
    `INSERT OR REPLACE INTO ${levels} (child_id, level, game_id, total_stars_earned, num_of_play, revision, completed_at) VALUES ($1, 1, 'g', 3, 1, 9, 1)`,
    [id],
  );

  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { session } = app.store.getState().config;
  const alert = await pressInAlerts(0);
  await signOutAndReset();
  expect(alert).toHaveBeenCalledOnce();
  expect(app.store.getState().config).toMatchObject({ session, isLeaving: false });

  faults.set('*', { kind: 'delay', delay: 300 });
  const { hasUnsent, sendBeforeSignOut } = await import('#common/unsentData.ts');
  expect(await sendBeforeSignOut()).toBe(true);
  expect(hasUnsent()).toBe(false);
  faults.clear();
  expect(await new ApiService().getChild({ childId: id })).toMatchObject({
    level: 2,
    games: [{ id: 'g' }],
    childInfo: { verbal: 'verbal' },
  });
  const { progress } = await new LearningPath().history({ childId: id, edition: 'kavuni' });
  expect(progress.find(({ level }) => level === 1)).toMatchObject({ totalStarsEarned: 3 });
  await signOutAndReset();
  expect(alert).toHaveBeenCalledOnce();
  expect(app.store.getState().config.session).toBeUndefined();
});

test('before a sign-out, waits longer for a large drawing than for a service that does not respond', async () => {
  let isResponding = true;
  const app = await restartApp({
    respond(_method, [, path]) {
      if (!String(path).endsWith('/UpdateGameEntry')) return undefined;
      return new Promise((resolve) => {
        if (isResponding) setTimeout(resolve, 50_000, toBase64(Child.encode({ id: 'c' })));
      });
    },
  });
  await app.firstPage();
  await signUp(app, 'Can');
  const { saveGameState } = await import('#games/outbox.ts');
  const { sendBeforeSignOut } = await import('#common/unsentData.ts');
  saveGameState('draw', 'x'.repeat(5_000_000));
  expect(await phone.finishWithin(55, sendBeforeSignOut())).toBe(true);
  isResponding = false;
  saveGameState('draw', '{}');
  expect(await phone.finishWithin(16, sendBeforeSignOut())).toBe(false);
  isResponding = true;
  for (const game of ['draw', 'paint', 'colour']) saveGameState(game, 'x'.repeat(5_000_000));
  expect(await phone.finishWithin(91, sendBeforeSignOut())).toBe(false);
  // The second attempt waits for the pending requests and doesn't repeat them.
  expect(await phone.finishWithin(61, sendBeforeSignOut())).toBe(true);
  await signOut(app);
});

test('signs out without a warning when the stored unsent data is corrupt', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id } = app.store.getState().common.child ?? {};
  const { profileID } = app.store.getState().common;
  const { setItem } = await import('#sdk/storage/index.ts');
  for (const name of ['unsent-play', 'heard-plays']) setItem(`${name}:${id}`, '{"stars":');
  setItem(`refused-emails:${profileID}`, '["report');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const alert = await pressInAlerts(0);
  await signOutAndReset();
  expect(alert).not.toHaveBeenCalled();
  expect(app.store.getState().config.session).toBeUndefined();
});

test('sends stars only once while the service may still be processing the first request', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { id } = app.store.getState().common.child ?? {};
  const { earnStars } = await import('#games/outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const progressUpdates = vi.spyOn(ApiService.prototype, 'updateProgress');
  const alert = await pressInAlerts(0);
  const requested = phone.holdRequest('/UpdateProgress');
  earnStars(3);
  const release = await requested;
  for (const _ of [1, 2]) await phone.finishWithin(20, signOutAndReset());
  expect(alert).toHaveBeenCalledTimes(2);
  release();
  await expect
    .poll(async () => (await new ApiService().getChild({ childId: id })).levelStarCount)
    .toBe(3);
  expect(progressUpdates).toHaveBeenCalledOnce();
  await signOutAndReset();
  expect(alert).toHaveBeenCalledTimes(2);
});

test('keeps a new family signed in when the sign-out of the previous one finishes late', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { earnStars } = await import('#games/outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const requested = phone.holdRequest('/UpdateProgress');
  earnStars(3);
  const leaving = signOutAndReset();
  const release = await requested;
  await signOut(app);
  const newSession = await register(app);
  release();
  await leaving;
  expect(app.store.getState().config.session).toBe(newSession);
  await signOut(app);
});

test('loads changes made on another device when the app returns to the foreground', async () => {
  const app = await restartApp();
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
  const returnToApp = () => {
    for (const [, listener] of listeners.mock.calls) listener('active');
  };
  returnToApp();
  await vi.waitFor(() => expect(game()?.isActive).toBe(false));
  const labels = () => app.store.getState().common.profile?.labels;
  await vi.waitFor(() => expect(labels()?.report_emails).toBe('false'));

  // The other device adds a child and removes the selected one.
  const { profileID: parentId } = app.store.getState().common;
  const addedChild = await new ApiService().addChild({ parentId, firstName: 'Ece', active: true });
  await new ApiService().updateChild({
    child: { id: childId, parentId, active: false },
    fields: { paths: ['active'] },
  });
  returnToApp();
  await vi.waitFor(() => expect(app.store.getState().common.child?.id).toBe(addedChild.id));
  await signOut(app);
});

test('switches from a child removed on another device as soon as the open game ends', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { child: removed, profileID: parentId } = app.store.getState().common;
  const addedChild = await new ApiService().addChild({ parentId, firstName: 'Ece', active: true });
  await new ApiService().updateChild({
    child: { id: removed?.id, parentId, active: false },
    fields: { paths: ['active'] },
  });

  const restarted = await restartApp();
  const getSelectedChild = () => restarted.store.getState().common.child;
  restarted.store.dispatch({ type: 'SetIsInGame', isInGame: true });
  await restarted.firstPage();
  await vi.waitFor(() => expect(getSelectedChild()?.active).toBe(false), 30_000);
  expect(getSelectedChild()?.id).toBe(removed?.id);
  DeviceEventEmitter.emit('KavuniGameEnd', { isQuit: true });
  expect(getSelectedChild()?.id).toBe(addedChild.id);
  await signOut(restarted);
});

test('keeps the page of a family that signs in while the app restarts after a sign-out', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { changePage } = await import('#app/actions.ts');
  const path = () => app.store.getState().navigation.url.path;

  const requested = phone.holdRequest('Discovery/Get');
  await signOutAndReset();
  const release = await requested;
  vi.mocked(console.info).mockClear();
  await signUp(app, 'Ece');
  const { session } = app.store.getState().config;
  app.store.dispatch(changePage('appselect', 'test'));
  release();
  await vi.waitFor(() => expect(loggedInfo()).toContain('init applink helper'));
  expect(path()).toBe('/appselect');
  expect(app.store.getState().config.session).toBe(session);
  await signOutAndReset();
  expect(path()).toBe('/boarding');
});

test('ignores the account-removed event that follows an ordinary sign-out', async () => {
  const emitAccountRemoved = () =>
    DeviceEventEmitter.emit('KavuniAccountRemoved', { email: 'a@example.com' });
  const app = await restartApp({
    respond(method) {
      if (method === 'accounts.removeAccounts') queueMicrotask(emitAccountRemoved);
      return undefined;
    },
  });
  await app.firstPage();
  await signUp(app, 'Can');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const { changeLogin } = await import('#app/actions.ts');
  const alert = await pressInAlerts(0);
  await signOutAndReset();
  app.store.dispatch(changeLogin(true, 'test'));
  emitAccountRemoved();
  await vi.waitFor(() =>
    expect(loggedInfo().filter((x) => x === 'user account removed')).toHaveLength(2),
  );
  await new Promise((resolve) => setImmediate(resolve));
  expect(alert).not.toHaveBeenCalled();
  expect(app.store.getState().navigation.url.query.view).toBe('login');
});

test('keeps a pending response when a change of language recreates the session', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { child } = app.store.getState().common;
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { softStart } = await import('./restore.ts');
  const requested = phone.holdRequest('/UpdateChild');
  const update = newAccountsApi().updateChild({ ...child, firstName: 'Ece' }, ['first_name']);
  const release = await requested;
  vi.mocked(console.info).mockClear();
  softStart();
  await vi.waitFor(() => expect(loggedInfo()).toContain('init applink helper'));
  release();
  await expect(update).resolves.toMatchObject({ firstName: 'Ece' });
  expect(app.store.getState().common.child?.firstName).toBe('Ece');
  await signOut(app);
});

/** Makes the next start load the account from the service. The saved session stays. */
async function removeCachedProfile(): Promise<void> {
  const { removeBlob } = await import('#sdk/storage/index.ts');
  removeBlob('app-profile');
}

const emitFrame = (streamId: unknown, content: object) =>
  setTimeout(() => DeviceEventEmitter.emit('ServerStreamData', { streamId, ...content }));

const streamOf =
  (...frames: object[]): Responder =>
  (method, args) => {
    if (method !== 'grpc.stream') return undefined;
    for (const content of frames) emitFrame(args[5], content);
    return Promise.resolve();
  };

test('opens the first page when the service is offline, interrupted or sends invalid data', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  await removeCachedProfile();

  // With `cut`, the stream fails after delivering the account, so the app opens with cached games.
  const pages = { drop: '/preflight', cut: '/lp_prepare' } as const;
  for (const kind of ['drop', 'cut'] as const) {
    phone.backend.faults.set(STREAM, { kind });
    expect(await (await restartApp()).firstPage(), kind).toBe(pages[kind]);
    await removeCachedProfile();
  }
  phone.backend.faults.clear();
  const invalidResponses = {
    'broken frame': streamOf({ done: false, data: 'gICAgICAgICAgIA=' }),
    'nothing at all': streamOf({ done: true }),
  };
  for (const [name, respond] of Object.entries(invalidResponses))
    expect(await (await restartApp({ respond })).firstPage(), name).toBe('/preflight');

  const { setBlob } = await import('#sdk/storage/index.ts');
  const broken = new Uint8Array([10, 200]);
  for (const key of ['app-cloud-config', 'app-profile', 'app-children', 'app-streak-data'])
    setBlob(key, broken);
  expect(await (await restartApp()).firstPage()).toBe('/lp_prepare');
});

test('opens the first page within a minute when the services never respond', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { removeBlob } = await import('#sdk/storage/index.ts');
  for (const key of ['app-profile', 'app-cloud-config']) removeBlob(key);

  const unresponsive = await restartApp({
    respond: (method) => (method.startsWith('grpc.') ? new Promise(() => {}) : undefined),
  });
  const { start } = await import('./index.ts');
  await start(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  expect(unresponsive.store.getState().navigation.url.path).toBe('/preflight');
});

test('refreshes an expired or rejected token and then loads the account', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  await removeCachedProfile();
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR });

  phone.backend.faults.set('/accounts/refresh', { kind: 'fail', status: 500, message: 'broken' });
  expect(await (await restartApp()).firstPage()).toBe('/preflight');
  phone.backend.faults.clear();
  const refreshedApp = await restartApp();
  expect(await refreshedApp.firstPage()).toBe('/lp_prepare');
  expect(refreshedApp.store.getState().common.child?.firstName).toBe('Can');

  // The token is still valid by the phone's clock, but the service rejects it.
  await removeCachedProfile();
  vi.setSystemTime(Date.now() + 60_000);
  let wasRejected = false;
  const rejectedApp = await restartApp({
    respond(method, args) {
      if (method !== 'grpc.stream' || wasRejected) return undefined;
      wasRejected = true;
      return streamOf({ done: true, error: 'UNAUTHENTICATED: expired' })(method, args);
    },
  });
  expect(await rejectedApp.firstPage()).toBe('/lp_prepare');
});

test('opens the sign-in when another device has ended the session', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const api = newAccountsApi();
  const otherSession = await api.login(`parent${parentCount}@example.com`, 'playtime');
  await api.changePassword(otherSession, 'playtime', 'pebbles');
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR });

  const restarted = await restartApp();
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  await restarted.firstPage();
  await vi.waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('You have been signed out'));
  expect(restarted.store.getState().navigation.url.path).toBe('/boarding');
  expect(restarted.store.getState().config.session).toBeUndefined();
  expect(await (await restartApp()).firstPage()).toBe('/boarding');
});

test('starts the game manager and the streak reminders only in the family app', async () => {
  const firstApp = await restartApp();
  await firstApp.firstPage();
  await signUp(firstApp, 'Can');
  const started: Record<string, number> = {};
  for (const name of ['kavuni', 'speech', 'aac'] as const) {
    const { store } = await restartApp({ app: name });
    const { Manager } = await import('#games/manager.ts');
    const { KavuniStreakNotifications } = await import('#progress/reminders/streak.ts');
    const features = [
      vi.spyOn(Manager.prototype, 'run').mockResolvedValue(),
      vi.spyOn(KavuniStreakNotifications, 'setup').mockResolvedValue(),
    ];
    const { start } = await import('./index.ts');
    await start(() => {});
    await vi.waitUntil(() => store.getState().common.child);
    await phone.finishWithin(20, new Promise((end) => setTimeout(end, 15_000)));
    // The reminders need the goal before a parent opens the page that shows it.
    expect(store.getState().common.activeGoal).toBe(name === 'kavuni' ? 960 : 0);
    started[name] = features.filter(({ mock }) => mock.calls.length).length;
  }
  expect(started).toEqual({ kavuni: 2, speech: 0, aac: 0 });
});

test.each([
  ['the child stored with it, and the play time to the selected child', true, 'Ece', 600],
  ['the selected child if it is stored without a child', false, 'Ece', 600],
  ['the first child if none is stored or selected', false, undefined, 600],
  ['the child stored with it, and discards play time of another day', true, 'Can', 0],
])('after an update, assigns the stored daily goal to %s', async (_, isNamed, selected, played) => {
  const app = await restartApp();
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

  phone.backend.faults.set('*', { kind: 'drop' });
  const start = async () => {
    const restarted = await restartApp();
    await restarted.firstPage();
    const { goalAndStreakOf, cacheGoal } = await import('#progress/streak.ts');
    const { KavuniStreakNotifications: reminders } = await import('#progress/reminders/streak.ts');
    const { activeGoal, child } = restarted.store.getState().common;
    expect([child?.id, activeGoal]).toEqual([player, goalAndStreakOf(player).goal]);
    return {
      cacheGoal,
      readProgress: () => ({
        ...goalAndStreakOf(owner),
        played: reminders.getGamePlayDuration(player),
      }),
    };
  };
  const { db } = storage();
  const tables = ['kavuni_kv', 'blob_kv'];
  for (const table of tables)
    db.execute_batch(`CREATE TRIGGER killed_${table} BEFORE DELETE ON ${table}
BEGIN SELECT RAISE(FAIL, 'killed'); END`);
  const updatedApp = await start();
  expect(updatedApp.readProgress()).toEqual({ goal: 1800, streak: 4, played });
  DeviceEventEmitter.emit('KavuniGameEnd', { duration: 30 });
  updatedApp.cacheGoal(owner, 960);
  endSession();
  for (const table of tables) db.execute_batch(`DROP TRIGGER killed_${table}`);

  expect((await start()).readProgress()).toEqual({ goal: 960, streak: 4, played: played + 30 });
  const selectKeys = tables.map((table) => `SELECT key FROM ${table}`).join(' UNION ');
  const keys = db.query<[string]>(selectKeys).map(([key]) => key).value;
  for (const key of ['app-streak-data', 'game-day', 'game-play-duration'])
    expect(keys).not.toContain(key);
  phone.backend.faults.clear();
  await signOut(app);
});

test('replaces retired games in learning paths unless their package is on the phone', async () => {
  const { content, faults } = phone.backend;
  const originalGames = content.games;
  const download = vi.spyOn(host(), 'game_download').mockReturnValue(undefined);
  const [retiredId, downloadedId] = ['gone', 'kept'];
  const onPath = originalGames.filter(({ gameManifest }) => gameManifest?.labels['lp-weight']);
  /** Games that `lp-hard-indices` puts at the beginning of every path. */
  const pinned = [retiredId, downloadedId].flatMap((gameId, index) => {
    const { gameManifest: manifest, ...game } = onPath[index] ?? {};
    const labels = { ...manifest?.labels, 'lp-hard-indices': String(index + 1) };
    return GameRelease.create({ ...game, gameId, gameManifest: { ...manifest, labels } });
  });
  content.games = [...originalGames, ...pinned];
  const openApp = async (app: App) => {
    await app.firstPage();
    const { learningPathData } = await import('#games/path/learningPathData.ts');
    const { addIncompleteLevel, getLevels } = await import('#games/path/levels.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    const gamesOf = (id = '') => getLevels(id).map(({ gameId }) => gameId);
    return {
      gamesOf,
      refresh: (id: string) => learningPathData(id).refresh(),
      async makePath(id = '') {
        await phone.finishWithin(20, learningPathData(id).ensureLevels());
        expect(gamesOf(id)).toHaveLength(10);
        return gamesOf(id);
      },
      addChild(firstName: string) {
        const { profileID: parentId } = app.store.getState().common;
        return newAccountsApi().addChild({ parentId, firstName, active: true });
      },
      /**
       * Adds the retired game as another device would. Returns what replaces it after a refresh.
       */
      async addRetiredGame(id: string) {
        addIncompleteLevel(id, 3, retiredId);
        await learningPathData(id).refresh();
        return gamesOf(id)[2];
      },
    };
  };
  const app = await restartApp();
  const firstRun = await openApp(app);
  await signUp(app, 'Can');
  const { id = '' } = app.store.getState().common.child ?? {};
  const { id: sibling } = await firstRun.addChild('Ece');
  const [, , ...others] = await firstRun.makePath(id);
  expect(firstRun.gamesOf(id)).toEqual([retiredId, downloadedId, ...others]);
  expect((await firstRun.makePath(sibling))[0]).toBe(retiredId);
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { gamesDir } = await import('#games/packages.ts');
  mkdir(`${gamesDir}/${downloadedId}/0.9.0`);
  createText(`${gamesDir}/${downloadedId}/0.9.0/kavuni.json`, '{}');

  content.games = originalGames;
  const online = await restartApp();
  const secondRun = await openApp(online);
  await vi.waitFor(() => expect(secondRun.gamesOf(id)).not.toContain(retiredId), 30_000);
  expect(secondRun.gamesOf(id).slice(1)).toEqual([downloadedId, ...others]);
  expect(online.store.getState().games.listKv[retiredId]?.visibleName).toBeTruthy();
  const { id: baby } = await secondRun.addChild('Nil');
  expect(await secondRun.makePath(baby)).not.toContain(retiredId);

  faults.set('*', { kind: 'drop' });
  const offline = await restartApp();
  const offlineRun = await openApp(offline);
  await offlineRun.refresh(sibling);
  expect(offlineRun.gamesOf(sibling)).toHaveLength(10);
  expect(offlineRun.gamesOf(sibling)).not.toContain(retiredId);
  expect(await offlineRun.addRetiredGame(id)).not.toBe(retiredId);

  faults.clear();
  content.games = [...originalGames, ...pinned];
  const { id: lateChild } = await offlineRun.addChild('Ali');
  expect((await offlineRun.makePath(lateChild))[0]).toBe(retiredId);

  // The games cached on the phone stay for the next family.
  content.games = originalGames;
  await signOut(offline);
  await signUp(offline);
  const { childCreated } = await import('#account/setUp/account.ts');
  const otherChild = await offlineRun.addChild('Ida');
  childCreated(otherChild);
  expect(offline.store.getState().games._games.map(({ gameId }) => gameId)).toContain(retiredId);
  expect(await offlineRun.makePath(otherChild.id)).not.toContain(retiredId);
  download.mockRestore();
  await signOut(offline);
});

test('keeps a configuration that arrives while the account is loading', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  await removeCachedProfile();
  const { restoreCloudConfig, saveCloudConfig } = await import('#sdk/storage/index.ts');
  const cloud = restoreCloudConfig();
  const outdatedConfigs = { 'child-modes': 'outdated' };
  saveCloudConfig(cloud && { ...cloud, configs: outdatedConfigs });

  const requested = phone.holdRequest(STREAM);
  const restarted = await restartApp();
  const configs = () => restarted.store.getState().common.cloud.configs;
  const page = restarted.firstPage();
  const release = await requested;
  await vi.waitFor(() => expect(configs()).not.toEqual(outdatedConfigs));
  release();
  expect(await page).toBe('/lp_prepare');
  expect(configs()).not.toEqual(outdatedConfigs);
});

test('shows no cached data of another account', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { profileID } = await register(app);

  // Offline, then with a response without children, then offline again.
  for (const isOffline of [true, false, true]) {
    if (isOffline) phone.backend.faults.set(STREAM, { kind: 'drop' });
    else phone.backend.faults.clear();
    const restarted = await restartApp();
    expect(await restarted.firstPage()).toBe('/preflight');
    const { common } = restarted.store.getState();
    expect(common.child).toBeUndefined();
    expect(common.children ?? []).toEqual([]);
    expect(common.profile?.id ?? profileID).toBe(profileID);
  }
});

test('discards account data that arrives during a sign-out', async () => {
  const app = await restartApp();
  await app.firstPage();
  await signUp(app, 'Can');
  const { batchedData } = await import('#account/setUp/startupData.ts');
  const { profileID } = app.store.getState().common;
  const requested = phone.holdRequest(STREAM);
  const pendingData = batchedData(profileID, false, 3);
  const release = await requested;
  // The response arrives after the native sign-out, but before the store is reset.
  await signOut(app, () => {
    release();
    return expect(pendingData).rejects.toThrow('left');
  });
  const { cachedProfile } = await import('#sdk/storage/index.ts');
  expect(cachedProfile()).toBeUndefined();
  expect(app.store.getState().common.profile).toBeUndefined();
});

test('keeps an accepted consent while it is unsent and when an older profile arrives', async () => {
  let olderProfile: string | undefined;
  const respond: Responder = (_, [, path]) =>
    String(path).endsWith('/GetProfile') && olderProfile
      ? Promise.resolve(olderProfile)
      : undefined;
  const start = async () => {
    const app = await restartApp({ edition: 'corvanta', respond });
    // The app imports this at start, to send consents that are still unsent.
    await import('#games/consents/consents.ts');
    await app.firstPage();
    const { getMissingConsentPath } = await import('#app/navigation/missingConsent.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    return {
      ...app,
      missing: () => getMissingConsentPath(app.store.getState().common.profile),
      fetch: () => newAccountsApi().profile(app.store.getState().common.profileID, false),
    };
  };
  const firstRun = await start();
  await signUp(firstRun, 'Can');
  const { Profile } = await import('#messages/generated/apipb/profile.ts');
  const { toBase64 } = await import('#messages/base64.ts');
  olderProfile = toBase64(Profile.encode(await firstRun.fetch()));
  const { acceptDisclosure } = await import('#games/consents/consents.ts');
  expect(firstRun.missing()).toBe('/aydinlatma');
  phone.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'fail', status: 13 });
  firstRun.store.dispatch(acceptDisclosure());
  await firstRun.fetch();
  expect(firstRun.missing()).toBe('/mlConsent');

  const secondRun = await start();
  await secondRun.fetch();
  expect(secondRun.missing()).toBe('/mlConsent');
  phone.backend.faults.clear();
  const { hasUnsent, sendUnsent } = await import('#common/unsentData.ts');
  await sendUnsent();
  expect(hasUnsent()).toBe(false);
  await secondRun.fetch();
  expect(secondRun.missing()).toBe('/mlConsent');

  phone.backend.faults.set('*', { kind: 'drop' });
  const thirdRun = await start();
  expect(thirdRun.missing()).toBe('/mlConsent');
  phone.backend.faults.clear();
  olderProfile = undefined;
  expect((await thirdRun.fetch()).labels).toMatchObject({ corvanta_aydinlatma: 'true' });
  await signOut(thirdRun);
});

test('after a sign-in, retries loading the account five times with growing delays', async () => {
  const requestTimes: number[] = [];
  const rejectStream: Responder = (method, [, , , , , streamId]) => {
    if (method !== 'grpc.stream') return undefined;
    requestTimes.push(Date.now());
    const rejectedFrame = { streamId, done: true, error: 'refused' };
    queueMicrotask(() => DeviceEventEmitter.emit('ServerStreamData', rejectedFrame));
    return Promise.resolve();
  };
  const app = await restartApp({ respond: rejectStream });
  await app.firstPage();
  const session = await register(app);
  const { initAccount } = await import('#account/setUp/account.ts');
  vi.useFakeTimers();
  const done = initAccount(session, app.store.getState().common.cloud, true);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await done).toBe(false);
  const pauses = requestTimes.slice(1).map((time, i) => time - requestTimes[i]);
  expect(pauses).toEqual([1000, 2000, 3000, 4000, 5000]);
});
