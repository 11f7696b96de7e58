import { beforeEach, expect, test, vi } from 'vitest';
import {
  type GameEntryRequest,
  GameEntryRequest_RequestType,
} from '#messages/generated/apipb/account.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';
import { withPhone } from '../../shell/testing/phone.ts';
import type { GameRecord } from './record.ts';

const phone = withPhone({ inOtherForms: true });
const API = 'kavuni.v2.ApiService';
const SAVE_METHOD = `${API}/UpdateGameEntry`;
const email = 'settings@example.com';

/** Restarts the app on the same phone, and signs in the same family with the children Ann and Ben. */
async function start() {
  phone.restart();
  const { Alert, AppState } = await import('react-native');
  const alerts = vi.spyOn(Alert, 'alert').mockReturnValue();
  const appStateListeners = vi.spyOn(AppState, 'addEventListener');
  appStateListeners.mockClear();
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi, signOut } = await import('#sdk/accounts/index.ts');
  const { clearAccountState, selectChild, setSession, updateChildren } = await import(
    '#app/actions.ts'
  );
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { cachedChildren } = await import('#sdk/storage/index.ts');
  const { entryOf, readSettings } = await import('./savedData.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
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
  const addChild = (firstName: string) => api.addChild({ parentId, firstName, active: true });
  const children = cachedChildren() ?? [await addChild('Ann'), await addChild('Ben')];
  const [ann, ben] = children;
  if (!ann || !ben) throw new Error('no children');
  store.dispatch(updateChildren(...children));
  store.dispatch(selectChild(ann));
  const saveRequests = vi.spyOn(ApiService.prototype, 'updateGameEntry');
  return {
    ...(await import('./changeSettings.ts')),
    ...(await import('#common/unsentData.ts')),
    ann: ann.id,
    ben: ben.id,
    alerts,
    saveRequests,
    signIn,
    signOut,
    selectBen: () => store.dispatch(selectChild(ben)),
    refresh: () => api.children(parentId),
    clearAccount: () => store.dispatch(clearAccountState()),
    listGame: (gameId: string, visibleName: string) =>
      store.dispatch({
        type: 'GamesSetList',
        list: [{ gameId, visibleName } as GameRecord],
        games: [],
      }),
    selectedId: () => store.getState().common.child?.id,
    sentSettings: () =>
      saveRequests.mock.calls.map(([request]) =>
        JSON.parse(fromUtf8((request as GameEntryRequest).settings)),
      ),
    leaveApp: () => {
      for (const [, onChange] of appStateListeners.mock.calls) onChange('background');
    },
    async serviceSettings(childId: string, gameId: string) {
      return readSettings(entryOf(await new ApiService().getChild({ childId }), gameId));
    },
    /** Saves all settings of Ann's game, as another device would. */
    async changeOnOtherDevice(gameId: string, settings: object) {
      const type = GameEntryRequest_RequestType.SETTINGS;
      const request = { childId: ann.id, gameId, type, settings: toUtf8(JSON.stringify(settings)) };
      await new ApiService().updateGameEntry(request);
      saveRequests.mockClear();
    },
  };
}

const goOffline = () => {
  for (const call of ['GetChild', 'UpdateGameEntry'])
    phone.backend.faults.set(`${API}/${call}`, { kind: 'fail', status: 14 });
};

beforeEach(() => {
  phone.backend.faults.clear();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test("sends the changes of several screens together, for the right child, and keeps the game's other settings", async () => {
  const { ann, ben, serviceSettings, changeOnOtherDevice, changeSettings, sentSettings, ...app } =
    await start();
  await changeOnOtherDevice('g1', { breakfast: false, speed: 3 });
  changeSettings(ann, 'g1', { speed: 1 });
  changeSettings(ann, 'g1', { item_scene_a: true }, { delay: 1000 });
  app.selectBen();
  expect(app.unsentSettings(ann, 'g1')).toEqual({ speed: 1, item_scene_a: true });
  vi.advanceTimersByTime(999);
  await Promise.resolve();
  expect(sentSettings()).toEqual([]);
  const allChanges = { breakfast: false, speed: 1, item_scene_a: true };
  await vi.waitFor(() => expect(app.unsentSettings(ann, 'g1')).toEqual({}));
  expect(sentSettings()).toEqual([allChanges]);
  expect([await serviceSettings(ann, 'g1'), await serviceSettings(ben, 'g1')]).toEqual([
    allChanges,
    {},
  ]);
  expect(app.selectedId()).toBe(ben);
});

test('sends a change at once when the app goes to the background', async () => {
  const { ann, changeSettings, leaveApp, sentSettings } = await start();
  changeSettings(ann, 'g2', { speed: 1 });
  leaveApp();
  await vi.waitFor(() => expect(sentSettings()).toEqual([{ speed: 1 }]), { interval: 1 });
  vi.advanceTimersByTime(2000);
  expect(sentSettings()).toHaveLength(1);
});

test('shows no alert for changes made offline, and sends them after a restart', async () => {
  const firstRun = await start();
  const onFailed = vi.fn();
  const tellFailure = vi.fn();
  goOffline();
  firstRun.changeSettings(firstRun.ann, 'g3', { speed: 1 }, { onFailed });
  firstRun.changeSettings(firstRun.ann, 'g3', { speed: 2 }, { onFailed, tellFailure });
  firstRun.changeSettings(firstRun.ann, 'g3', { voice: false }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalledTimes(3));
  await firstRun.sendUnsent();
  expect(onFailed).toHaveBeenCalledTimes(3);
  expect(firstRun.alerts).not.toHaveBeenCalled();
  expect(tellFailure).not.toHaveBeenCalled();

  const { ann, serviceSettings, unsentSettings, sendUnsent, alerts } = await start();
  expect(unsentSettings(ann, 'g3')).toEqual({ speed: 2, voice: false });
  phone.backend.faults.clear();
  await sendUnsent();
  expect(await serviceSettings(ann, 'g3')).toEqual({ speed: 2, voice: false });
  expect(unsentSettings(ann, 'g3')).toEqual({});
  expect(alerts).not.toHaveBeenCalled();
});

test.each([
  ['keeps the newer setting of another device', 'fail', 5, 5],
  ['replaces a setting that another device left unchanged', 'fail', 3, 1],
  ['replaces an older change that was saved, though its response was lost', 'cut', undefined, 1],
] as const)('after a failed request, %s', async (gameId, kind, otherSpeed, expected) => {
  const { ann, serviceSettings, changeOnOtherDevice, changeSettings, unsentSettings, ...app } =
    await start();
  await changeOnOtherDevice(gameId, { speed: 3, voice: true });
  await app.refresh();
  phone.backend.faults.set(SAVE_METHOD, { kind, status: 14 });
  const onFailed = vi.fn();
  changeSettings(ann, gameId, { speed: 2 }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
  changeSettings(ann, gameId, { speed: 1 });
  await app.sendUnsent();
  phone.backend.faults.clear();
  if (otherSpeed) await changeOnOtherDevice(gameId, { speed: otherSpeed, voice: false });
  await app.sendUnsent();
  expect(unsentSettings(ann, gameId)).toEqual({});
  expect(await serviceSettings(ann, gameId)).toEqual({ speed: expected, voice: !otherSpeed });
});

test('sends a new change only after the running request has finished', async () => {
  const { ann, changeSettings, saveRequests, sentSettings, unsentSettings } = await start();
  const heldRequest = phone.holdRequest(SAVE_METHOD);
  changeSettings(ann, 'g4', { speed: 1 });
  vi.advanceTimersByTime(2000);
  const release = await heldRequest;
  changeSettings(ann, 'g4', { speed: 2 });
  vi.advanceTimersByTime(2000);
  expect(saveRequests).toHaveBeenCalledOnce();
  release();
  await vi.waitFor(() => expect(unsentSettings(ann, 'g4')).toEqual({}));
  expect(sentSettings().map(({ speed }) => speed)).toEqual([1, 2]);
});

test.each([
  ['at the first attempt', false, /^Please check/],
  // The parent may be on another page by then, so the alert names the game.
  ['at a later attempt', true, /^My Day\nPlease check/],
])(
  'shows an alert and discards a change that the service rejects %s',
  async (_case, isRetry, message) => {
    const { alerts, ann, changeSettings, hasUnsent, sendUnsent, unsentSettings, ...app } =
      await start();
    app.listGame('g5', 'My Day');
    const onFailed = vi.fn();
    if (isRetry) goOffline();
    else phone.backend.faults.set(SAVE_METHOD, { kind: 'fail', status: 3 });
    changeSettings(ann, 'g5', { speed: 1 }, { onFailed });
    await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
    phone.backend.faults.clear();
    phone.backend.faults.set(SAVE_METHOD, { kind: 'fail', status: 3 });
    await sendUnsent();
    await vi.waitFor(() => expect(hasUnsent()).toBe(false));
    expect(alerts.mock.calls).toEqual([['Failed', expect.stringMatching(message)]]);
    expect(unsentSettings(ann, 'g5')).toEqual({});
  },
);

test('keeps a change made while the service rejects the previous one', async () => {
  const { ann, changeSettings, hasUnsent, serviceSettings, unsentSettings } = await start();
  phone.backend.faults.set(SAVE_METHOD, { kind: 'fail', status: 3, times: 1 });
  const heldRequest = phone.holdRequest(SAVE_METHOD);
  changeSettings(ann, 'g9', { speed: 1 });
  vi.advanceTimersByTime(2000);
  const release = await heldRequest;
  const onDone = vi.fn();
  changeSettings(ann, 'g9', { voice: false }, { onDone });
  release();
  await vi.waitFor(() => expect(onDone).toHaveBeenCalledOnce());
  expect(await serviceSettings(ann, 'g9')).toEqual({ voice: false });
  expect([unsentSettings(ann, 'g9'), hasUnsent()]).toEqual([{}, false]);
});

test('discards unsent changes on sign-out, even if the same family signs in again', async () => {
  const { alerts, ann, changeSettings, saveRequests, signIn, signOut, ...app } = await start();
  goOffline();
  const onFailed = vi.fn();
  changeSettings(ann, 'g6', { speed: 1 }, { onFailed });
  await vi.waitFor(() => expect(onFailed).toHaveBeenCalled());
  const heldRequest = phone.holdRequest(`${API}/GetChild`);
  changeSettings(ann, 'g7', { speed: 1 });
  app.leaveApp();
  const release = await heldRequest;
  await signOut();
  app.clearAccount();
  // A page that closes after the sign-out may still save its text field.
  changeSettings(ann, 'g8', { speed: 1 });
  release();
  phone.backend.faults.clear();
  await signIn();
  vi.advanceTimersByTime(5000);
  await app.sendUnsent();
  expect(saveRequests).not.toHaveBeenCalled();
  // Requests that fail because of the sign-out show no alert.
  expect(alerts).not.toHaveBeenCalled();
  for (const game of ['g6', 'g7', 'g8']) expect(app.unsentSettings(ann, game)).toEqual({});
});
