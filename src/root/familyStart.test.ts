import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone({ inOtherForms: true });

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let leave = () => {};
afterEach(() => leave());

/** The family app as a fresh process, brought up to its first page. */
async function start() {
  leave();
  held.restart();
  const { store } = await import('#app/store/index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  await import('./waiting.ts');
  const { start: bringUp } = await import('#start/index.ts');
  const { newAccountsApi, signOut } = await import('#sdk/accounts/index.ts');
  const { Delegate } = await import('#account/delegate.ts');
  const { initFamilyAccount } = await import('#family/boarding/account.ts');
  await bringUp(() => {});
  await vi.waitFor(() => expect(store.getState().navigation.url.path).not.toBe('/'));
  return {
    store,
    signOut,
    register: (email: string) =>
      new Delegate().register('A', 'B', email, 'playtime', initFamilyAccount),
    tryOut: () => new Delegate().shadowRegister(initFamilyAccount),
    login: (email: string) => new Delegate().login(email, 'playtime', initFamilyAccount),
    async addChild(firstName: string) {
      const parentId = store.getState().config.session?.profileID;
      return (await newAccountsApi().addChild({ parentId, firstName, active: true })).id;
    },
    ...(await import('#common/waiting.ts')),
    ...(await import('#sdk/rpc/clients.ts')),
  };
}

/** A level that was played and a colour of the board, as an earlier version kept them. */
async function playAndTalk(id: string) {
  const { AACUser, UpdateUserReq } = await import('#messages/generated/kavuni/aac/v1/aac.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { db } = storage();
  db.execute(`INSERT INTO learning_path_levels VALUES ($1, 1, 'g', 3, 2, 1700000000000, 9, '')`, [
    id,
  ]);
  const request = {
    fields: { paths: ['options.border_color'] },
    user: { id, options: { borderColor: 'red' } },
  };
  db.execute(
    `INSERT INTO remote_updates VALUES ($1, $2, 'kavuni', 'UpdateUserReq', $3, $4, 1700000000000)`,
    [`change of ${id}`, id, UpdateUserReq.encode(request), AACUser.encode({ id, revision: 9 })],
  );
  return db;
}

test('a family waits for all of its own, and for nothing that another has left on the phone', async () => {
  const { faults } = held.backend;
  const first = await start();
  await first.register('first@example.com');
  const stranger = await first.addChild('Ada');
  await first.signOut();
  await playAndTalk(stranger);

  const second = await start();
  for (const service of [
    'kavuni.child.v1.LearningPath/History',
    'kavuni.aac.v1.AACUserService/GetUser',
  ])
    faults.set(service, { kind: 'fail', status: 14 });
  await second.register('second@example.com');
  expect(second.isWaiting()).toBe(false);
  const own = await second.addChild('Can');
  faults.set('*', { kind: 'drop' });
  const updated = await start();
  expect(updated.isWaiting()).toBe(false);
  const db = await playAndTalk(own);
  expect(updated.isWaiting()).toBe(true);
  // Now nothing tells whose child it is.
  db.execute_batch("DELETE FROM blob_kv WHERE key IN ('app-profile', 'app-children')");
  const offline = await start();
  expect(offline.store.getState().common.children).toBeUndefined();
  expect(offline.isWaiting()).toBe(true);

  faults.clear();
  const { AACUserService, LearningPath, ...online } = await start();
  await online.sendWaiting();
  expect(online.isWaiting()).toBe(false);
  const { progress } = await new LearningPath().history({ childId: own, edition: 'kavuni' });
  expect(progress.find(({ level }) => level === 1)).toMatchObject({ totalStarsEarned: 3 });
  expect((await new AACUserService().getUser({ id: own })).options?.borderColor).toBe('red');

  // Nobody knows a child that is removed, but what it did here was ours.
  await playAndTalk('removed');
  expect(online.isWaiting()).toBe(true);
  await online.sendWaiting();
  expect(online.isWaiting()).toBe(false);
  const questions = [
    vi.spyOn(LearningPath.prototype, 'history'),
    vi.spyOn(AACUserService.prototype, 'getUser'),
  ];
  await online.sendWaiting();
  for (const question of questions) expect(question).not.toHaveBeenCalled();
});

const GAME = 'garden';

/** What a child has made of a scene of a game, as the game runner keeps it. */
async function draw(what: string, at = Date.now()) {
  const { createText, dirs, mkdir } = await import('#sdk/files.ts');
  const { storage, upsertRows } = await import('#sdk/storage/index.ts');
  const path = `${dirs.documentDirectory}/scenes/tree.png`;
  mkdir(`${dirs.documentDirectory}/scenes`);
  createText(path, what);
  upsertRows(storage().db, 'files', [[GAME, 'tree', path, 'image/png', at]]);
}

async function drawn() {
  const { getFiles } = await import('#games/files.ts');
  const { readText } = await import('#sdk/files.ts');
  return getFiles(GAME).map(({ path }) => readText(path).value);
}

/** As earlier versions did it. */
async function signOutOfOld() {
  const { storage } = await import('#sdk/storage/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  modules.KavuniAccountManager.removeAccounts();
  storage().db.execute_batch(
    'DELETE FROM session; DELETE FROM kavuni_kv; DELETE FROM blob_kv; DELETE FROM remote_updates;',
  );
}

test('a picture that an earlier version has left is seen by its own family alone', async () => {
  const first = await start();
  await first.signOut();
  await first.register('painter@example.com');
  await playAndTalk(await first.addChild('Ada'));
  await draw('by Ada');
  await signOutOfOld();

  const second = await start();
  await second.register('next@example.com');
  expect(await drawn()).toEqual([]);
  await draw('by Can');
  await second.signOut();

  const back = await start();
  expect(await drawn()).toEqual([]);
  await back.login('painter@example.com');
  expect(await drawn()).toEqual(['by Ada']);
  await back.signOut();
  const again = await start();
  await again.login('next@example.com');
  expect(await drawn()).toEqual(['by Can']);
});

test('an update tells the pictures of the family that is signed in from those of one before', async () => {
  const first = await start();
  await first.signOut();
  await first.register('before@example.com');
  const stranger = await first.addChild('Ada');
  await first.signOut();
  await first.register('now@example.com');
  const own = await first.addChild('Can');
  const { storage, removeItem } = await import('#sdk/storage/index.ts');
  const begun = Number(first.store.getState().common.profile?.createdAt);
  const levels = 'INSERT INTO learning_path_levels VALUES ($1, 1, $2, 3, 2, $3, 9, $4)';
  for (const [id, at] of [
    [stranger, begun - 2000],
    [own, begun + 2000],
  ] as const)
    storage().db.execute(levels, [id, 'g', at, '']);

  for (const [at, expected] of [
    [-3000, []],
    // After the other family's last level, but before there was this one
    [-1000, []],
    [1000, ['a tree']],
    [3000, ['a tree']],
  ] as const) {
    await draw('a tree', begun + at);
    removeItem('left-behind');
    const { store } = await start();
    await vi.waitFor(() => expect(store.getState().common.children).toHaveLength(1));
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem('left-behind')).not.toBeNull(), 20_000);
    expect(await drawn(), String(at)).toEqual(expected);
  }
});

test('an update leaves a family the pictures that are older than the last level of a removed child', async () => {
  const { faults } = held.backend;
  const app = await start();
  await app.signOut();
  await app.register('guests@example.com');
  const stranger = await app.addChild('Ada');
  await app.signOut();
  await app.register('hosts@example.com');
  const own = await app.addChild('Can');
  const removed = await app.addChild('Eda');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  await newAccountsApi().updateChild({ id: removed, active: false }, ['active']);
  // From the next start on, the phone no longer knows a removed child.
  await start();
  const { storage, removeItem } = await import('#sdk/storage/index.ts');
  const begun = Number(app.store.getState().common.profile?.createdAt);
  for (const [place, id] of [own, stranger, removed].entries())
    storage().db.execute(`INSERT INTO learning_path_levels VALUES ($1, 1, 'g', 3, 2, $2, 9, '')`, [
      id,
      begun + 1000 * (place + 1),
    ]);

  const drawnAfter = async (settled: string) => {
    await start();
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem(settled)).toContain(removed), 20_000);
    return drawn();
  };

  for (const [at, drawnSince, expected] of [
    // From before there was this family
    [-1000, '', []],
    [2500, '', ['a tree']],
    [2500, 'a new tree', ['a new tree']],
  ] as const) {
    await draw('a tree', begun + at);
    for (const key of ['left-behind', 'asked-whose']) removeItem(key);
    // Whose the removed child is can't be asked at first.
    faults.set('kavuni.v2.ApiService/GetChild', { kind: 'drop' });
    expect(await drawnAfter('left-behind')).toEqual([]);
    faults.clear();
    if (drawnSince) await draw(drawnSince);
    expect(await drawnAfter('asked-whose'), String(at)).toEqual(expected);
  }

  // The family leaves before anybody could be asked, and another has the phone for a while.
  await draw('a late tree', begun + 2500);
  for (const key of ['left-behind', 'asked-whose']) removeItem(key);
  faults.set('kavuni.v2.ApiService/GetChild', { kind: 'drop' });
  expect(await drawnAfter('left-behind')).toEqual([]);
  faults.clear();
  for (const [email, expected] of [
    ['guests@example.com', ['a tree']],
    ['hosts@example.com', ['a late tree']],
  ] as const) {
    await (await start()).signOut();
    await (await start()).login(email);
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem('asked-whose')).toContain(removed), 20_000);
    expect(await drawn(), email).toEqual(expected);
  }
});

test('of an account that nobody can sign in to again no picture stays', async () => {
  const app = await start();
  await app.signOut();
  await app.tryOut();
  const { createText, dirs, ls, mkdir } = await import('#sdk/files.ts');
  const { practicePhotosDir } = await import('#sdk/speechFiles.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { profileID } = app.store.getState().common;
  mkdir(practicePhotosDir);
  for (const owner of [profileID, 'another']) createText(`${practicePhotosDir}/1.${owner}.jpg`, '');
  await draw('by nobody');
  const pictures = () =>
    storage()
      .db.query('SELECT path FROM files')
      .map(([path]) => path).value;
  const before = pictures()?.length ?? 0;
  await app.signOut();
  expect(pictures()).toHaveLength(before - 1);
  expect(ls(`${dirs.documentDirectory}/scenes`).value).not.toContain('tree.png');
  expect(ls(practicePhotosDir).value).toEqual(['1.another.jpg']);
});
