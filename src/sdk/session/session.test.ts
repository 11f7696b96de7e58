import { DeviceEventEmitter } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { toUtf8 } from '#messages/text.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

const ISSUER = 'https://accounts';
const minutesFromNow = (minutes: number) => Math.floor(Date.now() / 1000) + minutes * 60;

function createToken(claims: object): string {
  const part = toBase64(toUtf8(JSON.stringify(claims)));
  return `h.${part.replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '')}.s`;
}

const savedSession = {
  email: 'a@b.c',
  profileid: 'p1',
  refresh: 'r1',
  tokentype: 'Bearer',
  jwt: createToken({ sub: 'p1', iss: ISSUER }),
};

async function loadSession(handlers: Record<string, (...args: never[]) => unknown> = {}) {
  vi.resetModules();
  const services = {
    'accounts.prepare': () => {},
    'accounts.removeAccounts': () => {},
    ...handlers,
  };
  const calls = mockDevice({ services });
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  return {
    calls,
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

test('fills a session with the claims of its token', async () => {
  const { Session } = await loadSession();
  // Contains characters that base64url encodes with "-" and "_".
  const name = 'Ayşe ??>>~~ÿþ';
  const jwt = createToken({ sub: 'p1', email: 'a@b.c', name, exp: 7, iss: ISSUER });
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

  const emptySession = new Session('', '', '');
  expect(emptySession).toMatchObject({ isAuthenticated: false, isTokenExpired: true });
  expect(emptySession.authHeader).toBe('Bearer ');
});

test('sends refreshed tokens with calls only if their session is the one in use', async () => {
  const newTokens = { jwt: createToken({ sub: 'p1' }), tokentype: 'Bearer', refresh: 'r2' };
  const { Session, addHeader } = await loadSession({
    'accounts.refreshToken': async () => newTokens,
  });
  const rpcSession = new Session(savedSession.jwt, 'Bearer', 'r1');
  rpcSession.setAuthHeaderToGrpc();
  const otherSession = new Session(savedSession.jwt, 'Bearer', 'r1');
  await otherSession.safeRefresh('accounts', 'client');
  expect(otherSession.refreshToken).toBe('r2');
  expect(addHeader).toHaveBeenCalledTimes(1);
  await rpcSession.safeRefresh('accounts', 'client');
  expect(addHeader).toHaveBeenLastCalledWith('authorization', `Bearer ${newTokens.jwt}`);

  newTokens.jwt = 'other';
  await rpcSession.safeRefresh('accounts', 'client');
  expect(rpcSession.accessToken).not.toBe('other');
});

test('sets hasRefreshFailed when a refresh fails or gets no response', async () => {
  const { Session } = await loadSession({
    'accounts.refreshToken': () => Promise.reject(new Error()),
  });
  const session = new Session(savedSession.jwt, 'Bearer', 'r1');
  await session.safeRefresh('accounts', 'client');
  expect(session).toMatchObject({ hasRefreshFailed: true, accessToken: savedSession.jwt });

  const unresponsive = await loadSession({
    'accounts.refreshToken': () => new Promise(() => {}),
  });
  vi.useFakeTimers();
  const waitingSession = new unresponsive.Session(savedSession.jwt, 'Bearer', 'r1');
  const refresh = waitingSession.safeRefresh('accounts', 'client');
  await vi.advanceTimersByTimeAsync(60_000);
  await refresh;
  expect(waitingSession.hasRefreshFailed).toBe(true);
});

test.each([
  [30, 0],
  [10, 1],
  [undefined, 1],
])(
  'refreshes a token that has no expiry time or expires within 20 minutes (minutes left: %s, refreshes: %i)',
  async (minutes, refreshCount) => {
    const refresh = vi.fn(async () => ({}));
    const { Session } = await loadSession({ 'accounts.refreshToken': refresh });
    const jwt = createToken(minutes ? { exp: minutesFromNow(minutes) } : {});
    await new Session(jwt, 'Bearer', 'r1').refreshIfWillExpireLater(20 * 60_000, 'accounts', 'id');
    expect(refresh).toHaveBeenCalledTimes(refreshCount);
  },
);

test('restores the saved session only if it has the requested issuer', async () => {
  const { previousSessionIfExist } = await loadSession({
    'accounts.getSession': () => savedSession,
  });
  expect((await previousSessionIfExist(ISSUER))?.profileID).toBe('p1');
  expect(await previousSessionIfExist('https://staging')).toBeUndefined();
});

test('copies a session that is only in the database to the native account manager', async () => {
  const saveSession = vi.fn();
  const { previousSessionIfExist, storage } = await loadSession({
    'accounts.saveSession': saveSession,
  });
  expect(await previousSessionIfExist(ISSUER)).toBeUndefined();
  storage.saveSession({ ...savedSession, email: '' });
  expect(await previousSessionIfExist(ISSUER)).toBeDefined();
  expect(saveSession).not.toHaveBeenCalled();
  storage.saveSession(savedSession);
  await previousSessionIfExist(ISSUER);
  expect(saveSession).toHaveBeenCalledExactlyOnceWith(savedSession);
});

test('deletes the stored data at sign-out, and throws when that fails', async () => {
  const { logout, storage, calls } = await loadSession();
  storage.setItem('BackgroundMusic', '1');
  await expect(logout()).resolves.toBe(true);
  expect(storage.getItem('BackgroundMusic')).toBeNull();

  const batch = vi.spyOn(storage.storage().db, 'execute_batch');
  batch.mockReturnValue({ is_ok: false, error: 'disk is full' });
  await expect(logout()).rejects.toThrow('disk is full');
  expect(calls.filter(({ what }) => what === 'forget user')).toHaveLength(2);
});

test('encodes text for a URL and decodes it again', async () => {
  const { encode, decode } = await loadSession();
  for (const text of ['', '/family?x=1&y=ş', '??>>~~ÿþ']) {
    expect(encode(text)).toMatch(/^[\w.-]*$/);
    expect(decode(encode(text))).toBe(text);
  }
  expect(() => decode('a b')).toThrow();
});
