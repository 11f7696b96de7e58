import { afterEach, expect, test } from 'vitest';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();

/** Ends what the last process would still do for its account. */
let leave = () => {};
afterEach(() => leave());

/** The app started anew, at the sign-in. */
async function start() {
  leave();
  held.restart();
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { initialData, updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  store.dispatch(initialData());
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  const { Delegate } = await import('#account/delegate.ts');
  const { initFamilyAccount } = await import('./account.ts');
  const { earnStars } = await import('#games/outbox.ts');
  return {
    store,
    earnStars,
    register: (email: string) =>
      new Delegate().register('A', 'B', email, 'playtime', initFamilyAccount),
    login: (email: string) => new Delegate().login(email, 'playtime', initFamilyAccount),
    ...(await import('#sdk/storage/index.ts')),
  };
}

test('a family finds nothing of one that has left the phone without signing out', async () => {
  const first = await start();
  await first.register('first@example.com');
  const { TUTORIAL_SHOWN_KEY } = await import('#app/constants/storageKeys.ts');
  first.setItem(TUTORIAL_SHOWN_KEY, 'completed');

  const second = await start();
  await second.register('second@example.com');
  expect(second.getItem(TUTORIAL_SHOWN_KEY)).toBeNull();
  expect(second.store.getState().config.isTutorialShown).toBe('notcompleted');
  expect(second.cachedProfile()?.email).toBe('second@example.com');
});

test('what waits outlives a session that was ended elsewhere, for the same account only', async () => {
  const email = 'ended@example.com';
  const app = await start();
  await app.register(email);
  const { newAccountsApi, signOutIfRemoved } = await import('#sdk/accounts/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const parentId = app.store.getState().common.profileID;
  const child = await newAccountsApi().addChild({ parentId, firstName: 'Can', active: true });
  app.store.dispatch({ type: 'CommonChildrenSelect', child });
  const { faults } = held.backend;
  faults.set('kavuni.v2.ApiService/UpdateProgress', { kind: 'fail', status: 14 });
  await app.earnStars(3);

  const end = async () => {
    modules.KavuniAccountManager.removeAccounts();
    expect(await signOutIfRemoved(email)).toBe(true);
  };
  await end();
  faults.clear();
  const back = await start();
  const waiting = () => back.scanItems('unsent-play:', 'unsent-play;');
  expect(waiting()).toHaveLength(1);
  await back.login(email);
  await expect.poll(waiting).toEqual([]);
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  expect((await new ApiService().getChild({ childId: child.id })).levelStarCount).toBe(3);

  back.setItem('unsent-play:x', '{"stars":[1],"states":{}}');
  await end();
  const other = await start();
  await other.register('other@example.com');
  expect(other.scanItems('unsent-play:', 'unsent-play;')).toEqual([]);
});
