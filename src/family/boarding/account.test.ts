import { afterEach, expect, test } from 'vitest';
import { withPhone } from '../../../shell/testing/phone.ts';

const phone = withPhone();

/** Ends the session of the app's previous run, whose timers would otherwise keep using that account. */
let endSession = () => {};
afterEach(() => endSession());

/** Restarts the app up to the point where a user can sign in. */
async function startApp() {
  endSession();
  phone.restart();
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { initialData, updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  endSession = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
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

test("deletes the previous account's data when another one registers without a sign-out in between", async () => {
  const firstApp = await startApp();
  await firstApp.register('first@example.com');
  const { TUTORIAL_SHOWN_KEY } = await import('#app/constants/storageKeys.ts');
  firstApp.setItem(TUTORIAL_SHOWN_KEY, 'completed');

  const secondApp = await startApp();
  await secondApp.register('second@example.com');
  expect(secondApp.getItem(TUTORIAL_SHOWN_KEY)).toBeNull();
  expect(secondApp.store.getState().config.isTutorialShown).toBe('notcompleted');
  expect(secondApp.cachedProfile()?.email).toBe('second@example.com');
});

test("sends a removed account's unsent stars when it signs in again, or deletes them when another account does", async () => {
  const email = 'ended@example.com';
  const app = await startApp();
  await app.register(email);
  const { newAccountsApi, signOutIfRemoved } = await import('#sdk/accounts/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const parentId = app.store.getState().common.profileID;
  const child = await newAccountsApi().addChild({ parentId, firstName: 'Can', active: true });
  app.store.dispatch({ type: 'CommonChildrenSelect', child });
  const { faults } = phone.backend;
  faults.set('kavuni.v2.ApiService/UpdateProgress', { kind: 'fail', status: 14 });
  await app.earnStars(3);

  const removeAccount = async () => {
    modules.KavuniAccountManager.removeAccounts();
    expect(await signOutIfRemoved(email)).toBe(true);
  };
  await removeAccount();
  faults.clear();
  const restartedApp = await startApp();
  const unsentItems = () => restartedApp.scanItems('unsent-play:', 'unsent-play;');
  expect(unsentItems()).toHaveLength(1);
  await restartedApp.login(email);
  await expect.poll(unsentItems).toEqual([]);
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  expect((await new ApiService().getChild({ childId: child.id })).levelStarCount).toBe(3);

  restartedApp.setItem('unsent-play:x', '{"stars":[1],"states":{}}');
  await removeAccount();
  const otherApp = await startApp();
  await otherApp.register('other@example.com');
  expect(otherApp.scanItems('unsent-play:', 'unsent-play;')).toEqual([]);
});
