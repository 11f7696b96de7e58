import { DeviceEventEmitter } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { toUtf8 } from '#messages/text.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

const ISSUER = 'https://accounts';
const inMinutes = (minutes: number) => Math.floor(Date.now() / 1000) + minutes * 60;

function token(claims: object): string {
  const part = toBase64(toUtf8(JSON.stringify(claims)));
  return `h.${part.replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '')}.s`;
}

const saved = {
  email: 'a@b.c',
  profileid: 'p1',
  refresh: 'r1',
  tokentype: 'Bearer',
  jwt: token({ sub: 'p1', iss: ISSUER }),
};

async function load(answers: Record<string, (...args: never[]) => unknown> = {}) {
  vi.resetModules();
  const services = {
    'accounts.prepare': () => {},
    'accounts.removeAccounts': () => {},
    ...answers,
  };
  const asked = pretend({ services });
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  return {
    asked,
    addHeader: vi.spyOn(GrpcModule, 'addHeader'),
    storage: await import('#sdk/storage/index.ts'),
    ...(await import('./index.ts')),
  };
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  DeviceEventEmitter.removeAllListeners('KavuniTokenRefreshed');
});

test('the claims of the token fill the session', async () => {
  const { Session } = await load();
  // Holds characters that are written "-" and "_" in a token.
  const name = 'Ayşe ??>>~~ÿþ';
  const jwt = token({ sub: 'p1', email: 'a@b.c', name, exp: 7, iss: ISSUER });
  expect(jwt).toMatch(/[-_]/);
  const session = new Session(jwt, 'Bearer', 'r1');
  expect(session).toMatchObject({
    profileID: 'p1',
    displayName: name,
    expiresAt: 7,
    groups: [],
    emailVerified: false,
    refreshToken: 'r1',
  });
  session.load('unreadable', 'Bearer', 'r2');
  expect(session).toMatchObject({ accessToken: 'unreadable', profileID: 'p1', expiresAt: 7 });

  const empty = new Session('', '', '');
  expect(empty).toMatchObject({ isAuthenticated: false, isTokenExpired: true });
  expect(empty.authHeader).toBe('Bearer ');
});

test('renewed tokens go into the session, and into the calls that it signs', async () => {
  const renewed = { jwt: token({ sub: 'p1' }), tokentype: 'Bearer', refresh: 'r2' };
  const { Session, addHeader } = await load({ 'accounts.refreshToken': async () => renewed });
  const signing = new Session(saved.jwt, 'Bearer', 'r1');
  signing.setAuthHeaderToGrpc();
  const other = new Session(saved.jwt, 'Bearer', 'r1');
  await other.safeRefresh('accounts', 'client');
  expect(other.refreshToken).toBe('r2');
  expect(addHeader).toHaveBeenCalledTimes(1);
  await signing.safeRefresh('accounts', 'client');
  expect(addHeader).toHaveBeenLastCalledWith('authorization', `Bearer ${renewed.jwt}`);

  renewed.jwt = 'other';
  await signing.safeRefresh('accounts', 'client');
  expect(signing.accessToken).not.toBe('other');
});

test('a refresh that fails or is never answered leaves the tokens and says so', async () => {
  const { Session } = await load({ 'accounts.refreshToken': () => Promise.reject(new Error()) });
  const session = new Session(saved.jwt, 'Bearer', 'r1');
  await session.safeRefresh('accounts', 'client');
  expect(session).toMatchObject({ hasRefreshFailed: true, accessToken: saved.jwt });

  const silent = await load({ 'accounts.refreshToken': () => new Promise(() => {}) });
  vi.useFakeTimers();
  const waiting = new silent.Session(saved.jwt, 'Bearer', 'r1');
  const refresh = waiting.safeRefresh('accounts', 'client');
  await vi.advanceTimersByTimeAsync(60_000);
  await refresh;
  expect(waiting.hasRefreshFailed).toBe(true);
});

test.each([
  [30, 0],
  [10, 1],
  [undefined, 1],
])('a token that lives %s more minutes is refreshed %i times', async (minutes, times) => {
  const refresh = vi.fn(async () => ({}));
  const { Session } = await load({ 'accounts.refreshToken': refresh });
  const jwt = token(minutes ? { exp: inMinutes(minutes) } : {});
  await new Session(jwt, 'Bearer', 'r1').refreshIfWillExpireLater(20 * 60_000, 'accounts', 'id');
  expect(refresh).toHaveBeenCalledTimes(times);
});

test('the saved account comes back for its own issuer only', async () => {
  const { previousSessionIfExist } = await load({ 'accounts.getSession': () => saved });
  expect((await previousSessionIfExist(ISSUER))?.profileID).toBe('p1');
  expect(await previousSessionIfExist('https://staging')).toBeUndefined();
});

test('an account that only the tables hold is handed to the device', async () => {
  const saveSession = vi.fn();
  const { previousSessionIfExist, storage } = await load({ 'accounts.saveSession': saveSession });
  expect(await previousSessionIfExist(ISSUER)).toBeUndefined();
  storage.saveSession({ ...saved, email: '' });
  expect(await previousSessionIfExist(ISSUER)).toBeDefined();
  expect(saveSession).not.toHaveBeenCalled();
  storage.saveSession(saved);
  await previousSessionIfExist(ISSUER);
  expect(saveSession).toHaveBeenCalledExactlyOnceWith(saved);
});

test('signing out forgets the account, and fails when its data stays', async () => {
  const { logout, storage, asked } = await load();
  storage.setItem('BackgroundMusic', '1');
  await expect(logout()).resolves.toBe(true);
  expect(storage.getItem('BackgroundMusic')).toBeNull();

  const batch = vi.spyOn(storage.storage().db, 'execute_batch');
  batch.mockReturnValue({ is_ok: false, error: 'disk is full' });
  await expect(logout()).rejects.toThrow('disk is full');
  expect(asked.filter(({ what }) => what === 'forget user')).toHaveLength(2);
});

test('a text survives the way through a URL', async () => {
  const { encode, decode } = await load();
  for (const text of ['', '/family?x=1&y=ş', '??>>~~ÿþ']) {
    expect(encode(text)).toMatch(/^[\w.-]*$/);
    expect(decode(encode(text))).toBe(text);
  }
  expect(() => decode('a b')).toThrow();
});
