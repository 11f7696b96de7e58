import { expect, test } from 'vitest';
import { createCaller } from '../../backend/testing.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const phone = withPhone();

let familyCount = 0;

/** Signs in to Ada's account, after creating another one that the Google sign-in opens. */
async function createTwoAccounts() {
  familyCount += 1;
  phone.restart({ signIns: { google: { email: `other${familyCount}@example.com` } } });
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { initAccount } = await import('./setUp/account.ts');
  const { getRemoteConfig } = await import('./setUp/remoteConfig.ts');
  const { updateCloudData } = await import('#app/actions.ts');
  const { Delegate } = await import('./delegate.ts');
  const { switchAccount } = await import('./switchAccount.ts');
  await new Promise<void>((resolve) =>
    getRemoteConfig((remoteConfig) => {
      store.dispatch(updateCloudData(remoteConfig));
      resolve();
    }),
  );
  const delegate = new Delegate();
  const skipLoading = async () => true;
  await delegate.remote('google', skipLoading);
  const otherId = store.getState().config.session?.profileID;
  await delegate.register(
    'Ada',
    'B',
    `ada${familyCount}@example.com`,
    'playtime',
    async (session) =>
      newAccountsApi().addChild({ parentId: session.profileID, firstName: 'Can', active: true }),
  );
  const { session, ...otherConfig } = store.getState().config;
  if (!session) throw new Error(`nobody is signed in: ${JSON.stringify(otherConfig)}`);
  await initAccount(session, store.getState().common.cloud);
  expect(store.getState().common.child?.firstName).toBe('Can');

  const { services } = await import('#messages/generated/services.ts');
  const adaCaller = createCaller(phone.backend.rpcAddress, session.accessToken);
  return {
    store,
    delegate,
    otherId,
    switchAccount,
    session,
    readHeadlessLabel: async () => {
      const method = services['kavuni.v2.ApiService'].getProfile;
      return (await adaCaller.call(method, { id: session.profileID })).labels.headless;
    },
  };
}

test.each([
  ['when the new account is loaded', false],
  ['when the new account fails to load', true],
])('keeps nothing of the previous account after a switch, %s', async (_case, failsToLoad) => {
  const { store, delegate, otherId, switchAccount, readHeadlessLabel } = await createTwoAccounts();
  const { cloud } = store.getState().common;
  if (failsToLoad) phone.backend.faults.set(STREAM, { kind: 'drop' });
  await phone.finishWithin(
    30,
    switchAccount(delegate, (loadAccount) => delegate.remote('google', loadAccount)),
  );
  const { common, config, games, navigation } = store.getState();
  expect(config.session?.profileID).toBe(otherId);
  expect(common.profile?.id).toBe(failsToLoad ? undefined : otherId);
  expect(common.child).toBeUndefined();
  expect(common.children ?? []).toEqual([]);
  expect(games.list).toEqual([]);
  expect(common.cloud).toEqual(cloud);
  expect(navigation.url.path).toBe('/preflight');
  const { cachedChildren, cachedProfile, restoreCloudConfig } = await import(
    '#sdk/storage/index.ts'
  );
  expect(cachedChildren()).toBeUndefined();
  expect(cachedProfile()?.id).toBe(failsToLoad ? undefined : otherId);
  expect(restoreCloudConfig()).toEqual(cloud);
  expect(await readHeadlessLabel()).toBe('true');
});

test('removes the `headless` label when switching to another account fails', async () => {
  const { store, delegate, switchAccount, session, readHeadlessLabel } = await createTwoAccounts();
  /** The old account's label during each sign-in, or "asked" for the one with a wrong password. */
  const steps: unknown[] = [];
  const failSignIn = async () => {
    steps.push(await readHeadlessLabel());
    return { success: false, provider: 'google' };
  };
  expect(await switchAccount(delegate, failSignIn)).toMatchObject({ success: false });
  expect(await readHeadlessLabel()).toBeFalsy();
  const signIn = switchAccount(delegate, (loadAccount) => {
    steps.push('asked');
    return delegate.login('nobody@example.com', 'wrong', loadAccount);
  });
  await expect(signIn).rejects.toContain("don't match");
  expect(await readHeadlessLabel()).toBeFalsy();
  expect(steps).toEqual(['true', 'asked']);
  phone.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'cut', times: 1 });
  expect(await switchAccount(delegate, failSignIn)).toMatchObject({ success: false });
  expect(steps.at(-1)).toBe('true');
  await expect.poll(readHeadlessLabel).toBeFalsy();
  expect(store.getState().config.session).toBe(session);
  expect(store.getState().common.child?.firstName).toBe('Can');
});
