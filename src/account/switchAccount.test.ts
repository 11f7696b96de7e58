import { expect, test } from 'vitest';
import { createCaller } from '../../backend/testing.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const held = withPhone();

let families = 0;

/** A phone with Ada's family on it, and another account that Google opens. */
async function twoAccounts() {
  families += 1;
  held.restart({ signIns: { google: { email: `other${families}@example.com` } } });
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { initAccount } = await import('./setUp/account.ts');
  const { getRemoteConfig } = await import('./setUp/remoteConfig.ts');
  const { updateCloudData } = await import('#app/actions.ts');
  const { Delegate } = await import('./delegate.ts');
  const { switchAccount } = await import('./switchAccount.ts');
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  const delegate = new Delegate();
  const nothing = async () => true;
  await delegate.remote('google', nothing);
  const other = store.getState().config.session?.profileID;
  await delegate.register('Ada', 'B', `ada${families}@example.com`, 'playtime', async (session) =>
    newAccountsApi().addChild({ parentId: session.profileID, firstName: 'Can', active: true }),
  );
  const { session, ...rest } = store.getState().config;
  if (!session) throw new Error(`nobody is signed in: ${JSON.stringify(rest)}`);
  await initAccount(session, store.getState().common.cloud);
  expect(store.getState().common.child?.firstName).toBe('Can');

  const { services } = await import('#messages/generated/services.ts');
  const ada = createCaller(held.backend.rpcAddress, session.accessToken);
  return {
    store,
    delegate,
    other,
    switchAccount,
    session,
    headless: async () => {
      const method = services['kavuni.v2.ApiService'].getProfile;
      return (await ada.call(method, { id: session.profileID })).labels.headless;
    },
  };
}

test.each([
  ['with its data', false],
  ['while its data cannot be had', true],
])('nothing of the old account is left in the new one, %s', async (_case, isCut) => {
  const { store, delegate, other, switchAccount, headless } = await twoAccounts();
  const { cloud } = store.getState().common;
  if (isCut) held.backend.faults.set(STREAM, { kind: 'drop' });
  await held.within(
    30,
    switchAccount(delegate, (init) => delegate.remote('google', init)),
  );
  const { common, config, games, navigation } = store.getState();
  expect(config.session?.profileID).toBe(other);
  expect(common.profile?.id).toBe(isCut ? undefined : other);
  expect(common.child).toBeUndefined();
  expect(common.children ?? []).toEqual([]);
  expect(games.list).toEqual([]);
  expect(common.cloud).toEqual(cloud);
  expect(navigation.url.path).toBe('/preflight');
  const { cachedChildren, cachedProfile, restoreCloudConfig } = await import(
    '#sdk/storage/index.ts'
  );
  expect(cachedChildren()).toBeUndefined();
  expect(cachedProfile()?.id).toBe(isCut ? undefined : other);
  expect(restoreCloudConfig()).toEqual(cloud);
  expect(await headless()).toBe('true');
});

test('an account that stays in use is not marked as abandoned', async () => {
  const { store, delegate, switchAccount, session, headless } = await twoAccounts();
  const marks: unknown[] = [];
  const fail = async () => {
    marks.push(await headless());
    return { success: false, provider: 'google' };
  };
  expect(await switchAccount(delegate, fail)).toMatchObject({ success: false });
  expect(await headless()).toBeFalsy();
  const signIn = switchAccount(delegate, (init) => {
    marks.push('asked');
    return delegate.login('nobody@example.com', 'wrong', init);
  });
  await expect(signIn).rejects.toContain("don't match");
  expect(await headless()).toBeFalsy();
  expect(marks).toEqual(['true', 'asked']);
  held.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'cut', times: 1 });
  expect(await switchAccount(delegate, fail)).toMatchObject({ success: false });
  expect(marks.at(-1)).toBe('true');
  await expect.poll(headless).toBeFalsy();
  expect(store.getState().config.session).toBe(session);
  expect(store.getState().common.child?.firstName).toBe('Can');
});
