import { beforeEach, expect, test, vi } from 'vitest';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone({ inOtherForms: true });
const HISTORY = 'kavuni.child.v1.LearningPath/History';

let parents = 0;

/** A family with two children and six games that stand on the path. */
async function family() {
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  const api = newAccountsApi();
  const email = `path${parents++}@example.com`;
  await api.register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' });
  const session = await api.login(email, 'playtime');
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  const children = [
    await api.addChild({ parentId, firstName: 'Can', active: true }),
    await api.addChild({ parentId, firstName: 'Ece' }),
  ];
  const labels = { 'lp-weight': '100', 'lp-frequency': '4', 'lp-penalty': '40' };
  const games = ['a', 'b', 'c', 'd', 'e', 'f'].map((gameId) =>
    GameRelease.create({
      gameId,
      version: '1.0.0',
      gameManifest: { labels, languages: ['en'], metadata: [{ language: 'en' }] },
    }),
  );
  store.dispatch({ type: 'GamesSuccess', games });
  store.dispatch({ type: 'CommonChildrenUpdate', children });
  store.dispatch({ type: 'CommonProfileUpdate', profile: await api.profile(parentId, false) });
  return { store, children, games };
}

async function start() {
  held.restart();
  const { store, children, games } = await family();
  const { learningPathData } = await import('./learningPathData.ts');
  const levels = await import('./levels.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { LearningPath } = await import('#sdk/rpc/clients.ts');
  const [can, ece] = children;
  if (!can || !ece) throw new Error('no children');
  const select = (child: typeof can) => store.dispatch({ type: 'CommonChildrenSelect', child });
  select(can);
  return {
    ece,
    levels,
    path: learningPathData(can.id),
    pathOf: learningPathData,
    select,
    id: can.id,
    lp: () => store.getState().lp,
    games,
    gamesOfChild: () => Object.keys(store.getState().games.listKv),
    gamesRevision: () => store.getState().games.revision,
    setGames: (releases: GameRelease[]) => {
      store.dispatch({ type: 'GamesSuccess', games: releases });
      store.dispatch({ type: 'GamesSetList', list: [], games: [], ignorePrev: true });
    },
    /** As a page does that lacks them. */
    async fetchGames(offered: GameRelease[]) {
      const { fetchGamesAndCategories } = await import('../actions.ts');
      const { content } = held.backend;
      const before = content.games;
      content.games = offered;
      await store.dispatch(fetchGamesAndCategories());
      content.games = before;
    },
    signOut: () => store.dispatch({ type: '__RESET__' }),
    /** As the game runner does at the end of a game. */
    play(from: number, to = from) {
      storage().db.execute(
        `UPDATE learning_path_levels SET completed_at = 5, num_of_play = num_of_play + 1,
total_stars_earned = total_stars_earned + 3, revision = revision + 1
WHERE child_id = $1 AND level BETWEEN $2 AND $3`,
        [can.id, from, to],
      );
    },
    /** The child takes up another device. */
    forget: () => storage().db.execute('DELETE FROM learning_path_levels'),
    async atService() {
      const { progress } = await new LearningPath().history({ childId: can.id, edition: 'kavuni' });
      return progress.sort((a, b) => a.level - b.level);
    },
  };
}

beforeEach(() => {
  vi.clearAllMocks();
  for (const level of ['log', 'warn', 'info'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});

test('ten levels stand ready, and ten more whenever all are completed', async () => {
  const { path, levels, id, lp, play, atService } = await start();
  await path.refresh();
  expect(lp()).toMatchObject({ currentLevel: 1, levels: [{ level: 0 }] });

  await path.prepareLevels({});
  await path.prepareLevels({});
  expect(lp()).toMatchObject({ currentLevel: 1, revision: 2 });
  expect(lp().levels.map(({ level }) => level)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(levels.checkLevelsReady(id)).toBe(true);
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));

  play(1, 9);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 10, animLevel: 1, stage: 'animate-progress' });
  expect(lp().levels).toHaveLength(11);
  play(10);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 11, animLevel: 10 });
  expect(lp().levels).toHaveLength(21);
  expect(levels.getLevel(id, 20)?.completedAt).toBeUndefined();
  await vi.waitFor(async () => expect(await atService()).toHaveLength(20));
});

test('on a full phone a play opens the next level and reaches the service', async () => {
  const { path, id, lp, play, atService } = await start();
  const { completeLevel } = await import('../../../shell/games/path.ts');
  const { sendWaiting } = await import('#common/waiting.ts');
  const { setItem, storage } = await import('#sdk/storage/index.ts');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  play(1, 9);
  await path.sync();
  const { db } = storage();
  db.execute_batch('PRAGMA query_only = ON');
  held.backend.faults.set(HISTORY, { kind: 'fail', status: 14 });
  completeLevel(id, 10, 1);
  completeLevel(id, 10, 2);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 11, animLevel: 10 });
  expect(lp().levels).toHaveLength(21);
  held.backend.faults.clear();
  await sendWaiting();
  expect((await atService())[9]).toMatchObject({ numberOfPlay: 2, totalStarsEarned: 3 });

  // There is room again.
  db.execute_batch('PRAGMA query_only = OFF');
  setItem('room', '');
  const stored = db.query(
    'SELECT level, total_stars_earned, revision FROM learning_path_levels WHERE child_id = $1 AND level > 9',
    [id],
  );
  const rows = stored.map((row) => row).value;
  expect([rows?.length, rows?.[0]]).toEqual([11, [10, 3, 2]]);
});

test('a full phone shows what the child has played on another device', async () => {
  const { path, levels, id, play, forget, atService } = await start();
  const { storage } = await import('#sdk/storage/index.ts');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await path.prepareLevels({});
  play(1, 4);
  await path.sync();
  await vi.waitFor(async () => expect((await atService())[3]?.completedAt).toBeDefined());
  const played = levels.getLevels(id);
  const games = levels.getLevelGames(id).sort();
  forget();
  storage().db.execute_batch('PRAGMA query_only = ON');
  await path.sync();
  storage().db.execute_batch('PRAGMA query_only = OFF');
  expect(levels.getLevels(id)).toEqual(played);
  expect(levels.getLevelGames(id).sort()).toEqual(games);
});

test('a test shapes the path of a child who has only looked at it', async () => {
  const { path, levels, id, play, atService } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  const games = () => levels.getLevels(id).map(({ gameId }) => gameId);
  const before = games();
  await path.prepareLevels({ music: 1000 });
  const after = games();
  expect(after).not.toEqual(before);
  await vi.waitFor(async () =>
    expect((await atService()).map(({ gameId }) => gameId)).toEqual(after),
  );
  play(1);
  await path.prepareLevels({ puzzle: 1000 });
  expect(games()).toEqual(after);
});

test('a second device goes on where the first one stopped, and the first learns of it', async () => {
  const { path, lp, play, forget, atService, levels, id } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  play(1, 3);
  held.backend.faults.set(HISTORY, { kind: 'fail', status: 14 });
  await path.sync();
  // Played without a connection: kept, shown, and sent later.
  expect(lp().currentLevel).toBe(4);
  held.backend.faults.clear();
  expect((await atService()).filter(({ completedAt }) => completedAt)).toEqual([]);
  await path.sync();
  await vi.waitFor(async () =>
    expect((await atService()).map(({ revision }) => revision)).toEqual([
      2, 2, 2, 1, 1, 1, 1, 1, 1, 1,
    ]),
  );

  const first = levels.getLevels(id);
  forget();
  await path.syncIfEmpty();
  expect(lp().currentLevel).toBe(4);
  expect(levels.getLevels(id)).toEqual(first);
  play(4);
  await path.sync();
  await vi.waitFor(async () => expect((await atService())[3]?.revision).toBe(2));

  forget();
  for (const { level, gameId } of first) levels.addIncompleteLevel(id, level, gameId);
  await path.sync();
  expect(lp().currentLevel).toBe(5);
});

test('neither a long path nor a class with new plays takes a call to the phone for each', async () => {
  const { path, levels, id, lp } = await start();
  const { LearningPath } = await import('#sdk/rpc/clients.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { childrenWithNewPlays } = await import('./service.ts');
  const { db } = storage();
  const won = Array.from({ length: 300 }, (_, i) => ({
    level: i + 1,
    gameId: 'a',
    numberOfPlay: 2,
    completedAt: { seconds: 5n, nanos: 0 },
  }));
  await new LearningPath().batchUserProgress({ childId: id, edition: 'kavuni', levels: won });
  const writes = vi.spyOn(db, 'execute');
  await path.sync();
  expect(lp().currentLevel).toBe(301);
  expect(levels.getLevel(id, 300)).toMatchObject({ numberOfPlay: 2, completedAt: new Date(5000) });
  expect(writes.mock.calls.length).toBeLessThan(50);

  db.execute('UPDATE learning_path_levels SET child_id = $1 || level WHERE child_id = $2', [
    'student',
    id,
  ]);
  const reads = vi.spyOn(db, 'query');
  expect(childrenWithNewPlays()).toHaveLength(300);
  expect(reads.mock.calls.length).toBeLessThan(5);
});

test('a path that was made while the service was slow yields to what was played elsewhere', async () => {
  const { path, levels, id, lp, play, forget, atService } = await start();
  const reports = 'kavuni.child.v1.LearningPath/BatchUserProgress';
  held.backend.faults.set(reports, { kind: 'fail', status: 14 });
  await path.prepareLevels({});
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalled());
  play(1, 3);
  const played = levels.getLevels(id);
  held.backend.faults.clear();
  await path.sync();
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));

  forget();
  await path.prepareLevels({ music: 1000 });
  await path.sync();
  expect(lp().currentLevel).toBe(4);
  expect(levels.getLevels(id).slice(0, 3)).toMatchObject(
    played.slice(0, 3).map(({ gameId, starsEarned }) => ({ gameId, starsEarned })),
  );
});

test('what one device won later is not replaced by the many plays of another', async () => {
  const { path, levels, id, play, forget, atService } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  for (let i = 0; i < 4; i++) play(1);
  await path.refresh(true);
  await vi.waitFor(async () => expect((await atService())[0]?.numberOfPlay).toBe(4));
  await vi.waitFor(() => expect(levels.getLevel(id, 1)?.revision).toBe(2));
  const [first] = await atService();

  forget();
  await path.sync();
  play(1);
  await path.sync();
  await vi.waitFor(async () => expect((await atService())[0]?.numberOfPlay).toBe(5));

  // Back at the first device
  if (first) levels.forceUpdateLevel(id, first);
  await path.sync();
  expect(levels.getLevel(id, 1)).toMatchObject({ numberOfPlay: 5, starsEarned: 15 });
});

test('a service that answers a report without revisions takes the next play too', async () => {
  const { path, play, atService } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  const { LearningPath } = await import('#sdk/rpc/clients.ts');
  const send = LearningPath.prototype.batchUserProgress;
  vi.spyOn(LearningPath.prototype, 'batchUserProgress').mockImplementation(async function (
    this: InstanceType<typeof LearningPath>,
    request,
  ) {
    await send.call(this, request);
    return { progress: (await atService()).map((level) => ({ ...level, revision: 0 })) };
  });
  for (const numberOfPlay of [1, 2]) {
    play(1);
    await path.sync();
    expect((await atService())[0]).toMatchObject({ numberOfPlay });
  }
});

test('a level won on one device stays won when another, without its game, has given it another', async () => {
  const { path, levels, id, lp, play, forget, atService, games, setGames } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  const tablet = levels.getLevels(id);
  const game = tablet[0]?.gameId;
  setGames(games.filter(({ gameId }) => gameId !== game));
  await path.refresh();
  await vi.waitFor(async () => expect((await atService())[0]?.gameId).not.toBe(game));
  const phone = levels.getLevels(id);

  setGames(games);
  forget();
  for (const level of tablet) levels.keepLevel(level);
  play(1);
  await path.sync();
  expect((await atService())[0]).toMatchObject({ gameId: game, numberOfPlay: 1 });

  forget();
  // Played often meanwhile, and never to the end
  for (const level of phone) levels.keepLevel({ ...level, numberOfPlay: 5, revision: 7 });
  await path.sync();
  expect(levels.getLevel(id, 1)).toMatchObject({ gameId: game, starsEarned: 3 });
  expect(lp().currentLevel).toBe(2);
  expect((await atService())[0]?.gameId).toBe(game);
});

test('a late answer for one child leaves the path of another alone', async () => {
  const { path, pathOf, select, ece, lp, play } = await start();
  await path.prepareLevels({});
  play(1, 2);
  const late = path.sync();
  select(ece);
  await pathOf(ece.id).refresh();
  await late;
  expect(lp()).toMatchObject({ currentLevel: 1, levels: [{ level: 0 }] });
});

test('the path of a test is made for the child who was tested, whoever is selected by then', async () => {
  const { pathOf, select, ece, id, lp, levels, gamesRevision } = await start();
  const late = pathOf(id).makeIfEmpty();
  select(ece);
  const before = gamesRevision();
  await late;
  expect([levels.getLevels(id).length, levels.getLevels(ece.id).length]).toEqual([10, 0]);
  expect([lp().levels.length, gamesRevision()]).toEqual([1, before]);
});

test.each([
  ['is unknown to the phone', []],
  ['came back as one that cannot be fetched', [{ version: '' }]],
])('a level whose game %s gets another one', async (_, changes) => {
  const { path, levels, id, games, setGames } = await start();
  await path.prepareLevels({});
  const [first, second] = levels.getLevels(id);
  const others = games.filter(({ gameId }) => gameId !== first?.gameId);
  const [lost] = games.filter(({ gameId }) => gameId === first?.gameId);
  setGames(others);
  if (lost) setGames([...others, ...changes.map((change) => ({ ...lost, ...change }))]);
  await path.refresh();
  const now = levels.getLevels(id).map(({ gameId }) => gameId);
  expect(now).toHaveLength(10);
  expect(now).not.toContain(first?.gameId);
  expect(now[1]).toBe(second?.gameId);
});

test('an answer that names none of the games on the path ends no path', async () => {
  const { path, levels, id, games, play, setGames } = await start();
  const { content } = held.backend;
  const offPath = games.map((game) =>
    GameRelease.create({
      ...game,
      gameId: `off-${game.gameId}`,
      gameManifest: { ...game.gameManifest, labels: {} },
    }),
  );
  setGames([...games, ...offPath]);
  const before = content.games;
  content.games = offPath;
  await path.prepareLevels({});
  const made = levels.getLevels(id);
  await path.sync();
  content.games = before;
  expect((await import('./retiredGames.ts')).retiredGames().size).toBe(games.length);
  await path.refresh();
  expect(levels.getLevels(id)).toEqual(made);
  play(1, 10);
  await path.refresh();
  expect(levels.getLevels(id)).toHaveLength(20);
});

test('a game of another language stays on the path after an answer for one language', async () => {
  const { path, levels, id, games, setGames, gamesOfChild, fetchGames } = await start();
  const { cacheGames } = await import('#sdk/storage/index.ts');
  await path.prepareLevels({});
  const before = levels.getLevels(id).map(({ gameId }) => gameId);
  const [first = ''] = before;
  const all = games.map((game) =>
    game.gameId === first && game.gameManifest
      ? { ...game, gameManifest: { ...game.gameManifest, languages: ['tr'] } }
      : game,
  );
  cacheGames(all);
  setGames([]);
  await fetchGames(all.filter(({ gameId }) => gameId !== first));
  await path.refresh();
  expect(levels.getLevels(id).map(({ gameId }) => gameId)).toEqual(before);
  expect(gamesOfChild()).toContain(first);
});

test('games of levels from another device are the child’s, in any language', async () => {
  const { path, levels, id, games, setGames, forget, gamesOfChild, atService } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  forget();
  setGames(
    games.map((game) => ({
      ...game,
      gameManifest: game.gameManifest && { ...game.gameManifest, languages: ['tr'] },
    })),
  );
  await path.sync();
  expect(gamesOfChild()).toContain(levels.getLevel(id, 1)?.gameId);
});

test('an answer after the sign-out leaves no levels on the device', async () => {
  const { path, levels, id, forget, atService, signOut } = await start();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await atService()).toHaveLength(10));
  const late = path.makeIfEmpty();
  const exchange = path.sync();
  forget();
  signOut();
  await Promise.all([late, exchange]);
  expect(levels.getLevels(id)).toEqual([]);
});
