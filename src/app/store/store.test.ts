import { expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

async function load(device: DeviceOptions = {}) {
  vi.resetModules();
  const deviceCalls = mockDevice(device);
  const { store } = await import('./index.ts');
  const actions = await import('#app/actions.ts');
  const { Session } = await import('#sdk/session/index.ts');
  return { deviceCalls, store, actions, Session };
}

test.each([
  ['aac', ['common', 'authorization', 'config', 'context', 'aac']],
  ['speech', ['common', 'authorization', 'speech', 'config', 'context']],
  ['other', ['common', 'authorization', 'speech', 'config', 'context']],
])('creates only the slices of the %s app, without navigation', async (app, slices) => {
  const { store, actions } = await load({ info: { app } });
  expect(Object.keys(store.getState())).toEqual(slices);
  store.dispatch(actions.changePage('boarding', 'test'));
  expect(store.getState()).not.toHaveProperty('navigation');
});

test('restores the initial state on a reset', async () => {
  const { store, actions, Session } = await load();
  const initial = store.getState();
  store.dispatch({ type: 'OfNobody' } as never);
  expect(store.getState()).toBe(initial);
  store.dispatch(actions.setSession(new Session('h.e30.s', 'Bearer', 'r')));
  store.dispatch({ type: 'AuthChange', group: 'a', active: true });
  store.dispatch(actions.navigationPush('/boarding', 'test'));
  expect(store.getState().navigation.history).toHaveLength(1);
  store.dispatch({ type: '__RESET__' });
  expect(store.getState()).toEqual(initial);
});
