import { beforeEach, expect, test, vi } from 'vitest';
import type { Child } from '#messages/generated/apipb/child.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const phone = withPhone({ inOtherForms: true });
const API = 'kavuni.v2.ApiService';
const email = 'outbox@example.com';

/** Restarts the app on the same phone, and signs in the same family. */
async function start() {
  const deviceCalls = phone.restart();
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { selectChild, setSession, updateChildren } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { cachedChildren } = await import('#sdk/storage/index.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
  const api = newAccountsApi();
  await api
    .register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' })
    .catch(() => {});
  const session = await api.login(email, 'playtime');
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  const children = cachedChildren() ?? [await api.addChild({ parentId, level: 1, active: true })];
  store.dispatch(updateChildren(...children));
  const [{ id }] = children;
  store.dispatch(selectChild(children[0]));
  return {
    ...(await import('./outbox.ts')),
    ApiService,
    deviceCalls,
    id,
    shownChild: () => store.getState().common.child,
    childAtService: () => new ApiService().getChild({ childId: id }),
  };
}

const goOffline = () => {
  for (const call of ['GetChild', 'UpdateProgress', 'UpdateGameEntry'])
    phone.backend.faults.set(`${API}/${call}`, { kind: 'fail', status: 14 });
};

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test('shows stars earned offline at once, and sends them once after a restart', async () => {
  const firstRun = await start();
  goOffline();
  firstRun.earnStars(2);
  firstRun.earnStars(1);
  firstRun.saveGameState('g', '{"page":1}');
  firstRun.saveGameState('g', '{"page":2}');
  await firstRun.earnStars(4);
  // 2 + 1 + 4 = 7 stars. Level 2 needs 6, so 1 counts towards level 3.
  const earnedProgress = { level: 2, levelStarCount: 1 };
  expect(firstRun.shownChild()).toMatchObject(earnedProgress);

  const {
    sendEarnedStars,
    sendGameStates,
    shownChild,
    childAtService,
    id,
    ApiService,
    unsentStates,
  } = await start();
  expect(shownChild()).toMatchObject(earnedProgress);
  expect(unsentStates(id).g).toBe('{"page":2}');
  phone.backend.faults.clear();

  // The child earns stars on another device.
  await new ApiService().updateProgress({ childId: id, starsEarned: 5, levelStarCount: 5 });
  const updateProgress = ApiService.prototype.updateProgress;
  vi.spyOn(ApiService.prototype, 'updateProgress').mockImplementationOnce(async function (
    this: InstanceType<typeof ApiService>,
    request,
  ) {
    await updateProgress.call(this, request);
    throw new Error('the response was lost');
  });
  await Promise.all([sendEarnedStars(), sendGameStates()]);
  expect(shownChild()).toMatchObject(earnedProgress);
  await sendEarnedStars();
  await sendEarnedStars();
  // With the other device's 5 there are 12 stars. Levels 2 and 3 need 6 each.
  const finalProgress = { level: 3, levelStarCount: 0 };
  expect(await childAtService()).toMatchObject(finalProgress);
  expect(shownChild()).toMatchObject(finalProgress);
  expect(fromUtf8((await childAtService()).games[0]?.localSettings ?? new Uint8Array())).toBe(
    '{"page":2}',
  );
  expect(unsentStates(id).g).toBeUndefined();
});

test("sends stars only once when the phone's storage is full, and discards those of a removed child", async () => {
  const { earnStars, sendEarnedStars, childAtService, ApiService, id } = await start();
  const { storage } = await import('#sdk/storage/index.ts');
  const previousCount = (await childAtService()).levelStarCount;
  goOffline();
  await earnStars(3);
  storage().db.execute_batch('PRAGMA query_only = ON');
  const requests = vi.spyOn(ApiService.prototype, 'updateProgress');
  phone.backend.faults.clear();
  await sendEarnedStars();
  await earnStars(2);
  await sendEarnedStars();
  expect(requests).toHaveBeenCalledTimes(2);
  expect((await childAtService()).levelStarCount).toBe(previousCount + 5);

  // When there is space again, the stars that were sent are deleted, and not sent again after a restart.
  storage().db.execute_batch('PRAGMA query_only = OFF');
  phone.backend.faults.set(`${API}/GetChild`, { kind: 'fail', status: 5 });
  await earnStars(1);
  const { scanItems } = await import('#sdk/storage/index.ts');
  expect(scanItems(`unsent-play:${id}`)).toEqual([]);
  phone.backend.faults.clear();
  const nextRun = await start();
  await nextRun.sendEarnedStars();
  expect((await nextRun.childAtService()).levelStarCount).toBe(previousCount + 5);
});

test.each([
  ['keeps the newer game state of another device', 'drop', ['1'], '9', '9'],
  ['keeps a newer state even if the failed request had arrived', 'cut', ['1'], '9', '9'],
  ['replaces an older state that had reached the service', 'cut', ['1', '2'], undefined, '2'],
] as const)('after a failed request, %s', async (gameId, kind, states, otherState, expected) => {
  const { GameEntryRequest_RequestType } = await import('#messages/generated/apipb/account.ts');
  const type = GameEntryRequest_RequestType.LOCALSETTINGS;
  const { ApiService, id, saveGameState } = await start();
  const playElsewhere = (state: string) =>
    new ApiService().updateGameEntry({ childId: id, gameId, type, settings: toUtf8(state) });
  for (const state of states) {
    phone.backend.faults.set(`${API}/UpdateGameEntry`, { kind });
    saveGameState(gameId, 'overtaken at once');
    await saveGameState(gameId, state);
    goOffline();
  }
  phone.backend.faults.clear();
  if (otherState) await playElsewhere(otherState);

  const nextRun = await start();
  await nextRun.sendGameStates();
  expect(nextRun.unsentStates(id)[gameId]).toBeUndefined();
  const stateOf = (child: Child | undefined) =>
    fromUtf8(child?.games.find((game) => game.id === gameId)?.localSettings ?? new Uint8Array());
  expect([stateOf(nextRun.shownChild()), stateOf(await nextRun.childAtService())]).toEqual([
    expected,
    expected,
  ]);

  // A state that is saved on this device later replaces the other device's, even if that was never loaded
  // here.
  await playElsewhere('10');
  await nextRun.saveGameState(gameId, '11');
  expect(stateOf(await nextRun.childAtService())).toBe('11');
  await playElsewhere('12');
  goOffline();
  await nextRun.saveGameState(gameId, '13');
  phone.backend.faults.clear();
  await nextRun.sendGameStates();
  expect(stateOf(await nextRun.childAtService())).toBe('13');
});

test('stores only the latest state of an unsent drawing after several failed requests', async () => {
  const { id, saveGameState } = await start();
  const { getItem } = await import('#sdk/storage/index.ts');
  phone.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'drop' });
  for (const line of 'abcde') await saveGameState('drawing', line.repeat(10_000));
  expect(getItem(`unsent-play:${id}`)?.length).toBeLessThan(11_000);
});

test('reports and discards a game state that the service rejects', async () => {
  const { deviceCalls, id, saveGameState, unsentStates } = await start();
  phone.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 3, times: 1 });
  await saveGameState('refused', '1');
  expect(unsentStates(id).refused).toBeUndefined();
  const where = 'events.android.saveLocalSettings';
  expect(deviceCalls).toContainEqual(
    expect.objectContaining({ detail: ['app:error', expect.objectContaining({ where })] }),
  );
});

test("sends the other games' states when the request for one game fails", async () => {
  const { id, saveGameState, sendGameStates, unsentStates } = await start();
  goOffline();
  for (const game of ['broken', 'sound']) await saveGameState(game, '1');
  const unsentGames = () => ['broken', 'sound'].filter((game) => unsentStates(id)[game]);
  expect(unsentGames()).toEqual(['broken', 'sound']);
  phone.backend.faults.clear();
  phone.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 13, times: 1 });
  await sendGameStates();
  expect(unsentGames()).toEqual(['broken']);
  await sendGameStates();
  expect(unsentGames()).toEqual([]);
});

test('renews a rejected session only once for several unsent states', async () => {
  const { saveGameState, sendGameStates } = await start();
  const { Session } = await import('#sdk/session/index.ts');
  goOffline();
  for (const game of ['a', 'b', 'c']) await saveGameState(game, '1');
  phone.backend.faults.clear();
  phone.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 16 });
  const renew = vi.spyOn(Session.prototype, 'renew').mockResolvedValue();
  await sendGameStates();
  expect(renew).toHaveBeenCalledOnce();
  phone.backend.faults.clear();
});

test('sends the stars of a day offline in one request for each level, not for each game', async () => {
  const { earnStars, sendEarnedStars, childAtService, ApiService } = await start();
  const { totalStarsOf } = await import('./stars.ts');
  const childBefore = await childAtService();
  goOffline();
  for (let game = 0; game < 40; game++) await earnStars(1);
  phone.backend.faults.clear();
  const requests = vi.spyOn(ApiService.prototype, 'updateProgress');
  await sendEarnedStars();
  const childAfter = await childAtService();
  expect(totalStarsOf(childAfter)).toBe(totalStarsOf(childBefore) + 40);
  expect(childAfter.level).toBeGreaterThan(childBefore.level + 1);
  expect(requests.mock.calls.length).toBeLessThanOrEqual(childAfter.level - childBefore.level + 1);
});

test('sends stars only once when their request has to wait for the upload of a drawing', async () => {
  const { earnStars, saveGameState, sendEarnedStars, ApiService } = await start();
  const requests = vi.spyOn(ApiService.prototype, 'updateProgress');
  const drawing = 'x'.repeat(500_000);
  await saveGameState('draw', drawing);
  const [heldGetChild, heldDrawing, heldStars] = [
    '/GetChild',
    '/UpdateGameEntry',
    '/UpdateProgress',
  ].map(phone.holdRequest);
  const starsSent = earnStars(3);
  const releaseGetChild = await heldGetChild;
  saveGameState('draw', `${drawing}x`);
  releaseGetChild?.();
  const releaseDrawing = await heldDrawing;
  await vi.advanceTimersByTimeAsync(100);
  // The upload takes 90 s. The stars are only sent after it, so it is still too early to send them again.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 90_000);
  releaseDrawing?.();
  await heldStars;
  await phone.finishWithin(30, starsSent);
  await phone.finishWithin(30, sendEarnedStars());
  clock.mockRestore();
  expect(requests).toHaveBeenCalledOnce();
});
