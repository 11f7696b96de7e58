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
  expect(progress[0]).toMatchObject({ level: 1, totalStarsEarned: 3 });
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
