import { expect, test, vi } from 'vitest';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { toTimestamp } from '#messages/time.ts';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

async function load(device: DeviceOptions = {}) {
  vi.resetModules();
  mockDevice(device);
  const { store } = await import('#app/store/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const { setItem } = await import('#sdk/storage/index.ts');
  return { store, modules, setItem, ...(await import('./actions.ts')) };
}

test('overrides remote settings with those of active A/B test groups, by their order', async () => {
  const { store, modules, calculateUserConfigStatus } = await load();
  const setTrackerId = vi.fn();
  modules.TrackerStore = { setTrackerId };
  const cloud = KavuniServices.create({ configs: { a: 'cloud', b: 'cloud' } });
  store.dispatch({ type: 'CommonCloudDataUpdate', cloud });
  const status = UserStatus.create({
    general: [
      { order: 2, config: { a: 'second' }, trackerId: 't2' },
      {
        order: 1,
        config: { a: 'first', c: 'first' },
        notActiveAfter: toTimestamp(Date.now() + 9e5),
      },
      { order: 0, config: { b: 'over' }, trackerId: 't0', notActiveAfter: toTimestamp(1000) },
    ],
  });
  store.dispatch(calculateUserConfigStatus(status));
  expect(store.getState().config.data).toEqual({ a: 'second', b: 'cloud', c: 'first' });
  expect(setTrackerId).toHaveBeenCalledExactlyOnceWith('t2');
});

test.each([
  ['kavuni', '7', { appLaunchCounter: 7, isTutorialShown: 'notcompleted' }],
  ['kid', 'seven', { appLaunchCounter: 0, isTutorialShown: 'completed' }],
] as const)(
  'reads the saved launch count and tutorial status (%s edition)',
  async (edition, count, expected) => {
    const { setItem, initialData } = await load({ info: { edition } });
    setItem('APP_LAUNCH_COUNTER_KEY', count);
    expect(initialData()).toMatchObject({ ...expected, rateUsState: 'notShownYet' });
  },
);
