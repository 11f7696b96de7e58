import { expect, test } from 'vitest';
import { createDevToken } from '../dev-tokens.ts';
import { claimsOf, postForm, withBackend } from '../testing.ts';

const fixture = withBackend();

const post = (path: string, form: Record<string, string>, token?: string) =>
  postForm(`http://${fixture.backend.httpAddress}/accounts${path}`, form, token);

const register = (username: string, password = 'secret & sound = 100%+') =>
  post('/register', { username, password, first_name: 'Ayşe', last_name: 'Ünal', locale: 'tr-TR' });

const devToken = (connector: 'google' | 'apple' | 'facebook' | 'corvanta', email: string) =>
  createDevToken({ connector, email, givenName: 'Şule', familyName: 'Gül' });

const identitiesOf = async (token: string) => {
  const response = await fetch(`http://${fixture.backend.httpAddress}/me`, {
    headers: { authorization: `Bearer ${token}` },
  });
  return ((await response.json()) as { identities?: string[] }).identities;
};

test('signs in a registered parent whose password has special characters', async () => {
  const newTokens = await register('ayse@example.com');
  expect(claimsOf(newTokens)).toMatchObject({
    sub: expect.stringMatching(/^[0-9a-f]{24}$/),
    email: 'ayse@example.com',
    name: 'Ayşe Ünal',
    iss: `http://${fixture.backend.httpAddress}`,
    groups: [],
    email_verified: false,
  });
  const password = 'secret & sound = 100%+';
  const signedIn = await post('/login', { username: 'AYSE@example.com', password });
  expect(claimsOf(signedIn).sub).toBe(claimsOf(newTokens).sub);
});

test('responds to invalid requests with error texts that name the cause', async () => {
  await register('taken@example.com');
  await post('/remote', { connector: 'google', access_token: devToken('google', 'g@example.com') });
  const { access_token } = await register('other@example.com');
  const old_email = 'other@example.com';

  const invalidRequests: [string, Record<string, string>, string][] = [
    ['/login', { username: 'taken@example.com', password: 'wrong!' }, "don't match"],
    ['/login', { username: 'nobody@example.com', password: 'wrong!' }, "don't match"],
    ['/login', { username: 'g@example.com', password: 'wrong!' }, 'try google'],
    ['/register', { username: 'Taken@example.com', password: 'secret' }, 'email not available'],
    ['/register', { username: 'new@example.com', password: 'short' }, 'too short'],
    ['/update/email', { old_email, new_email: 'taken@example.com' }, 'email not available'],
    ['/update/password', { old_password: '', new_password: 'secret' }, "hash don't match"],
    ['/update/password', { user_id: 'x', new_password: 'secret' }, 'another account'],
    ['/remote', { connector: 'google', access_token: 'a.b.c' }, 'provider token'],
  ];
  for (const [path, form, error] of invalidRequests) {
    expect((await post(path, form, access_token)).error, `${path} ${error}`).toContain(error);
  }
  expect(await post('/update/email', { old_email, new_email: 'a@b.cd' })).toHaveProperty('error');
});

test('accepts a refresh token again after a lost response, but ends the session if a spent one is used', async () => {
  const firstTokens = await register('refresh@example.com');
  const refresh = (refresh_token: string) => post('/refresh', { refresh_token });

  fixture.backend.faults.set('/accounts/refresh', { kind: 'cut', times: 1 });
  await expect(refresh(firstTokens.refresh_token)).rejects.toThrow();
  const secondTokens = await refresh(firstTokens.refresh_token);
  expect(claimsOf(secondTokens).sub).toBe(claimsOf(firstTokens).sub);
  expect(secondTokens.refresh_token).not.toBe(firstTokens.refresh_token);

  const thirdTokens = await refresh(secondTokens.refresh_token);
  expect(await refresh(firstTokens.refresh_token)).toHaveProperty('error');
  expect(await refresh(thirdTokens.refresh_token)).toHaveProperty('error');
});

test('makes an anonymous account permanent when a provider’s identity is linked', async () => {
  const anonymous = await post('/shadowRegister', { locale: 'en-US', language: 'en' });
  const form = { connector: 'apple', access_token: devToken('apple', 'sule@example.com') };
  const linkedUser = await post('/user/addIdentity', form, anonymous.access_token);
  expect(linkedUser.identities).toEqual(['apple']);

  const signedIn = await post('/remote', form);
  expect(claimsOf(signedIn)).toMatchObject({
    sub: claimsOf(anonymous).sub,
    email: 'sule@example.com',
    name: 'Şule Gül',
  });

  await post('/update/createPassword', { password: 'secret' }, signedIn.access_token);
  expect(await identitiesOf(signedIn.access_token)).toEqual(['kavuni', 'apple']);

  const other = await register('elsewhere@example.com');
  expect(await post('/user/addIdentity', form, other.access_token)).toMatchObject({
    error: expect.any(String),
    action: 'switch-account',
  });
});

test('requires consent only for the first sign-in with the provider "corvanta"', async () => {
  const form = {
    connector: 'corvanta',
    access_token: devToken('corvanta', 'c@example.com'),
    consent: 'unknown',
  };
  expect(await post('/remoteConsent', form)).toEqual({ consent_required: true });
  expect(await post('/remoteConsent', { ...form, consent: 'yes' })).toHaveProperty('access_token');
  expect(await post('/remoteConsent', form)).toHaveProperty('access_token');
});

test('lets a provider’s sign-in open an existing account only if the account’s e-mail address is verified', async () => {
  await register('squat@example.com');
  const form = { connector: 'google', access_token: devToken('google', 'squat@example.com') };
  expect((await post('/remote', form)).error).toContain('email not available');

  await post('/reset', { email: 'squat@example.com' });
  const link = fixture.backend.mails.at(-1)?.text ?? '';
  const setPassword = () =>
    fetch(link, { method: 'POST', body: new URLSearchParams({ password: 'mine now' }) });
  expect((await setPassword()).status).toBe(200);
  expect((await setPassword()).status).toBe(401);
  expect(await post('/login', { username: 'squat@example.com', password: 'mine now' })).toEqual(
    expect.objectContaining({ access_token: expect.any(String) }),
  );
  expect(await post('/remote', form)).toHaveProperty('access_token');
});

test('refuses requests from other websites and with invalid access tokens', async () => {
  const requestMe = (headers: Record<string, string>) =>
    fetch(`http://${fixture.backend.httpAddress}/me`, { headers });
  const { access_token } = await register('cors@example.com');
  const authorization = `Bearer ${access_token}`;
  const page = await requestMe({ authorization, origin: 'http://localhost:8081' });
  expect(page.headers.get('access-control-allow-origin')).toBe('http://localhost:8081');
  expect((await requestMe({ authorization, origin: 'http://localhost.example.com' })).status).toBe(
    403,
  );

  const [header, claims, signature] = access_token.split('.');
  const forged = Buffer.from(
    JSON.stringify({ ...claimsOf({ access_token }), sub: 'somebody' }),
  ).toString('base64url');
  expect(
    (await requestMe({ authorization: `Bearer ${header}.${forged}.${signature}` })).status,
  ).toBe(401);
  expect((await requestMe({ authorization: `Bearer ${header}.${claims}.` })).status).toBe(401);
  expect((await requestMe({})).status).toBe(401);
});

test('keeps its address and accepts earlier access tokens after a restart', async () => {
  const { access_token } = await register('restart@example.com');
  const address = fixture.backend.httpAddress;
  await fixture.restart();
  expect(fixture.backend.httpAddress).toBe(address);
  // The first request may fail on a connection that the restart has closed.
  await expect.poll(() => identitiesOf(access_token)).toEqual(['kavuni']);
});
