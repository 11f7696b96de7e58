import { beforeEach, expect, test, vi } from 'vitest';
import type { Child } from '#messages/generated/apipb/child.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone({ inOtherForms: true });
const API = 'kavuni.v2.ApiService';
const email = 'outbox@example.com';

/** A fresh process on the same phone, with the family that it knows signed in. */
async function start() {
  const asked = held.restart();
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { selectChild, setSession, updateChildren } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const { cachedChildren } = await import('#sdk/storage/index.ts');
  updateServiceAddresses(held.backend.rpcAddress);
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
    asked,
    id,
    shown: () => store.getState().common.child,
    atService: () => new ApiService().getChild({ childId: id }),
  };
}

const goOffline = () => {
  for (const call of ['GetChild', 'UpdateProgress', 'UpdateGameEntry'])
    held.backend.faults.set(`${API}/${call}`, { kind: 'fail', status: 14 });
};

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test('what is won offline shows at once, outlives the app and is counted once', async () => {
  const first = await start();
  goOffline();
  first.earnStars(2);
  first.earnStars(1);
  first.keepGameState('g', '{"page":1}');
  first.keepGameState('g', '{"page":2}');
  await first.earnStars(4);
  const won = { level: 2, levelStarCount: 1 };
  expect(first.shown()).toMatchObject(won);

  const { sendWonStars, sendGameStates, shown, atService, id, ApiService, unsentStates } =
    await start();
  expect(shown()).toMatchObject(won);
  expect(unsentStates(id).g).toBe('{"page":2}');
  held.backend.faults.clear();

  // Meanwhile on another device
  await new ApiService().updateProgress({ childId: id, starsEarned: 5, levelStarCount: 5 });
  const send = ApiService.prototype.updateProgress;
  vi.spyOn(ApiService.prototype, 'updateProgress').mockImplementationOnce(async function (
    this: InstanceType<typeof ApiService>,
    request,
  ) {
    await send.call(this, request);
    throw new Error('the answer was lost');
  });
  await Promise.all([sendWonStars(), sendGameStates()]);
  expect(shown()).toMatchObject(won);
  await sendWonStars();
  await sendWonStars();
  // 5 + 2 reach level 2; 1 + 1 + 4 reach level 3.
  const all = { level: 3, levelStarCount: 0 };
  expect(await atService()).toMatchObject(all);
  expect(shown()).toMatchObject(all);
  expect(fromUtf8((await atService()).games[0]?.localSettings ?? new Uint8Array())).toBe(
    '{"page":2}',
  );
  expect(unsentStates(id).g).toBeUndefined();
});

test('on a full phone, stars reach the service once, and those of a removed child are given up', async () => {
  const { earnStars, sendWonStars, atService, ApiService, id } = await start();
  const { storage } = await import('#sdk/storage/index.ts');
  const before = (await atService()).levelStarCount;
  goOffline();
  await earnStars(3);
  storage().db.execute_batch('PRAGMA query_only = ON');
  const calls = vi.spyOn(ApiService.prototype, 'updateProgress');
  held.backend.faults.clear();
  await sendWonStars();
  await earnStars(2);
  await sendWonStars();
  expect(calls).toHaveBeenCalledTimes(2);
  expect((await atService()).levelStarCount).toBe(before + 5);

  // There is room again: what has been sent stays sent after a restart.
  storage().db.execute_batch('PRAGMA query_only = OFF');
  held.backend.faults.set(`${API}/GetChild`, { kind: 'fail', status: 5 });
  await earnStars(1);
  const { scanItems } = await import('#sdk/storage/index.ts');
  expect(scanItems(`unsent-play:${id}`)).toEqual([]);
  held.backend.faults.clear();
  const again = await start();
  await again.sendWonStars();
  expect((await again.atService()).levelStarCount).toBe(before + 5);
});

test.each([
  ['had not arrived arrive, also at a service that does not count them', 0, 0, 6],
  ['had arrived are not sent again, whatever the level tells', 99, 100, 5],
])(
  'stars that an earlier version sent and that %s',
  async (_, before, totalStarCount, expected) => {
    const { sendWonStars, atService, ApiService, id } = await start();
    const { setItem } = await import('#sdk/storage/index.ts');
    const progress = { starsEarned: 5, newLevel: 10, levelStarCount: 5 };
    await new ApiService().updateProgress({ childId: id, ...progress });
    setItem(`unsent-play:${id}`, JSON.stringify({ stars: [1], states: {}, before }));
    const ask = ApiService.prototype.getChild;
    vi.spyOn(ApiService.prototype, 'getChild').mockImplementation(async function (
      this: InstanceType<typeof ApiService>,
      request,
    ) {
      return { ...(await ask.call(this, request)), totalStarCount };
    });
    await sendWonStars();
    expect((await atService()).levelStarCount).toBe(expected);
  },
);

test.each([
  ['gives way to what the child has played elsewhere since', 'drop', ['1'], '9', '9'],
  ['gives way to it though it had arrived before', 'cut', ['1'], '9', '9'],
  ['follows what had arrived without an answer', 'cut', ['1', '2'], undefined, '2'],
  ['arrives when an earlier version kept it', 'drop', ['1'], undefined, '1'],
] as const)("a game's state that waits %s", async (gameId, kind, states, elsewhere, expected) => {
  const { GameEntryRequest_RequestType } = await import('#messages/generated/apipb/account.ts');
  const type = GameEntryRequest_RequestType.LOCALSETTINGS;
  const { ApiService, id, keepGameState } = await start();
  const playElsewhere = (state: string) =>
    new ApiService().updateGameEntry({ childId: id, gameId, type, settings: toUtf8(state) });
  for (const state of states) {
    held.backend.faults.set(`${API}/UpdateGameEntry`, { kind });
    keepGameState(gameId, 'overtaken at once');
    await keepGameState(gameId, state);
    goOffline();
  }
  held.backend.faults.clear();
  if (elsewhere) await playElsewhere(elsewhere);
  const { setItem } = await import('#sdk/storage/index.ts');
  if (gameId.includes('earlier version'))
    setItem(`unsent-play:${id}`, JSON.stringify({ stars: [], states: { [gameId]: '1' } }));

  const next = await start();
  await next.sendGameStates();
  expect(next.unsentStates(id)[gameId]).toBeUndefined();
  const stateOf = (child: Child | undefined) =>
    fromUtf8(child?.games.find((game) => game.id === gameId)?.localSettings ?? new Uint8Array());
  expect([stateOf(next.shown()), stateOf(await next.atService())]).toEqual([expected, expected]);

  // This device has not heard of it, but plays later.
  await playElsewhere('10');
  await next.keepGameState(gameId, '11');
  expect(stateOf(await next.atService())).toBe('11');
  await playElsewhere('12');
  goOffline();
  await next.keepGameState(gameId, '13');
  held.backend.faults.clear();
  await next.sendGameStates();
  expect(stateOf(await next.atService())).toBe('13');
});

test('a drawing that waits is kept once, however often it was sent in vain', async () => {
  const { id, keepGameState } = await start();
  const { getItem } = await import('#sdk/storage/index.ts');
  held.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'drop' });
  for (const line of 'abcde') await keepGameState('drawing', line.repeat(10_000));
  expect(getItem(`unsent-play:${id}`)?.length).toBeLessThan(11_000);
});

test('a drawing that waited through an update of the app follows what had arrived of it', async () => {
  const { GameEntryRequest_RequestType } = await import('#messages/generated/apipb/account.ts');
  const type = GameEntryRequest_RequestType.LOCALSETTINGS;
  const { ApiService, id: childId, atService, sendGameStates } = await start();
  const { setItem } = await import('#sdk/storage/index.ts');
  const [gameId, arrived, latest] = ['updated', 'a line', 'a line and a circle'];
  await new ApiService().updateGameEntry({ childId, gameId, type, settings: toUtf8(arrived) });
  const held = { [gameId]: ['', arrived] };
  const unsent = { stars: [], states: { [gameId]: latest }, held, keptAt: { [gameId]: 1 } };
  setItem(`unsent-play:${childId}`, JSON.stringify(unsent));
  await sendGameStates();
  const entry = (await atService()).games.find(({ id }) => id === gameId);
  expect(fromUtf8(entry?.localSettings ?? new Uint8Array())).toBe(latest);
});

test("a game's state that the service refuses is reported, and waits no longer", async () => {
  const { asked, id, keepGameState, unsentStates } = await start();
  held.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 3, times: 1 });
  await keepGameState('refused', '1');
  expect(unsentStates(id).refused).toBeUndefined();
  const where = 'events.android.saveLocalSettings';
  expect(asked).toContainEqual(
    expect.objectContaining({ detail: ['app:error', expect.objectContaining({ where })] }),
  );
});

test("a game's state that the service refuses for now holds up no other game's", async () => {
  const { id, keepGameState, sendGameStates, unsentStates } = await start();
  goOffline();
  for (const game of ['broken', 'sound']) await keepGameState(game, '1');
  const waiting = () => ['broken', 'sound'].filter((game) => unsentStates(id)[game]);
  expect(waiting()).toEqual(['broken', 'sound']);
  held.backend.faults.clear();
  held.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 13, times: 1 });
  await sendGameStates();
  expect(waiting()).toEqual(['broken']);
  await sendGameStates();
  expect(waiting()).toEqual([]);
});

test('a session that is refused is renewed once for all that waits, not for each', async () => {
  const { keepGameState, sendGameStates } = await start();
  const { Session } = await import('#sdk/session/index.ts');
  goOffline();
  for (const game of ['a', 'b', 'c']) await keepGameState(game, '1');
  held.backend.faults.clear();
  held.backend.faults.set(`${API}/UpdateGameEntry`, { kind: 'fail', status: 16 });
  const renew = vi.spyOn(Session.prototype, 'renew').mockResolvedValue();
  await sendGameStates();
  expect(renew).toHaveBeenCalledOnce();
  held.backend.faults.clear();
});

test('what a child wins in a day without a network needs one report a level, not one a game', async () => {
  const { earnStars, sendWonStars, atService, ApiService } = await start();
  const { starsOf } = await import('./stars.ts');
  const before = await atService();
  goOffline();
  for (let game = 0; game < 40; game++) await earnStars(1);
  held.backend.faults.clear();
  const reports = vi.spyOn(ApiService.prototype, 'updateProgress');
  await sendWonStars();
  const after = await atService();
  expect(starsOf(after)).toBe(starsOf(before) + 40);
  expect(after.level).toBeGreaterThan(before.level + 1);
  expect(reports.mock.calls.length).toBeLessThanOrEqual(after.level - before.level + 1);
});

test('stars whose report had to wait for a drawing are not sent twice either', async () => {
  const { earnStars, keepGameState, sendWonStars, ApiService } = await start();
  const reports = vi.spyOn(ApiService.prototype, 'updateProgress');
  const drawing = 'x'.repeat(500_000);
  await keepGameState('draw', drawing);
  const [read, drawn, reported] = ['/GetChild', '/UpdateGameEntry', '/UpdateProgress'].map(
    held.silence,
  );
  const isOver = earnStars(3);
  const answerRead = await read;
  keepGameState('draw', `${drawing}x`);
  answerRead?.();
  const answerDrawn = await drawn;
  await vi.advanceTimersByTimeAsync(100);
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 90_000);
  answerDrawn?.();
  await reported;
  await held.within(30, isOver);
  await held.within(30, sendWonStars());
  clock.mockRestore();
  expect(reports).toHaveBeenCalledOnce();
});
