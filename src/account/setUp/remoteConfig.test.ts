import { afterEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('maintenance is announced once, for a fresh configuration only', async () => {
  vi.useFakeTimers();
  for (const level of ['info', 'log', 'warn'] as const) vi.spyOn(console, level).mockReturnValue();
  const cloud = KavuniServices.create({ issuer: 'here', inMaintenance: true });
  let isReached = false;
  pretend({
    services: {
      'grpc.unary'() {
        if (!isReached) throw new Error('offline');
        // It may have nothing else to say then.
        return toBase64(KavuniServices.encode({ inMaintenance: true }));
      },
    },
  });
  const { Alert } = await import('react-native');
  const { saveCloudConfig } = await import('#sdk/storage/index.ts');
  const { getRemoteConfig } = await import('./remoteConfig.ts');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  saveCloudConfig(cloud);
  const start = async () => {
    const use = vi.fn();
    getRemoteConfig(use);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(use).toHaveBeenCalledWith(cloud);
  };
  await start();
  expect(alert).not.toHaveBeenCalled();
  isReached = true;
  await start();
  await start();
  expect(alert).toHaveBeenCalledTimes(1);
});
