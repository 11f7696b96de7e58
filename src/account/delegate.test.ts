import { expect, test, vi } from 'vitest';
import { withBackend } from '../../backend/testing.ts';
import { type DeviceOptions, mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const context = withBackend();
installTestHost();

async function startApp(device: DeviceOptions = {}) {
  vi.resetModules();
  const issuer = `http://${context.backend.httpAddress}`;
  const deviceCalls = mockDevice({
    ...device,
    services: { 'accounts.saveSession': () => {}, 'accounts.removeAccounts': () => {} },
    settings: { issuer, accounts: `${issuer}/accounts` },
  });
  const { store } = await import('#app/store/index.ts');
  const { Delegate } = await import('./delegate.ts');
  const loadAccount = vi.fn(async () => true);
  return {
    loadAccount,
    delegate: new Delegate(),
    setSignIns: (signIns: DeviceOptions['signIns']) =>
      Object.assign(globalThis.kavuniShell ?? {}, { signIns }),
    email: () => store.getState().config.session?.email,
    events: () =>
      deviceCalls
        .filter(({ kind, what }) => kind === 'analytics' && what === 'event')
        .map(({ detail }) => (detail as [string])[0]),
  };
}

test('emits the events of a registration, and lets `loadAccount` emit those of a sign-in', async () => {
  const app = await startApp();
  await app.delegate.register('Ada', 'B', 'ada@example.com', 'playtime', app.loadAccount);
  expect(app.events()).toEqual(['app:newlogin', 'app:register']);
  expect(app.loadAccount).toHaveBeenLastCalledWith(
    expect.objectContaining({ email: 'ada@example.com' }),
    expect.anything(),
  );
  await app.delegate.login('ada@example.com', 'playtime', app.loadAccount);
  expect(app.events()).toHaveLength(2);
  expect(app.loadAccount).toHaveBeenLastCalledWith(expect.anything(), expect.anything(), true);
  await expect(app.delegate.login('ada@example.com', 'wrong', app.loadAccount)).rejects.toContain(
    "don't match",
  );
});

test("requires consent only at a user's first sign-in with Corvanta", async () => {
  const app = await startApp({
    edition: 'corvanta',
    signIns: { corvanta: { email: 'c@example.com' } },
  });
  const firstSignIn = await app.delegate.remote('corvanta', app.loadAccount);
  expect(firstSignIn).toMatchObject({ success: true, consent: 'privacy_corvanta' });
  expect(app.email()).toBeUndefined();
  const { token } = firstSignIn.extra as { token: string };
  expect(await app.delegate.remoteAfterConsent('corvanta', token, app.loadAccount)).toMatchObject({
    success: true,
  });
  expect(app.email()).toBe('c@example.com');
  const secondSignIn = await app.delegate.remote('corvanta', app.loadAccount);
  expect(secondSignIn).toEqual({ success: true, provider: 'corvanta' });
});

test('signs in with Google when the e-mail address has non-ASCII characters', async () => {
  const email = 'žžž@example.com';
  const app = await startApp({ signIns: { google: { email } } });
  const { getToken } = await import('./providers.ts');
  expect((await getToken('google')).token.split('.')[1]).toContain('-');
  expect(await app.delegate.remote('google', app.loadAccount)).toMatchObject({ success: true });
  expect(app.email()).toBe(email);
});

test('lets the user choose another Google account after the first was rejected', async () => {
  const app = await startApp({ signIns: { google: { email: 'taken@example.com' } } });
  expect(await app.delegate.remote('google', app.loadAccount)).toEqual({
    success: false,
    provider: 'google',
    error: 'email not available',
  });
  app.setSignIns({ google: { email: 'other@example.com' } });
  expect(await app.delegate.remote('google', app.loadAccount)).toMatchObject({ success: true });
  expect(app.email()).toBe('other@example.com');

  // After a sign-out, the next family can choose its own account.
  const { logout } = await import('#sdk/session/index.ts');
  await logout();
  app.setSignIns({ google: { email: 'next@example.com' } });
  await app.delegate.remote('google', app.loadAccount);
  expect(app.email()).toBe('next@example.com');
});

test('lets the user choose another Google account when the first cannot be linked', async () => {
  const app = await startApp({ signIns: { google: { email: 'taken@example.com' } } });
  await app.delegate.shadowRegister(app.loadAccount);
  await expect(app.delegate.addRemoteIdentity('google')).rejects.toContain('not available');
  app.setSignIns({ google: { email: 'free@example.com' } });
  expect(await app.delegate.addRemoteIdentity('google')).toMatchObject({ success: true });
});

test('returns a token to switch accounts when the identity belongs to another account', async () => {
  const app = await startApp({ signIns: { apple: { email: 'apple@example.com' } } });
  const { AccountApi } = await import('#sdk/accounts/index.ts');
  const signIn = vi.spyOn(AccountApi.prototype, 'socialLogin');
  await app.delegate.remote('apple', app.loadAccount);
  // Apple sends the user's name only with the first sign-in.
  expect(signIn.mock.lastCall?.[2]).toMatchObject({ givenName: 'Apple' });
  await app.delegate.shadowRegister(app.loadAccount);
  const refusedResult = await app.delegate.addRemoteIdentity('apple');
  expect(refusedResult).toMatchObject({ success: false, action: 'switch-account' });
  await app.delegate.completeSocialLogin('apple', refusedResult.token ?? '', app.loadAccount);
  expect(app.email()).toBe('apple@example.com');

  app.setSignIns({ facebook: { email: 'face@example.com' } });
  expect(await app.delegate.addRemoteIdentity('facebook')).toMatchObject({ success: true });
  expect((await app.delegate.me()).identities).toEqual(['apple', 'facebook']);
});

test.each(['google', 'apple', 'facebook'] as const)(
  'does not submit a sign-in when the user cancels the %s dialog',
  async (provider) => {
    const app = await startApp({ signIns: { [provider]: 'cancel' } });
    const outcome = app.delegate
      .remote(provider, app.loadAccount)
      .then(({ error }) => error, String);
    expect(await outcome).toContain('cancel');
    expect(app.events()).not.toContain(`app:login:${provider}:submit`);
  },
);

test('rejects the sign-in when the account fails to load', async () => {
  const app = await startApp({ signIns: { google: { email: 'g@example.com' } } });
  app.loadAccount.mockRejectedValue(new Error('no data'));
  await expect(app.delegate.remote('google', app.loadAccount)).rejects.toThrow('no data');
});
