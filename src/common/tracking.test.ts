import { expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../shell/testing/device.ts';

test.each<[string, DeviceOptions, string, boolean, string[]]>([
  ['shows no dialog on Android', { platform: 'android' }, 'notDetermined', false, []],
  [
    'shows the dialog on iOS and reports the decision',
    { platform: 'ios' },
    'notDetermined',
    true,
    ['authorized'],
  ],
  [
    'reports an earlier refusal on iOS without a dialog',
    { platform: 'ios' },
    'denied',
    false,
    ['denied'],
  ],
  [
    'shows no dialog in a UI test on iOS',
    { platform: 'ios', info: { isUITesting: true } },
    'notDetermined',
    false,
    [],
  ],
])('%s', async (_, device, status, isShown, reported) => {
  vi.resetModules();
  const calls = mockDevice(device);
  const { NativeModules } = await import('react-native');
  Object.assign(NativeModules.KavuniTrackingTransparency ?? {}, {
    trackingAuthorizationStatus: async () => status,
    requestTrackingAuthorization: async () => 'authorized',
  });
  const { askForTrackingAuthorization } = await import('./tracking.ts');
  expect(await askForTrackingAuthorization(true, 'login')).toBe(isShown);
  const responses = calls
    .filter(({ what }) => what === 'event')
    .map(({ detail }) => (detail as [string, { response: string }])[1].response);
  expect(responses).toEqual(reported);
});
