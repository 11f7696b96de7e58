import { expect, test, vi } from 'vitest';
import { type Pretend, pretend } from '../../shell/testing/device.ts';

test.each<[string, Pretend, string, boolean, string[]]>([
  ['Android', { platform: 'android' }, 'notDetermined', false, []],
  ['iOS', { platform: 'ios' }, 'notDetermined', true, ['authorized']],
  ['iOS, refused before', { platform: 'ios' }, 'denied', false, ['denied']],
  [
    'iOS in a UI test',
    { platform: 'ios', info: { isUITesting: true } },
    'notDetermined',
    false,
    [],
  ],
])('%s: the question, and what analytics hears of it', async (_, device, status, shown, told) => {
  vi.resetModules();
  const asked = pretend(device);
  const { NativeModules } = await import('react-native');
  Object.assign(NativeModules.KavuniTrackingTransparency ?? {}, {
    trackingAuthorizationStatus: async () => status,
    requestTrackingAuthorization: async () => 'authorized',
  });
  const { askForTrackingAuthorization } = await import('./tracking.ts');
  expect(await askForTrackingAuthorization(true, 'login')).toBe(shown);
  const responses = asked
    .filter(({ what }) => what === 'event')
    .map(({ detail }) => (detail as [string, { response: string }])[1].response);
  expect(responses).toEqual(told);
});
