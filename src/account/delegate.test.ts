import { expect, test, vi } from 'vitest';
import { withBackend } from '../../backend/testing.ts';
import { type Pretend, pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const held = withBackend();
installTestHost();

async function startApp(device: Pretend = {}) {
  vi.resetModules();
  const issuer = `http://${held.backend.httpAddress}`;
  const asked = pretend({
    ...device,
    services: { 'accounts.saveSession': () => {}, 'accounts.removeAccounts': () => {} },
    settings: { issuer, accounts: `${issuer}/accounts` },
  });
  const { store } = await import('#app/store/index.ts');
  const { Delegate } = await import('./delegate.ts');
  const init = vi.fn(async () => true);
  return {
    init,
    delegate: new Delegate(),
    signIns: (signIns: Pretend['signIns']) =>
      Object.assign(globalThis.kavuniShell ?? {}, { signIns }),
    email: () => store.getState().config.session?.email,
    events: () =>
      asked
        .filter(({ kind, what }) => kind === 'analytics' && what === 'event')
        .map(({ detail }) => (detail as [string])[0]),
  };
}

test('a registration tells of itself once; a sign-in leaves that to the start of the account', async () => {
  const app = await startApp();
  await app.delegate.register('Ada', 'B', 'ada@example.com', 'playtime', app.init);
  expect(app.events()).toEqual(['app:newlogin', 'app:register']);
  expect(app.init).toHaveBeenLastCalledWith(
    expect.objectContaining({ email: 'ada@example.com' }),
    expect.anything(),
  );
  await app.delegate.login('ada@example.com', 'playtime', app.init);
  expect(app.events()).toHaveLength(2);
  expect(app.init).toHaveBeenLastCalledWith(expect.anything(), expect.anything(), true);
  await expect(app.delegate.login('ada@example.com', 'wrong', app.init)).rejects.toContain(
    "don't match",
  );
});

test('the fast login asks for the consent once', async () => {
  const app = await startApp({
    edition: 'corvanta',
    signIns: { corvanta: { email: 'c@example.com' } },
  });
  const first = await app.delegate.remote('corvanta', app.init);
  expect(first).toMatchObject({ success: true, consent: 'privacy_corvanta' });
  expect(app.email()).toBeUndefined();
  const { token } = first.extra as { token: string };
  expect(await app.delegate.remoteAfterConsent('corvanta', token, app.init)).toMatchObject({
    success: true,
  });
  expect(app.email()).toBe('c@example.com');
  const second = await app.delegate.remote('corvanta', app.init);
  expect(second).toEqual({ success: true, provider: 'corvanta' });
});

test('names beyond ASCII do not keep anybody from signing in with Google', async () => {
  const email = 'žžž@example.com';
  const app = await startApp({ signIns: { google: { email } } });
  const { getToken } = await import('./providers.ts');
  expect((await getToken('google')).token.split('.')[1]).toContain('-');
  expect(await app.delegate.remote('google', app.init)).toMatchObject({ success: true });
  expect(app.email()).toBe(email);
});

test('after a refused Google account another one can be chosen', async () => {
  const app = await startApp({ signIns: { google: { email: 'taken@example.com' } } });
  expect(await app.delegate.remote('google', app.init)).toEqual({
    success: false,
    provider: 'google',
    error: 'email not available',
  });
  app.signIns({ google: { email: 'other@example.com' } });
  expect(await app.delegate.remote('google', app.init)).toMatchObject({ success: true });
  expect(app.email()).toBe('other@example.com');

  // The next family on this phone
  const { logout } = await import('#sdk/session/index.ts');
  await logout();
  app.signIns({ google: { email: 'next@example.com' } });
  await app.delegate.remote('google', app.init);
  expect(app.email()).toBe('next@example.com');
});

test('after a Google account that cannot be linked another one can be chosen', async () => {
  const app = await startApp({ signIns: { google: { email: 'taken@example.com' } } });
  await app.delegate.shadowRegister(app.init);
  await expect(app.delegate.addRemoteIdentity('google')).rejects.toContain('not available');
  app.signIns({ google: { email: 'free@example.com' } });
  expect(await app.delegate.addRemoteIdentity('google')).toMatchObject({ success: true });
});

test('an identity of another account leads there with its token', async () => {
  const app = await startApp({ signIns: { apple: { email: 'apple@example.com' } } });
  const { AccountApi } = await import('#sdk/accounts/index.ts');
  const signIn = vi.spyOn(AccountApi.prototype, 'socialLogin');
  await app.delegate.remote('apple', app.init);
  // Apple tells the name only once.
  expect(signIn.mock.lastCall?.[2]).toMatchObject({ givenName: 'Apple' });
  await app.delegate.shadowRegister(app.init);
  const refused = await app.delegate.addRemoteIdentity('apple');
  expect(refused).toMatchObject({ success: false, action: 'switch-account' });
  await app.delegate.completeSocialLogin('apple', refused.token ?? '', app.init);
  expect(app.email()).toBe('apple@example.com');

  app.signIns({ facebook: { email: 'face@example.com' } });
  expect(await app.delegate.addRemoteIdentity('facebook')).toMatchObject({ success: true });
  expect((await app.delegate.me()).identities).toEqual(['apple', 'facebook']);
});

test.each(['google', 'apple', 'facebook'] as const)(
  'closing the dialog of %s asks nothing of the service',
  async (provider) => {
    const app = await startApp({ signIns: { [provider]: 'cancel' } });
    const ending = app.delegate.remote(provider, app.init).then(({ error }) => error, String);
    expect(await ending).toContain('cancel');
    expect(app.events()).not.toContain(`app:login:${provider}:submit`);
  },
);

test('an account that does not load makes the sign-in fail', async () => {
  const app = await startApp({ signIns: { google: { email: 'g@example.com' } } });
  app.init.mockRejectedValue(new Error('no data'));
  await expect(app.delegate.remote('google', app.init)).rejects.toThrow('no data');
});
