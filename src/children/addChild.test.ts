import { beforeEach, expect, test, vi } from 'vitest';
import { type Restart, withPhone } from '../../shell/testing/phone.ts';

const held = withPhone();
const API = 'kavuni.v2.ApiService';

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let parents = 0;

/** A new family on a device of its own. */
async function family(device?: Restart) {
  held.restart(device);
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  const api = newAccountsApi();
  const email = `parent${parents++}@example.com`;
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

test('a child whose answer was lost is there once, as the parent wants it in the end', async () => {
  const { store, api, parentId, childOf } = await family();
  const { createChildAdder } = await import('./actions.ts');
  const { faults } = held.backend;
  await api.addChild(childOf('Ada', 'red'));

  const add = createChildAdder();
  faults.set(`${API}/AddChild`, { kind: 'cut', times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  const names = () =>
    store
      .getState()
      .common.children?.map(({ firstName, childInfo }) => [firstName, childInfo.color]);
  await vi.waitFor(() => expect(names()).toHaveLength(2));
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
  expect(names()).toEqual(all);
  await api.children(parentId);
  expect(names()).toEqual(all);
});

test('a removed child, of which the service may still tell, is not taken for a new one like it', async () => {
  const { api, childOf } = await family();
  const { createChildAdder } = await import('./actions.ts');
  const { ApiService } = await import('#sdk/rpc/clients.ts');
  const ada = await api.addChild(childOf('Ada', 'red'));
  const { id } = await api.addChild(childOf('Bo', 'red'));
  const removed = await api.updateChild({ id, active: false }, ['active']);

  const add = createChildAdder();
  held.backend.faults.set(`${API}/AddChild`, { kind: 'fail', status: 14, times: 1 });
  await expect(add(childOf('Bo', 'red'))).rejects.toThrow();
  vi.spyOn(ApiService.prototype, 'getChildren').mockResolvedValue({ children: [ada, removed] });
  expect(await add(childOf('Bo', 'red'))).toMatchObject({ firstName: 'Bo', active: true });
});

test.each([
  ['kavuni', 'is chosen'],
  ['kid', 'is chosen'],
  ['kavuni', 'takes over from a removed one'],
] as const)(
  'in the edition "%s", the path of a sibling who %s is as it is now',
  async (edition, way) => {
    const { store, api, childOf } = await family({ edition });
    const { leaveRemovedChild, makeCurrent, selectActiveChild } = await import('./actions.ts');
    const { addIncompleteLevel } = await import('#games/path/levels.ts');
    const { LearningPath } = await import('#sdk/rpc/clients.ts');
    const ada = await api.addChild(childOf('Ada', 'red'));
    const added = await api.addChild(childOf('Bo', 'blue'));
    const bo = { ...added, childInfo: { flowState: 'switchModeButton' } };
    store.dispatch(makeCurrent(ada));
    for (const level of [1, 2]) addIncompleteLevel(bo.id, level, 'game');
    const won = {
      gameId: 'game',
      numberOfPlay: 1,
      knownRevision: -1,
      completedAt: { seconds: 5n },
    };
    const levels = [{ ...won, level: 1 }];
    await new LearningPath().batchUserProgress({ childId: bo.id, edition, levels });

    if (way === 'is chosen') store.dispatch(selectActiveChild(bo));
    else {
      await api.updateChild({ ...ada, active: false }, ['active']);
      store.dispatch(leaveRemovedChild());
    }
    expect(store.getState().common.child?.id).toBe(bo.id);
    await vi.waitFor(() => expect(store.getState().lp.currentLevel).toBe(2));
  },
);

test.each([
  ['kavuni', '/lp_prepare'],
  ['kid', '/lp_prepare'],
  ['relva', '/lp_prepare'],
  // Its children make no first test.
  ['corvanta', '/settings'],
] as const)(
  'in the edition "%s", a child that its parent has added and chosen leads to %s',
  async (edition, path) => {
    const { store, api, childOf } = await family({ edition });
    const { changePage } = await import('#app/actions.ts');
    const { selectActiveChild } = await import('./actions.ts');
    store.dispatch(changePage('settings', 'test'));
    store.dispatch(selectActiveChild(await api.addChild(childOf('Bo', 'blue'))));
    expect(store.getState().navigation.url.path).toBe(path);
  },
);
