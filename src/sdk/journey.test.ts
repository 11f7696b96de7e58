import { expect, test, vi } from 'vitest';
import type { Child } from '#messages/generated/apipb/child.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const HOUR_MS = 3_600_000;
const phone = withPhone({ inOtherForms: true });

/** Starts the app as a new process: only the phone's data is still there. */
async function startApp() {
  phone.restart();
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
      // Caches the children, like the app's store.
      dispatch({ type, children }) {
        if (type !== 'CommonChildrenUpdate') return;
        storage.cacheChildren(children as Child[]);
        storage.saveSelectedChild((children as [Child])[0]);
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

test('keeps an account usable through restarts, an expired token and lost requests', async () => {
  const parent = { email: 'a@example.com', password: 'p&ss wörd' };
  const firstRun = await startApp();
  expect(await firstRun.restore()).toBeUndefined();
  await firstRun.api.register({ ...parent, firstName: 'Ayşe', lastName: 'B' });
  const newSession = await firstRun.api.login(parent.email, parent.password);
  newSession.save();
  newSession.setAuthHeaderToGrpc();
  const { profileID } = newSession;
  const profile = await firstRun.api.profile(profileID);
  expect(profile.firstName).toBe('Ayşe');
  const child = await firstRun.api.addChild({
    parentId: profileID,
    firstName: 'Can',
    active: true,
  });
  await firstRun.api.child(undefined, profileID, false);

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * HOUR_MS });
  const { api, restore, refreshArguments, storage, signOut } = await startApp();
  const session = await restore();
  if (!session) throw new Error('the session was not restored');
  session.setAuthHeaderToGrpc();
  expect(session.isTokenExpired).toBe(true);
  // Two calls whose token is refused at the same time refresh it only once.
  const refresh = vi.spyOn(session, 'safeRefresh');
  const profiles = [api.profile(profileID, false), api.profile(profileID, false)];
  expect(await Promise.all(profiles)).toEqual([profile, profile]);
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(session.isTokenExpired).toBe(false);

  const renameChild = (firstName: string) =>
    api.updateChild({ id: child.id, parentId: child.parentId, firstName }, ['first_name']);
  expect((await renameChild('Deniz')).firstName).toBe('Deniz');

  // 'drop' loses the request, 'cut' only the response.
  for (const kind of ['drop', 'cut'] as const) {
    phone.backend.faults.set('kavuni.v2.ApiService/UpdateChild', { kind, times: 1 });
    await expect(renameChild(`Deniz ${kind}`)).rejects.toThrow();
    expect(storage.cachedChild()?.firstName).not.toBe(`Deniz ${kind}`);
    expect((await renameChild(`Deniz ${kind}`)).firstName).toBe(`Deniz ${kind}`);
  }
  phone.backend.faults.set('/accounts/refresh', { kind: 'cut', times: 1 });
  await session.safeRefresh(...refreshArguments);
  expect(session.hasRefreshFailed).toBe(true);
  await session.safeRefresh(...refreshArguments);
  expect(session.hasRefreshFailed).toBe(false);

  // The first attempt changes the password, but its response is lost. The second finds out that
  // signing in with the new password works.
  phone.backend.faults.set('/accounts/update/password', { kind: 'cut', times: 1 });
  phone.backend.faults.set('/accounts/login', { kind: 'drop', times: 1 });
  const changePassword = () => api.changePassword(session, parent.password, 'pebbles');
  await expect(changePassword()).rejects.toThrow('Network request failed');
  expect(await changePassword()).toBe(true);
  await expect(api.changePassword(session, 'wrong', 'another')).rejects.toContain("don't match");

  phone.backend.faults.set('*', { kind: 'drop' });
  const offline = await startApp();
  expect((await offline.restore())?.profileID).toBe(profileID);
  expect(await offline.api.profile(profileID)).toEqual(profile);
  expect(await offline.api.child(child.id)).toMatchObject({ firstName: 'Deniz cut' });
  phone.backend.faults.clear();

  await signOut();
  expect(await (await startApp()).restore()).toBeUndefined();
  expect(storage.cachedProfile()).toBeUndefined();
});
