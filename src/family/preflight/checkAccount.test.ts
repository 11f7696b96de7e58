import { beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../../shell/testing/phone.ts';

vi.mock('#sdk/inTime.ts', async (original) => {
  const { inTime, ...rest } = await original<typeof import('#sdk/inTime.ts')>();
  const ANSWER_LIMIT = 2000;
  return { ...rest, ANSWER_LIMIT, inTime: <T>(work: Promise<T>) => inTime(work, ANSWER_LIMIT) };
});

const held = withPhone();
const API = 'kavuni.v2.ApiService';
const STREAM = 'kavuni.batcher.v1.BatchService/GetStream';
const hang = { kind: 'delay', delay: 60_000 } as const;
const empty = { kind: 'lie', message: '' } as const;

beforeEach(() => {
  held.backend.faults.clear();
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let parents = 0;

/** A registered parent without children, about to sign in on a fresh phone. */
async function arrive(edition: 'kavuni' | 'school') {
  held.restart({ edition });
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

test.each([
  ['/accounts/login', hang],
  ['/accounts/login', empty],
  [STREAM, hang],
])('a sign-in that %s lets down (%o) fails, and the next succeeds', async (call, fault) => {
  const { signIn, check, store } = await arrive('kavuni');
  held.backend.faults.set(call, fault);
  await expect(signIn()).rejects.toThrow();
  held.backend.faults.clear();
  await signIn();
  await check();
  expect(store.getState().common.child?.firstName).toBe('Child');
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test.each([
  ['kavuni', 'AddChild', { ...hang, times: 1 }],
  ['school', 'AddChild', { ...hang, times: 1 }],
  ['kavuni', 'AddChild', { ...empty, times: 1 }],
  ['kavuni', 'AddChild', { kind: 'cut', times: 1 }],
] as const)('in %s, one %s let down (%o) leaves one child', async (edition, call, fault) => {
  const { signIn, check, children, store } = await arrive(edition);
  await signIn();
  held.backend.faults.set(`${API}/${call}`, fault);
  await check();
  const { child } = store.getState().common;
  expect((await children()).map(({ id }) => id)).toEqual([child?.id]);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});

test('a parent who tries again while the last try still waits gets a child', async () => {
  const { signIn, check, checkAgain, children, store } = await arrive('kavuni');
  await signIn();
  const { faults } = held.backend;
  faults.set(`${API}/AddChild`, { ...hang, times: 2 });
  const first = expect(check()).rejects.toThrow('DEADLINE_EXCEEDED');
  await vi.waitFor(() => expect(faults.list()).toEqual({}), 10_000);
  await checkAgain();
  await first;
  expect(await children()).toHaveLength(1);
  store.dispatch({ type: 'ConfigSessionSet', session: undefined });
});
