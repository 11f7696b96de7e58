import { afterEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('announces maintenance once, and only when a new configuration was fetched', async () => {
  vi.useFakeTimers();
  for (const level of ['info', 'log', 'warn'] as const) vi.spyOn(console, level).mockReturnValue();
  const cachedConfig = KavuniServices.create({ issuer: 'here', inMaintenance: true });
  let isOnline = false;
  mockDevice({
    services: {
      'grpc.unary'() {
        if (!isOnline) throw new Error('offline');
        // During maintenance, the response may contain nothing else.
        return toBase64(KavuniServices.encode({ inMaintenance: true }));
      },
    },
  });
  const { Alert } = await import('react-native');
  const { saveCloudConfig } = await import('#sdk/storage/index.ts');
  const { getRemoteConfig } = await import('./remoteConfig.ts');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  saveCloudConfig(cachedConfig);
  const start = async () => {
    const callback = vi.fn();
    getRemoteConfig(callback);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(callback).toHaveBeenCalledWith(cachedConfig);
  };
  await start();
  expect(alert).not.toHaveBeenCalled();
  isOnline = true;
  await start();
  await start();
  expect(alert).toHaveBeenCalledTimes(1);
});
