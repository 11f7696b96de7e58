import { beforeEach, expect, test, vi } from 'vitest';
import { type RestartOptions, withPhone } from '../../shell/testing/phone.ts';

const phone = withPhone();
const API = 'kavuni.v2.ApiService';

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let familyCount = 0;

async function signInFamily(options?: RestartOptions) {
  phone.restart(options);
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
  const api = newAccountsApi();
  const email = `parent${familyCount++}@example.com`;
  const session = await api.register({
    email,
    password: 'playtime',
    firstName: 'A',
    lastName: 'B',
  });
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
  return { store, api, parentId, childOf };
}

test('adds a child only once, with the latest name and colour, when responses are lost', async () => {
  const { store, api, parentId, childOf } = await signInFamily();
  const { createChildAdder } = await import('./actions.ts');
  const { faults } = phone.backend;
  await api.addChild(childOf('Ada', 'red'));

  const add = createChildAdder();
  faults.set(`${API}/AddChild`, { kind: 'cut', times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  const savedChildren = () =>
    store
      .getState()
      .common.children?.map(({ firstName, childInfo }) => [firstName, childInfo.color]);
  await vi.waitFor(() => expect(savedChildren()).toHaveLength(2));
  // The network responds instead of the service, as a Wi-Fi login page does.
  faults.set(`${API}/GetChildren`, { kind: 'lie', message: '', times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  faults.set(`${API}/UpdateChild`, { kind: 'cut', times: 1 });
  await expect(add(childOf('Bert', 'blue'))).rejects.toThrow();
  await add(childOf('Bob', 'blue'));
  const expected = [
    ['Ada', 'red'],
    ['Bob', 'blue'],
  ];
  expect(savedChildren()).toEqual(expected);
  await api.children(parentId);
  expect(savedChildren()).toEqual(expected);
});

test('adds a child although the service still lists a removed one with the same name and colour', async () => {
  const { api, childOf } = await signInFamily();
  const { createChildAdder } = await import('./actions.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const ada = await api.addChild(childOf('Ada', 'red'));
  const { id } = await api.addChild(childOf('Bo', 'red'));
  const removedChild = await api.updateChild({ id, active: false }, ['active']);

  const add = createChildAdder();
  phone.backend.faults.set(`${API}/AddChild`, { kind: 'fail', status: 14, times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  vi.spyOn(ApiService.prototype, 'getChildren').mockResolvedValue({
    children: [ada, removedChild],
  });
  expect(await add(childOf('Bo', 'red'))).toMatchObject({ firstName: 'Bo', active: true });
});

test.each([
  ['kavuni', 'is selected'],
  ['kid', 'is selected'],
  ['kavuni', 'replaces a removed child'],
] as const)(
  'in the edition "%s", loads the latest learning path of a sibling who %s',
  async (edition, event) => {
    const { store, api, childOf } = await signInFamily({ edition });
    const { deselectRemovedChild, switchToChild, selectActiveChild } = await import('./actions.ts');
    const { addIncompleteLevel } = await import('#games/path/levels.ts');
    const { LearningPath } = await import('#sdk/rpc/clients.ts');
    const ada = await api.addChild(childOf('Ada', 'red'));
    const addedChild = await api.addChild(childOf('Bo', 'blue'));
    const bo = { ...addedChild, childInfo: { flowState: 'switchModeButton' } };
    store.dispatch(switchToChild(ada));
    for (const level of [1, 2]) addIncompleteLevel(bo.id, level, 'game');
    const completedLevel = {
      gameId: 'game',
      numberOfPlay: 1,
      knownRevision: -1,
      completedAt: { seconds: 5n },
    };
    const levels = [{ ...completedLevel, level: 1 }];
    await new LearningPath().batchUserProgress({ childId: bo.id, edition, levels });

    if (event === 'is selected') store.dispatch(selectActiveChild(bo));
    else {
      await api.updateChild({ ...ada, active: false }, ['active']);
      store.dispatch(deselectRemovedChild());
    }
    expect(store.getState().common.child?.id).toBe(bo.id);
    await vi.waitFor(() => expect(store.getState().lp.currentLevel).toBe(2));
  },
);

test.each([
  ['kavuni', '/lp_prepare'],
  ['kid', '/lp_prepare'],
  ['relva', '/lp_prepare'],
  // This edition doesn't ask for the developmental test.
  ['corvanta', '/settings'],
] as const)('after selecting a new child in the edition "%s", shows %s', async (edition, path) => {
  const { store, api, childOf } = await signInFamily({ edition });
  const { changePage } = await import('#app/actions.ts');
  const { selectActiveChild } = await import('./actions.ts');
  store.dispatch(changePage('settings', 'test'));
  store.dispatch(selectActiveChild(await api.addChild(childOf('Bo', 'blue'))));
  expect(store.getState().navigation.url.path).toBe(path);
});
