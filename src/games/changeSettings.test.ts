import { beforeEach, expect, test, vi } from 'vitest';
import {
  type GameEntryRequest,
  GameEntryRequest_RequestType,
} from '#messages/generated/apipb/account.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';
import { withPhone } from '../../shell/testing/phone.ts';
import type { GameRecord } from './record.ts';

const held = withPhone({ inOtherForms: true });
const API = 'kavuni.v2.ApiService';
const SAVE = `${API}/UpdateGameEntry`;
const email = 'settings@example.com';

/** A fresh process on the same phone, with the family that it knows signed in: Ann and Ben. */
async function start() {
  held.restart();
  const { Alert, AppState } = await import('react-native');
  const alerts = vi.spyOn(Alert, 'alert').mockReturnValue();
  const appStates = vi.spyOn(AppState, 'addEventListener');
  appStates.mockClear();
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi, signOut } = await import('#sdk/accounts/index.ts');
  const { forgetAccount, selectChild, setSession, updateChildren } = await import(
    '#app/actions.ts'
  );
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { cachedChildren } = await import('#sdk/storage/index.ts');
  const { entryOf, readSettings } = await import('./savedData.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  const api = newAccountsApi();
  await api
    .register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' })
    .catch(() => {});
  const signIn = async () => {
    const session = await api.login(email, 'playtime');
    store.dispatch(setSession(session));
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
    session.setAuthHeaderToGrpc();
    return session.profileID;
  };
  const parentId = await signIn();
  const add = (firstName: string) => api.addChild({ parentId, firstName, active: true });
  const children = cachedChildren() ?? [await add('Ann'), await add('Ben')];
  const [ann, ben] = children;
  if (!ann || !ben) throw new Error('no children');
  store.dispatch(updateChildren(...children));
  store.dispatch(selectChild(ann));
  const saves = vi.spyOn(ApiService.prototype, 'updateGameEntry');
  return {
    ...(await import('./changeSettings.ts')),
    ...(await import('#common/waiting.ts')),
    ann: ann.id,
    ben: ben.id,
    alerts,
    saves,
    signIn,
    signOut,
    select: () => store.dispatch(selectChild(ben)),
    refresh: () => api.children(parentId),
    forget: () => store.dispatch(forgetAccount()),
    listGame: (gameId: string, visibleName: string) =>
      store.dispatch({
        type: 'GamesSetList',
        list: [{ gameId, visibleName } as GameRecord],
        games: [],
      }),
    selected: () => store.getState().common.child?.id,
    sent: () =>
      saves.mock.calls.map(([request]) =>
        JSON.parse(fromUtf8((request as GameEntryRequest).settings)),
      ),
    leaveApp: () => {
      for (const [, tell] of appStates.mock.calls) tell('background');
    },
    async atService(childId: string, gameId: string) {
      return readSettings(entryOf(await new ApiService().getChild({ childId }), gameId));
    },
    /** Another device sends all settings of the game, as it knows them. */
    async changeElsewhere(gameId: string, settings: object) {
      const type = GameEntryRequest_RequestType.SETTINGS;
      const request = { childId: ann.id, gameId, type, settings: toUtf8(JSON.stringify(settings)) };
      await new ApiService().updateGameEntry(request);
      saves.mockClear();
    },
  };
}

const goOffline = () => {
  for (const call of ['GetChild', 'UpdateGameEntry'])
    held.backend.faults.set(`${API}/${call}`, { kind: 'fail', status: 14 });
};

beforeEach(() => {
  held.backend.faults.clear();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test('changes of several screens are sent together, for the child they were made for, and leave those of another device', async () => {
  const { ann, ben, atService, changeElsewhere, changeSettings, sent, ...app } = await start();
  await changeElsewhere('g1', { breakfast: false, speed: 3 });
  changeSettings(ann, 'g1', { speed: 1 });
  changeSettings(ann, 'g1', { item_scene_a: true }, { delay: 1000 });
  app.select();
  expect(app.unsavedSettings(ann, 'g1')).toEqual({ speed: 1, item_scene_a: true });
  vi.advanceTimersByTime(999);
  await Promise.resolve();
  expect(sent()).toEqual([]);
  const all = { breakfast: false, speed: 1, item_scene_a: true };
  await vi.waitFor(() => expect(app.unsavedSettings(ann, 'g1')).toEqual({}));
  expect(sent()).toEqual([all]);
  expect([await atService(ann, 'g1'), await atService(ben, 'g1')]).toEqual([all, {}]);
  expect(app.selected()).toBe(ben);
});

test('what waits is sent at once when the app goes out of sight', async () => {
  const { ann, changeSettings, leaveApp, sent } = await start();
  changeSettings(ann, 'g2', { speed: 1 });
  leaveApp();
  await vi.waitFor(() => expect(sent()).toEqual([{ speed: 1 }]), { interval: 1 });
  vi.advanceTimersByTime(2000);
  expect(sent()).toHaveLength(1);
});

test('what could not be saved alarms nobody, outlives the app, and arrives later', async () => {
  const first = await start();
  const onFailed = vi.fn();
  const tellFailure = vi.fn();
  goOffline();
  first.changeSettings(first.ann, 'g3', { speed: 1 }, { onFailed });
  first.changeSettings(first.ann, 'g3', { speed: 2 }, { onFailed, tellFailure });
  first.changeSettings(first.ann, 'g3', { voice: false }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalledTimes(3));
  await first.sendWaiting();
  expect(onFailed).toHaveBeenCalledTimes(3);
  expect(first.alerts).not.toHaveBeenCalled();
  expect(tellFailure).not.toHaveBeenCalled();

  const { ann, atService, unsavedSettings, sendWaiting, alerts } = await start();
  expect(unsavedSettings(ann, 'g3')).toEqual({ speed: 2, voice: false });
  held.backend.faults.clear();
  await sendWaiting();
  expect(await atService(ann, 'g3')).toEqual({ speed: 2, voice: false });
  expect(unsavedSettings(ann, 'g3')).toEqual({});
  expect(alerts).not.toHaveBeenCalled();
});

test.each([
  ['gives way to what another device has chosen since', 'fail', 5, 5],
  ['replaces what it was made over', 'fail', 3, 1],
  ['replaces what had arrived without an answer', 'cut', undefined, 1],
] as const)('a change that has waited %s', async (gameId, kind, elsewhere, expected) => {
  const { ann, atService, changeElsewhere, changeSettings, unsavedSettings, ...app } =
    await start();
  await changeElsewhere(gameId, { speed: 3, voice: true });
  await app.refresh();
  held.backend.faults.set(SAVE, { kind, status: 14 });
  const onFailed = vi.fn();
  changeSettings(ann, gameId, { speed: 2 }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
  changeSettings(ann, gameId, { speed: 1 });
  await app.sendWaiting();
  held.backend.faults.clear();
  if (elsewhere) await changeElsewhere(gameId, { speed: elsewhere, voice: false });
  await app.sendWaiting();
  expect(unsavedSettings(ann, gameId)).toEqual({});
  expect(await atService(ann, gameId)).toEqual({ speed: expected, voice: !elsewhere });
});

test('a change during a save is sent after it', async () => {
  const { ann, changeSettings, saves, sent, unsavedSettings } = await start();
  const isReached = held.silence(SAVE);
  changeSettings(ann, 'g4', { speed: 1 });
  vi.advanceTimersByTime(2000);
  const letGo = await isReached;
  changeSettings(ann, 'g4', { speed: 2 });
  vi.advanceTimersByTime(2000);
  expect(saves).toHaveBeenCalledOnce();
  letGo();
  await vi.waitFor(() => expect(unsavedSettings(ann, 'g4')).toEqual({}));
  expect(sent().map(({ speed }) => speed)).toEqual([1, 2]);
});

test.each([
  ['at once', false, /^Please check/],
  // The parent is elsewhere by then.
  ['after it has waited', true, /^My Day\nPlease check/],
])(
  'what the service refuses %s is told, and no longer shown as if it were saved',
  async (_case, waits, message) => {
    const { alerts, ann, changeSettings, isWaiting, sendWaiting, unsavedSettings, ...app } =
      await start();
    app.listGame('g5', 'My Day');
    const onFailed = vi.fn();
    if (waits) goOffline();
    else held.backend.faults.set(SAVE, { kind: 'fail', status: 3 });
    changeSettings(ann, 'g5', { speed: 1 }, { onFailed });
    await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
    held.backend.faults.clear();
    held.backend.faults.set(SAVE, { kind: 'fail', status: 3 });
    await sendWaiting();
    await vi.waitFor(() => expect(isWaiting()).toBe(false));
    expect(alerts.mock.calls).toEqual([['Failed', expect.stringMatching(message)]]);
    expect(unsavedSettings(ann, 'g5')).toEqual({});
  },
);

test('a sign-out ends what waits and what has failed, also for the same family later', async () => {
  const { alerts, ann, changeSettings, saves, signIn, signOut, ...app } = await start();
  goOffline();
  const onFailed = vi.fn();
  changeSettings(ann, 'g6', { speed: 1 }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
  const isReached = held.silence(`${API}/GetChild`);
  changeSettings(ann, 'g7', { speed: 1 });
  app.leaveApp();
  const letGo = await isReached;
  await signOut();
  app.forget();
  // A page that closes with the account may still have held a number.
  changeSettings(ann, 'g8', { speed: 1 });
  letGo();
  held.backend.faults.clear();
  await signIn();
  vi.advanceTimersByTime(5000);
  await app.sendWaiting();
  expect(saves).not.toHaveBeenCalled();
  // Nobody here waits for what has ended with the account.
  expect(alerts).not.toHaveBeenCalled();
  for (const game of ['g6', 'g7', 'g8']) expect(app.unsavedSettings(ann, game)).toEqual({});
});
