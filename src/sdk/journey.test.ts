import { expect, test, vi } from 'vitest';
import type { Child } from '#messages/generated/apipb/child.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const HOUR = 3_600_000;
const held = withPhone({ inOtherForms: true });

/** The app as a fresh process finds it: nothing in memory, everything still on the phone. */
async function startApp() {
  held.restart();
  const { config, staticData } = await import('./config.ts');
  const { connectApp } = await import('./app.ts');
  const { updateServiceAddresses } = await import('./rpc/transport.ts');
  const { newAccountsApi, signOut } = await import('./accounts/index.ts');
  const { previousSessionIfExist } = await import('./session/index.ts');
  const storage = await import('./storage/index.ts');
  const common = { cloud: staticData() };
  connectApp({
    store: {
      getState: () => ({ common, config: {} }),
      // As the app's store does
      dispatch({ type, children }) {
        if (type !== 'CommonChildrenUpdate') return;
        storage.cacheChildren(children as Child[]);
        storage.keepSelected((children as [Child])[0]);
      },
    },
    userScope: 'user',
  });
  updateServiceAddresses(config().discovery);
  return {
    api: newAccountsApi(),
    refreshArguments: [common.cloud.accounts, config().clientID] as const,
    restore: () => previousSessionIfExist(common.cloud.issuer),
    signOut,
    storage,
  };
}

test('a family registers, comes back, outlives its token and a lost network', async () => {
  const parent = { email: 'a@example.com', password: 'p&ss wörd' };
  const first = await startApp();
  expect(await first.restore()).toBeUndefined();
  await first.api.register({ ...parent, firstName: 'Ayşe', lastName: 'B' });
  const signedIn = await first.api.login(parent.email, parent.password);
  signedIn.save();
  signedIn.setAuthHeaderToGrpc();
  const { profileID } = signedIn;
  const profile = await first.api.profile(profileID);
  expect(profile.firstName).toBe('Ayşe');
  const child = await first.api.addChild({ parentId: profileID, firstName: 'Can', active: true });
  await first.api.child(undefined, profileID, false);

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR });
  const { api, restore, refreshArguments, storage, signOut } = await startApp();
  const session = await restore();
  if (!session) throw new Error('the session was not kept');
  session.setAuthHeaderToGrpc();
  expect(session.isTokenExpired).toBe(true);
  // The calls that are refused together renew the token once.
  const renewals = vi.spyOn(session, 'safeRefresh');
  const answers = [api.profile(profileID, false), api.profile(profileID, false)];
  expect(await Promise.all(answers)).toEqual([profile, profile]);
  expect(renewals).toHaveBeenCalledTimes(1);
  expect(session.isTokenExpired).toBe(false);

  const rename = (firstName: string) =>
    api.updateChild({ id: child.id, parentId: child.parentId, firstName }, ['first_name']);
  expect((await rename('Deniz')).firstName).toBe('Deniz');

  // The first loss keeps the change from the service, the second only its answer from the phone.
  for (const kind of ['drop', 'cut'] as const) {
    held.backend.faults.set('kavuni.v2.ApiService/UpdateChild', { kind, times: 1 });
    await expect(rename(`Deniz ${kind}`)).rejects.toThrow();
    expect(storage.cachedChild()?.firstName).not.toBe(`Deniz ${kind}`);
    expect((await rename(`Deniz ${kind}`)).firstName).toBe(`Deniz ${kind}`);
  }
  held.backend.faults.set('/accounts/refresh', { kind: 'cut', times: 1 });
  await session.safeRefresh(...refreshArguments);
  expect(session.hasRefreshFailed).toBe(true);
  await session.safeRefresh(...refreshArguments);
  expect(session.hasRefreshFailed).toBe(false);

  // Nothing was heard of the change; the old password is refused at the second try.
  held.backend.faults.set('/accounts/update/password', { kind: 'cut', times: 1 });
  held.backend.faults.set('/accounts/login', { kind: 'drop', times: 1 });
  const change = () => api.changePassword(session, parent.password, 'pebbles');
  await expect(change()).rejects.toThrow('Network request failed');
  expect(await change()).toBe(true);
  await expect(api.changePassword(session, 'wrong', 'another')).rejects.toContain("don't match");

  held.backend.faults.set('*', { kind: 'drop' });
  const offline = await startApp();
  expect((await offline.restore())?.profileID).toBe(profileID);
  expect(await offline.api.profile(profileID)).toEqual(profile);
  expect(await offline.api.child(child.id)).toMatchObject({ firstName: 'Deniz cut' });
  held.backend.faults.clear();

  await signOut();
  expect(await (await startApp()).restore()).toBeUndefined();
  expect(storage.cachedProfile()).toBeUndefined();
});
