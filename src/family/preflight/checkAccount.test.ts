import { beforeEach, expect, test, vi } from 'vitest';
import { fromBase64 } from '#messages/base64.ts';
import { GetReq } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import type { Fault } from '../../../backend/faults.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const phone = withPhone();
const API = 'kavuni.v2.ApiService';
const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const emptyResponse = { kind: 'lie', message: '' } as const;

beforeEach(() => {
  phone.backend.faults.clear();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let parentCount = 0;

/** Restarts the app and registers a parent without children, who has not signed in yet. */
async function registerParent(edition: 'kavuni' | 'school', deviceLocale = 'en-US') {
  phone.restart({ edition, info: { deviceLocale } });
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { initialData, updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { Delegate } = await import('#account/delegate.ts');
  const { initFamilyAccount } = await import('../boarding/account.ts');
  const { checkAccount, checkAgain } = await import('./checkAccount.ts');
  store.dispatch(initialData());
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  parentCount += 1;
  const email = `checked${parentCount}@example.com`;
  await newAccountsApi().register({ email, password: 'playtime', firstName: 'A', lastName: 'B' });
  return {
    store,
    signIn: () => new Delegate().login(email, 'playtime', initFamilyAccount),
    check: () => checkAccount(false),
    checkAgain,
    children: () => newAccountsApi().children(store.getState().config.session?.profileID),
  };
}

function injectFault(call: string, fault: Fault | 'no response') {
  if (fault === 'no response') phone.holdRequest(call);
  else phone.backend.faults.set(call, fault);
}

test.each([
  ['/accounts/login', 'no response'],
  ['/accounts/login', emptyResponse],
  [STREAM, 'no response'],
] as const)(
  'throws at sign-in when %s fails (%o), and signs in at the next try',
  async (call, fault) => {
    const { signIn, check, store } = await registerParent('kavuni');
    injectFault(call, fault);
    await phone.finishWithin(20, expect(signIn()).rejects.toThrow());
    phone.backend.faults.clear();
    await phone.finishWithin(20, signIn());
    await phone.finishWithin(20, check());
    expect(store.getState().common.child?.firstName).toBe('Child');
    store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  },
);

test.each([
  ['kavuni', 'AddChild', 'no response'],
  ['school', 'AddChild', 'no response'],
  ['kavuni', 'AddChild', { ...emptyResponse, times: 1 }],
  ['kavuni', 'AddChild', { kind: 'cut', times: 1 }],
] as const)(
  'edition %s: creates only one child when the first %s request fails (%o)',
  async (edition, call, fault) => {
    const { signIn, check, children, store } = await registerParent(edition);
    await signIn();
    injectFault(`${API}/${call}`, fault);
    await phone.finishWithin(20, check());
    const { child } = store.getState().common;
    expect((await children()).map(({ id }) => id)).toEqual([child?.id]);
    store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  },
);

test("loads games on a phone whose language the app doesn't have", async () => {
  const { signIn, check, store } = await registerParent('school', 'pt-BR');
  await signIn();
  await phone.finishWithin(20, check());
  expect(store.getState().games.list).not.toHaveLength(0);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test.each([
  ["once, in the account's language", undefined, ['tr']],
  ['in English first if the profile request fails', { kind: 'fail', status: 14 }, ['en', 'tr']],
] as const)('at a new sign-in, loads the games %s', async (_case, fault, languages) => {
  const { signIn, store } = await registerParent('kavuni', 'tr-TR');
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  const serverStream = vi.spyOn(GrpcModule, 'serverStream');
  if (fault) injectFault(`${API}/GetProfile`, fault);
  await signIn();
  const requestedLanguages = serverStream.mock.calls.map(
    ([, , message]) => GetReq.decode(fromBase64(message)).language,
  );
  expect(requestedLanguages).toEqual(languages);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test('creates one child when the parent retries while the first check is still pending', async () => {
  const { signIn, check, checkAgain, children, store } = await registerParent('kavuni');
  await signIn();
  phone.holdRequest('/AddChild');
  const secondRequest = phone.holdRequest('/AddChild');
  const firstCheck = expect(check()).rejects.toThrow('DEADLINE_EXCEEDED');
  await phone.finishWithin(20, secondRequest);
  await phone.finishWithin(20, checkAgain());
  await firstCheck;
  expect(await children()).toHaveLength(1);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});
