import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const phone = withPhone({ inOtherForms: true });

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let endSession = () => {};
afterEach(() => endSession());

/** Restarts the app and waits for its first page. */
async function restartApp() {
  endSession();
  phone.restart();
  const { store } = await import('#app/store/index.ts');
  endSession = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  await import('./senders.ts');
  const { start } = await import('#start/index.ts');
  const { newAccountsApi, signOut } = await import('#sdk/accounts/index.ts');
  const { Delegate } = await import('#account/delegate.ts');
  const { initFamilyAccount } = await import('#family/boarding/account.ts');
  await start(() => {});
  await vi.waitFor(() => expect(store.getState().navigation.url.path).not.toBe('/'));
  return {
    store,
    signOut,
    register: (email: string) =>
      new Delegate().register('A', 'B', email, 'playtime', initFamilyAccount),
    registerAnonymously: () => new Delegate().shadowRegister(initFamilyAccount),
    login: (email: string) => new Delegate().login(email, 'playtime', initFamilyAccount),
    async addChild(firstName: string) {
      const parentId = store.getState().config.session?.profileID;
      return (await newAccountsApi().addChild({ parentId, firstName, active: true })).id;
    },
    ...(await import('#common/unsentData.ts')),
    ...(await import('#sdk/rpc/clients.ts')),
  };
}

/** Inserts a played level and an unsent change of the board's colour, as an earlier version did. */
async function insertOldChanges(id: string) {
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

test('counts only data of the signed-in family as unsent, and sends it', async () => {
  const { faults } = phone.backend;
  const firstApp = await restartApp();
  await firstApp.register('first@example.com');
  const otherChild = await firstApp.addChild('Ada');
  await firstApp.signOut();
  await insertOldChanges(otherChild);

  const secondApp = await restartApp();
  for (const service of [
    'kavuni.child.v1.LearningPath/History',
    'kavuni.aac.v1.AACUserService/GetUser',
  ])
    faults.set(service, { kind: 'fail', status: 14 });
  await secondApp.register('second@example.com');
  expect(secondApp.hasUnsent()).toBe(false);
  const ownChild = await secondApp.addChild('Can');
  faults.set('*', { kind: 'drop' });
  const updatedApp = await restartApp();
  expect(updatedApp.hasUnsent()).toBe(false);
  const db = await insertOldChanges(ownChild);
  expect(updatedApp.hasUnsent()).toBe(true);
  // Without these entries, the app can't tell whether the child belongs to this account.
  db.execute_batch("DELETE FROM blob_kv WHERE key IN ('app-profile', 'app-children')");
  const offline = await restartApp();
  expect(offline.store.getState().common.children).toBeUndefined();
  expect(offline.hasUnsent()).toBe(true);

  faults.clear();
  const { AACUserService, LearningPath, ...online } = await restartApp();
  await online.sendUnsent();
  expect(online.hasUnsent()).toBe(false);
  const { progress } = await new LearningPath().history({ childId: ownChild, edition: 'kavuni' });
  expect(progress.find(({ level }) => level === 1)).toMatchObject({ totalStarsEarned: 3 });
  expect((await new AACUserService().getUser({ id: ownChild })).options?.borderColor).toBe('red');

  // Neither the app nor the service knows this child: its data counts as unsent only until the
  // first attempt to send it.
  await insertOldChanges('removed');
  expect(online.hasUnsent()).toBe(true);
  await online.sendUnsent();
  expect(online.hasUnsent()).toBe(false);
  const requests = [
    vi.spyOn(LearningPath.prototype, 'history'),
    vi.spyOn(AACUserService.prototype, 'getUser'),
  ];
  await online.sendUnsent();
  for (const request of requests) expect(request).not.toHaveBeenCalled();
});

const GAME = 'garden';

/** Saves a picture of a game scene as the game runner does. */
async function savePicture(content: string, at = Date.now()) {
  const { createText, dirs, mkdir } = await import('#sdk/files.ts');
  const { storage, upsertRows } = await import('#sdk/storage/index.ts');
  const path = `${dirs.documentDirectory}/scenes/tree.png`;
  mkdir(`${dirs.documentDirectory}/scenes`);
  createText(path, content);
  upsertRows(storage().db, 'files', [[GAME, 'tree', path, 'image/png', at]]);
}

async function readPictures() {
  const { getFiles } = await import('#games/files.ts');
  const { readText } = await import('#sdk/files.ts');
  return getFiles(GAME).map(({ path }) => readText(path).value);
}

/** Signs out like earlier versions, which left levels and pictures on the phone. */
async function signOutOldVersion() {
  const { storage } = await import('#sdk/storage/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  modules.KavuniAccountManager.removeAccounts();
  storage().db.execute_batch(
    'DELETE FROM session; DELETE FROM kavuni_kv; DELETE FROM blob_kv; DELETE FROM remote_updates;',
  );
}

test('shows pictures that an earlier version left on the phone only to the family that made them', async () => {
  const firstApp = await restartApp();
  await firstApp.signOut();
  await firstApp.register('painter@example.com');
  await insertOldChanges(await firstApp.addChild('Ada'));
  await savePicture('by Ada');
  await signOutOldVersion();

  const secondApp = await restartApp();
  await secondApp.register('next@example.com');
  expect(await readPictures()).toEqual([]);
  await savePicture('by Can');
  await secondApp.signOut();

  const thirdApp = await restartApp();
  expect(await readPictures()).toEqual([]);
  await thirdApp.login('painter@example.com');
  expect(await readPictures()).toEqual(['by Ada']);
  await thirdApp.signOut();
  const fourthApp = await restartApp();
  await fourthApp.login('next@example.com');
  expect(await readPictures()).toEqual(['by Can']);
});

test('after an update, shows pictures of the signed-in family and none of the previous one', async () => {
  const firstApp = await restartApp();
  await firstApp.signOut();
  await firstApp.register('before@example.com');
  const otherChild = await firstApp.addChild('Ada');
  await firstApp.signOut();
  await firstApp.register('now@example.com');
  const ownChild = await firstApp.addChild('Can');
  const { storage, removeItem } = await import('#sdk/storage/index.ts');
  const accountCreatedAt = Number(firstApp.store.getState().common.profile?.createdAt);
  const insertLevel = 'INSERT INTO learning_path_levels VALUES ($1, 1, $2, 3, 2, $3, 9, $4)';
  for (const [id, at] of [
    [otherChild, accountCreatedAt - 2000],
    [ownChild, accountCreatedAt + 2000],
  ] as const)
    storage().db.execute(insertLevel, [id, 'g', at, '']);

  for (const [at, expected] of [
    [-3000, []],
    // The picture is made after the other family's last level, but before this account is created
    [-1000, []],
    [1000, ['a tree']],
    [3000, ['a tree']],
  ] as const) {
    await savePicture('a tree', accountCreatedAt + at);
    removeItem('left-behind');
    const { store } = await restartApp();
    await vi.waitFor(() => expect(store.getState().common.children).toHaveLength(1));
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem('left-behind')).not.toBeNull(), 20_000);
    expect(await readPictures(), String(at)).toEqual(expected);
  }
});

test('restores pictures of a removed child when the service has confirmed whose child it is', async () => {
  const { faults } = phone.backend;
  const app = await restartApp();
  await app.signOut();
  await app.register('guests@example.com');
  const otherChild = await app.addChild('Ada');
  await app.signOut();
  await app.register('hosts@example.com');
  const ownChild = await app.addChild('Can');
  const removedId = await app.addChild('Eda');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  await newAccountsApi().updateChild({ id: removedId, active: false }, ['active']);
  // From the next start on, the phone no longer knows a removed child.
  await restartApp();
  const { storage, removeItem } = await import('#sdk/storage/index.ts');
  const accountCreatedAt = Number(app.store.getState().common.profile?.createdAt);
  for (const [index, id] of [ownChild, otherChild, removedId].entries())
    storage().db.execute(`INSERT INTO learning_path_levels VALUES ($1, 1, 'g', 3, 2, $2, 9, '')`, [
      id,
      accountCreatedAt + 1000 * (index + 1),
    ]);

  const readPicturesAfter = async (key: string) => {
    await restartApp();
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem(key)).toContain(removedId), 20_000);
    return readPictures();
  };

  for (const [at, newPicture, expected] of [
    // The picture is older than this account.
    [-1000, '', []],
    [2500, '', ['a tree']],
    [2500, 'a new tree', ['a new tree']],
  ] as const) {
    await savePicture('a tree', accountCreatedAt + at);
    for (const key of ['left-behind', 'asked-whose']) removeItem(key);
    // At first, requests for the removed child fail, so its pictures stay hidden.
    faults.set('kavuni.v2.ApiService/GetChild', { kind: 'drop' });
    expect(await readPicturesAfter('left-behind')).toEqual([]);
    faults.clear();
    if (newPicture) await savePicture(newPicture);
    expect(await readPicturesAfter('asked-whose'), String(at)).toEqual(expected);
  }

  // The family signs out before the service has confirmed that the removed child is theirs. Another
  // family signs in, then the first one again.
  await savePicture('a late tree', accountCreatedAt + 2500);
  for (const key of ['left-behind', 'asked-whose']) removeItem(key);
  faults.set('kavuni.v2.ApiService/GetChild', { kind: 'drop' });
  expect(await readPicturesAfter('left-behind')).toEqual([]);
  faults.clear();
  for (const [email, expected] of [
    ['guests@example.com', ['a tree']],
    ['hosts@example.com', ['a late tree']],
  ] as const) {
    await (await restartApp()).signOut();
    await (await restartApp()).login(email);
    const { getItem } = await import('#sdk/storage/index.ts');
    await vi.waitFor(() => expect(getItem('asked-whose')).toContain(removedId), 20_000);
    expect(await readPictures(), email).toEqual(expected);
  }
});

test('deletes the pictures and photos of an anonymous account when it is signed out', async () => {
  const app = await restartApp();
  await app.signOut();
  await app.registerAnonymously();
  const { createText, dirs, ls, mkdir } = await import('#sdk/files.ts');
  const { practicePhotosDir } = await import('#sdk/speechFiles.ts');
  const { storage } = await import('#sdk/storage/index.ts');
  const { profileID } = app.store.getState().common;
  mkdir(practicePhotosDir);
  for (const owner of [profileID, 'another']) createText(`${practicePhotosDir}/1.${owner}.jpg`, '');
  await savePicture('by nobody');
  const getPicturePaths = () =>
    storage()
      .db.query('SELECT path FROM files')
      .map(([path]) => path).value;
  const previousCount = getPicturePaths()?.length ?? 0;
  await app.signOut();
  expect(getPicturePaths()).toHaveLength(previousCount - 1);
  expect(ls(`${dirs.documentDirectory}/scenes`).value).not.toContain('tree.png');
  expect(ls(practicePhotosDir).value).toEqual(['1.another.jpg']);
});
