import { beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone();
const API = 'kavuni.v2.ApiService';

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test('a child whose answer was lost is there once, as the parent wants it in the end', async () => {
  held.restart();
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { createChildAdder } = await import('./actions.ts');
  const { faults, rpcAddress } = held.backend;
  updateServiceAddresses(rpcAddress);
  const api = newAccountsApi();
  const account = { email: 'a@example.com', password: 'playtime', firstName: 'A', lastName: 'B' };
  const session = await api.register(account);
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  await api.profile(parentId);
  const childOf = (firstName: string, color: string) => ({
    parentId,
    firstName,
    active: true,
    childInfo: { color },
  });
  await api.addChild(childOf('Ada', 'red'));

  const add = createChildAdder();
  faults.set(`${API}/AddChild`, { kind: 'cut', times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  const family = () =>
    store
      .getState()
      .common.children?.map(({ firstName, childInfo }) => [firstName, childInfo.color]);
  await vi.waitFor(() => expect(family()).toHaveLength(2));
  // A network that answers in the service's place
  faults.set(`${API}/GetChildren`, { kind: 'lie', message: '', times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  faults.set(`${API}/UpdateChild`, { kind: 'cut', times: 1 });
  await expect(add(childOf('Bert', 'blue'))).rejects.toThrow();
  await add(childOf('Bob', 'blue'));
  const all = [
    ['Ada', 'red'],
    ['Bob', 'blue'],
  ];
  expect(family()).toEqual(all);
  await api.children(parentId);
  expect(family()).toEqual(all);
});
