import { beforeEach, expect, test, vi } from 'vitest';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const phone = withPhone({ inOtherForms: true });
const HISTORY = 'kavuni.child.v1.LearningPath/History';

let familyCount = 0;

/** Signs in a new parent with two children, and loads six games that can be on the path. */
async function signInFamily() {
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
  const api = newAccountsApi();
  const email = `path${familyCount++}@example.com`;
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

async function setUp() {
  phone.restart();
  const { store, children, games } = await signInFamily();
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
    /** Fetches games from a registry that has only the given ones. */
    async fetchGames(listedGames: GameRelease[]) {
      const { fetchGamesAndCategories } = await import('../actions.ts');
      const { content } = phone.backend;
      const previousGames = content.games;
      content.games = listedGames;
      await store.dispatch(fetchGamesAndCategories());
      content.games = previousGames;
    },
    signOut: () => store.dispatch({ type: '__RESET__' }),
    /** Completes levels in the database, as the game runner does at the end of a game. */
    completeLevels(from: number, to = from) {
      storage().db.execute(
        `UPDATE learning_path_levels SET completed_at = 5, num_of_play = num_of_play + 1,
total_stars_earned = total_stars_earned + 3, revision = revision + 1
WHERE child_id = $1 AND level BETWEEN $2 AND $3`,
        [can.id, from, to],
      );
    },
    /** As on a new device. */
    deleteLevels: () => storage().db.execute('DELETE FROM learning_path_levels'),
    async fetchServiceLevels() {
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

test('generates ten levels, and ten more when all are completed', async () => {
  const { path, levels, id, lp, completeLevels, fetchServiceLevels } = await setUp();
  await path.refresh();
  expect(lp()).toMatchObject({ currentLevel: 1, levels: [{ level: 0 }] });

  await path.prepareLevels({});
  await path.prepareLevels({});
  expect(lp()).toMatchObject({ currentLevel: 1, revision: 2 });
  expect(lp().levels.map(({ level }) => level)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(levels.checkLevelsReady(id)).toBe(true);
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));

  completeLevels(1, 9);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 10, animLevel: 1, stage: 'animate-progress' });
  expect(lp().levels).toHaveLength(11);
  completeLevels(10);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 11, animLevel: 10 });
  expect(lp().levels).toHaveLength(21);
  expect(levels.getLevel(id, 20)?.completedAt).toBeUndefined();
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(20));
});

test('unlocks the next level and sends the play even when the storage is full', async () => {
  const { path, id, lp, completeLevels, fetchServiceLevels } = await setUp();
  const { completeLevel } = await import('../../../shell/games/path.ts');
  const { sendUnsent } = await import('#common/unsentData.ts');
  const { setItem, storage } = await import('#sdk/storage/index.ts');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  completeLevels(1, 9);
  await path.sync();
  const { db } = storage();
  db.execute_batch('PRAGMA query_only = ON');
  phone.backend.faults.set(HISTORY, { kind: 'fail', status: 14 });
  completeLevel(id, 10, 1);
  completeLevel(id, 10, 2);
  await path.refresh(true);
  expect(lp()).toMatchObject({ currentLevel: 11, animLevel: 10 });
  expect(lp().levels).toHaveLength(21);
  phone.backend.faults.clear();
  await sendUnsent();
  expect((await fetchServiceLevels())[9]).toMatchObject({ numberOfPlay: 2, totalStarsEarned: 3 });

  // The storage has room again.
  db.execute_batch('PRAGMA query_only = OFF');
  setItem('room', '');
  const storedRows = db.query(
    'SELECT level, total_stars_earned, revision FROM learning_path_levels WHERE child_id = $1 AND level > 9',
    [id],
  );
  const rows = storedRows.map((row) => row).value;
  expect([rows?.length, rows?.[0]]).toEqual([11, [10, 3, 2]]);
});

test('loads levels played on another device even when the storage is full', async () => {
  const { path, levels, id, completeLevels, deleteLevels, fetchServiceLevels } = await setUp();
  const { storage } = await import('#sdk/storage/index.ts');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await path.prepareLevels({});
  completeLevels(1, 4);
  await path.sync();
  await vi.waitFor(async () => expect((await fetchServiceLevels())[3]?.completedAt).toBeDefined());
  const playedLevels = levels.getLevels(id);
  const games = levels.getLevelGames(id).sort();
  deleteLevels();
  storage().db.execute_batch('PRAGMA query_only = ON');
  await path.sync();
  storage().db.execute_batch('PRAGMA query_only = OFF');
  expect(levels.getLevels(id)).toEqual(playedLevels);
  expect(levels.getLevelGames(id).sort()).toEqual(games);
});

test('generates the levels again after a developmental test, but not once the child has played', async () => {
  const { path, levels, id, completeLevels, fetchServiceLevels } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  const games = () => levels.getLevels(id).map(({ gameId }) => gameId);
  const gamesBefore = games();
  await path.prepareLevels({ music: 1000 });
  const gamesAfter = games();
  expect(gamesAfter).not.toEqual(gamesBefore);
  await vi.waitFor(async () =>
    expect((await fetchServiceLevels()).map(({ gameId }) => gameId)).toEqual(gamesAfter),
  );
  completeLevels(1);
  await path.prepareLevels({ puzzle: 1000 });
  expect(games()).toEqual(gamesAfter);
});

test('continues the path on a second device, and brings the progress back to the first one', async () => {
  const { path, lp, completeLevels, deleteLevels, fetchServiceLevels, levels, id } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  completeLevels(1, 3);
  phone.backend.faults.set(HISTORY, { kind: 'fail', status: 14 });
  await path.sync();
  // Levels played offline are shown at once and sent later.
  expect(lp().currentLevel).toBe(4);
  phone.backend.faults.clear();
  expect((await fetchServiceLevels()).filter(({ completedAt }) => completedAt)).toEqual([]);
  await path.sync();
  await vi.waitFor(async () =>
    expect((await fetchServiceLevels()).map(({ revision }) => revision)).toEqual([
      2, 2, 2, 1, 1, 1, 1, 1, 1, 1,
    ]),
  );

  const levelsBefore = levels.getLevels(id);
  deleteLevels();
  await path.syncIfEmpty();
  expect(lp().currentLevel).toBe(4);
  expect(levels.getLevels(id)).toEqual(levelsBefore);
  completeLevels(4);
  await path.sync();
  await vi.waitFor(async () => expect((await fetchServiceLevels())[3]?.revision).toBe(2));

  deleteLevels();
  for (const { level, gameId } of levelsBefore) levels.addIncompleteLevel(id, level, gameId);
  await path.sync();
  expect(lp().currentLevel).toBe(5);
});

test('stores a long path and finds new plays of a whole class with few database calls', async () => {
  const { path, levels, id, lp } = await setUp();
  const { LearningPath } = await import('#sdk/rpc/clients.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { childrenWithNewPlays } = await import('./service.ts');
  const { db } = storage();
  const completedLevels = Array.from({ length: 300 }, (_, i) => ({
    level: i + 1,
    gameId: 'a',
    numberOfPlay: 2,
    completedAt: { seconds: 5n, nanos: 0 },
  }));
  await new LearningPath().batchUserProgress({
    childId: id,
    edition: 'kavuni',
    levels: completedLevels,
  });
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

test('replaces unplayed levels of this device with those played on another one', async () => {
  const { path, levels, id, lp, completeLevels, deleteLevels, fetchServiceLevels } = await setUp();
  const REPORTS = 'kavuni.child.v1.LearningPath/BatchUserProgress';
  phone.backend.faults.set(REPORTS, { kind: 'fail', status: 14 });
  await path.prepareLevels({});
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalled());
  completeLevels(1, 3);
  const playedLevels = levels.getLevels(id);
  phone.backend.faults.clear();
  await path.sync();
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));

  deleteLevels();
  await path.prepareLevels({ music: 1000 });
  await path.sync();
  expect(lp().currentLevel).toBe(4);
  expect(levels.getLevels(id).slice(0, 3)).toMatchObject(
    playedLevels.slice(0, 3).map(({ gameId, starsEarned }) => ({ gameId, starsEarned })),
  );
});

test('accepts a later play from another device although this one has played the level more often', async () => {
  const { path, levels, id, completeLevels, deleteLevels, fetchServiceLevels } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  for (let i = 0; i < 4; i++) completeLevels(1);
  await path.refresh(true);
  await vi.waitFor(async () => expect((await fetchServiceLevels())[0]?.numberOfPlay).toBe(4));
  await vi.waitFor(() => expect(levels.getLevel(id, 1)?.revision).toBe(2));
  const [serviceLevel] = await fetchServiceLevels();

  deleteLevels();
  await path.sync();
  completeLevels(1);
  await path.sync();
  await vi.waitFor(async () => expect((await fetchServiceLevels())[0]?.numberOfPlay).toBe(5));

  // Back at the first device
  if (serviceLevel) levels.forceUpdateLevel(id, serviceLevel);
  await path.sync();
  expect(levels.getLevel(id, 1)).toMatchObject({ numberOfPlay: 5, starsEarned: 15 });
});

test('sends the next play correctly when the response to a report lacks revisions', async () => {
  const { path, completeLevels, fetchServiceLevels } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  const { LearningPath } = await import('#sdk/rpc/clients.ts');
  const sendReport = LearningPath.prototype.batchUserProgress;
  vi.spyOn(LearningPath.prototype, 'batchUserProgress').mockImplementation(async function (
    this: InstanceType<typeof LearningPath>,
    request,
  ) {
    await sendReport.call(this, request);
    return { progress: (await fetchServiceLevels()).map((level) => ({ ...level, revision: 0 })) };
  });
  for (const numberOfPlay of [1, 2]) {
    completeLevels(1);
    await path.sync();
    expect((await fetchServiceLevels())[0]).toMatchObject({ numberOfPlay });
  }
});

test('keeps a completed level when another device has replaced its game', async () => {
  const {
    path,
    levels,
    id,
    lp,
    completeLevels,
    deleteLevels,
    fetchServiceLevels,
    games,
    setGames,
  } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  const tabletLevels = levels.getLevels(id);
  const game = tabletLevels[0]?.gameId;
  setGames(games.filter(({ gameId }) => gameId !== game));
  await path.refresh();
  await vi.waitFor(async () => expect((await fetchServiceLevels())[0]?.gameId).not.toBe(game));
  const phoneLevels = levels.getLevels(id);

  setGames(games);
  deleteLevels();
  for (const level of tabletLevels) levels.saveLevel(level);
  completeLevels(1);
  await path.sync();
  expect((await fetchServiceLevels())[0]).toMatchObject({ gameId: game, numberOfPlay: 1 });

  deleteLevels();
  // Played often on the phone meanwhile, but never completed
  for (const level of phoneLevels) levels.saveLevel({ ...level, numberOfPlay: 5, revision: 7 });
  await path.sync();
  expect(levels.getLevel(id, 1)).toMatchObject({ gameId: game, starsEarned: 3 });
  expect(lp().currentLevel).toBe(2);
  expect((await fetchServiceLevels())[0]?.gameId).toBe(game);
});

test('shows the path of the selected child when a response for another one arrives late', async () => {
  const { path, pathOf, select, ece, lp, completeLevels } = await setUp();
  await path.prepareLevels({});
  completeLevels(1, 2);
  const pendingSync = path.sync();
  select(ece);
  await pathOf(ece.id).refresh();
  await pendingSync;
  expect(lp()).toMatchObject({ currentLevel: 1, levels: [{ level: 0 }] });
});

test('generates levels for the right child when another one is selected meanwhile', async () => {
  const { pathOf, select, ece, id, lp, levels, gamesRevision } = await setUp();
  const pending = pathOf(id).ensureLevels();
  select(ece);
  const revisionBefore = gamesRevision();
  await pending;
  expect([levels.getLevels(id).length, levels.getLevels(ece.id).length]).toEqual([10, 0]);
  expect([lp().levels.length, gamesRevision()]).toEqual([1, revisionBefore]);
});

test.each([
  ['is no longer in the store', []],
  ['has no valid version', [{ version: '' }]],
])('replaces the game of a level if that game %s', async (_, changes) => {
  const { path, levels, id, games, setGames } = await setUp();
  await path.prepareLevels({});
  const [first, second] = levels.getLevels(id);
  const others = games.filter(({ gameId }) => gameId !== first?.gameId);
  const [lostGame] = games.filter(({ gameId }) => gameId === first?.gameId);
  setGames(others);
  if (lostGame) setGames([...others, ...changes.map((change) => ({ ...lostGame, ...change }))]);
  await path.refresh();
  const gameIds = levels.getLevels(id).map(({ gameId }) => gameId);
  expect(gameIds).toHaveLength(10);
  expect(gameIds).not.toContain(first?.gameId);
  expect(gameIds[1]).toBe(second?.gameId);
});

test('keeps and extends the path when the registry lists none of its games', async () => {
  const { path, levels, id, games, completeLevels, setGames } = await setUp();
  const { content } = phone.backend;
  const gamesOffPath = games.map((game) =>
    GameRelease.create({
      ...game,
      gameId: `off-${game.gameId}`,
      gameManifest: { ...game.gameManifest, labels: {} },
    }),
  );
  setGames([...games, ...gamesOffPath]);
  const previousGames = content.games;
  content.games = gamesOffPath;
  await path.prepareLevels({});
  const generatedLevels = levels.getLevels(id);
  await path.sync();
  content.games = previousGames;
  expect((await import('./retiredGames.ts')).retiredGames().size).toBe(games.length);
  await path.refresh();
  expect(levels.getLevels(id)).toEqual(generatedLevels);
  completeLevels(1, 10);
  await path.refresh();
  expect(levels.getLevels(id)).toHaveLength(20);
});

test('keeps a game in another language on the path after fetching games for one language', async () => {
  const { path, levels, id, games, setGames, gamesOfChild, fetchGames } = await setUp();
  const { cacheGames } = await import('#sdk/storage/index.ts');
  await path.prepareLevels({});
  const gamesBefore = levels.getLevels(id).map(({ gameId }) => gameId);
  const [first = ''] = gamesBefore;
  const allGames = games.map((game) =>
    game.gameId === first && game.gameManifest
      ? { ...game, gameManifest: { ...game.gameManifest, languages: ['tr'] } }
      : game,
  );
  cacheGames(allGames);
  setGames([]);
  await fetchGames(allGames.filter(({ gameId }) => gameId !== first));
  await path.refresh();
  expect(levels.getLevels(id).map(({ gameId }) => gameId)).toEqual(gamesBefore);
  expect(gamesOfChild()).toContain(first);
});

test('adds a game in another language to the child’s games if a level from another device uses it', async () => {
  const { path, levels, id, games, setGames, deleteLevels, gamesOfChild, fetchServiceLevels } =
    await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  deleteLevels();
  setGames(
    games.map((game) => ({
      ...game,
      gameManifest: game.gameManifest && { ...game.gameManifest, languages: ['tr'] },
    })),
  );
  await path.sync();
  expect(gamesOfChild()).toContain(levels.getLevel(id, 1)?.gameId);
});

test('discards levels that arrive after a sign-out', async () => {
  const { path, levels, id, deleteLevels, fetchServiceLevels, signOut } = await setUp();
  await path.prepareLevels({});
  await vi.waitFor(async () => expect(await fetchServiceLevels()).toHaveLength(10));
  const pending = path.ensureLevels();
  const pendingSync = path.sync();
  deleteLevels();
  signOut();
  await Promise.all([pending, pendingSync]);
  expect(levels.getLevels(id)).toEqual([]);
});
