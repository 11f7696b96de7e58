import { beforeEach, expect, test, vi } from 'vitest';
import { fromBase64 } from '#messages/base64.ts';
import { GetReq } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import type { Fault } from '../../../backend/faults.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();
const API = 'kavuni.v2.ApiService';
const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const empty = { kind: 'lie', message: '' } as const;

beforeEach(() => {
  held.backend.faults.clear();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let parents = 0;

/** A registered parent without children, about to sign in on a fresh phone. */
async function arrive(edition: 'kavuni' | 'school', deviceLocale = 'en-US') {
  held.restart({ edition, info: { deviceLocale } });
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
  parents += 1;
  const email = `checked${parents}@example.com`;
  await newAccountsApi().register({ email, password: 'playtime', firstName: 'A', lastName: 'B' });
  return {
    store,
    signIn: () => new Delegate().login(email, 'playtime', initFamilyAccount),
    check: () => checkAccount(false),
    checkAgain,
    children: () => newAccountsApi().children(store.getState().config.session?.profileID),
  };
}

/** Lets the app down in a way of the backend's, or with silence, once. */
function letDown(call: string, fault: Fault | 'silence') {
  if (fault === 'silence') held.silence(call);
  else held.backend.faults.set(call, fault);
}

test.each([
  ['/accounts/login', 'silence'],
  ['/accounts/login', empty],
  [STREAM, 'silence'],
] as const)(
  'a sign-in that %s lets down (%o) fails, and the next succeeds',
  async (call, fault) => {
    const { signIn, check, store } = await arrive('kavuni');
    letDown(call, fault);
    await held.within(20, expect(signIn()).rejects.toThrow());
    held.backend.faults.clear();
    await held.within(20, signIn());
    await held.within(20, check());
    expect(store.getState().common.child?.firstName).toBe('Child');
    store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  },
);

test.each([
  ['kavuni', 'AddChild', 'silence'],
  ['school', 'AddChild', 'silence'],
  ['kavuni', 'AddChild', { ...empty, times: 1 }],
  ['kavuni', 'AddChild', { kind: 'cut', times: 1 }],
] as const)('in %s, one %s let down (%o) leaves one child', async (edition, call, fault) => {
  const { signIn, check, children, store } = await arrive(edition);
  await signIn();
  letDown(`${API}/${call}`, fault);
  await held.within(20, check());
  const { child } = store.getState().common;
  expect((await children()).map(({ id }) => id)).toEqual([child?.id]);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test('who has a phone in a language that the app lacks finds games all the same', async () => {
  const { signIn, check, store } = await arrive('school', 'pt-BR');
  await signIn();
  await held.within(20, check());
  expect(store.getState().games.list).not.toHaveLength(0);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test.each([
  ['once, in the family’s language', undefined, ['tr']],
  ['once more, when only they have told the language', { kind: 'fail', status: 14 }, ['en', 'tr']],
] as const)('a new sign-in loads the games %s', async (_case, fault, languages) => {
  const { signIn, store } = await arrive('kavuni', 'tr-TR');
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  const ask = vi.spyOn(GrpcModule, 'serverStream');
  if (fault) letDown(`${API}/GetProfile`, fault);
  await signIn();
  const asked = ask.mock.calls.map(([, , message]) => GetReq.decode(fromBase64(message)).language);
  expect(asked).toEqual(languages);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test('a parent who tries again while the last try still waits gets a child', async () => {
  const { signIn, check, checkAgain, children, store } = await arrive('kavuni');
  await signIn();
  held.silence('/AddChild');
  const last = held.silence('/AddChild');
  const first = expect(check()).rejects.toThrow('DEADLINE_EXCEEDED');
  await held.within(20, last);
  await held.within(20, checkAgain());
  await first;
  expect(await children()).toHaveLength(1);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});
