import { readFileSync } from 'node:fs';
import { afterEach, expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

async function loadModulesOn(device: DeviceOptions) {
  vi.resetModules();
  const deviceCalls = mockDevice(device);
  return {
    deviceCalls,
    ...(await import('./device.ts')),
    ...(await import('./modules.ts')),
    ...(await import('./orientation.ts')),
    ...(await import('./permissions.ts')),
    ...(await import('./tts.ts')),
  };
}

afterEach(() => {
  mockDevice();
  vi.resetModules();
});

test('lists the capabilities of the platform and edition', async () => {
  expect((await loadModulesOn({})).capabilities).toHaveLength(8);
  expect((await loadModulesOn({ edition: 'corvanta' })).capabilities.at(-1)).toBe('corvanta-ml');
  const ios = await loadModulesOn({ platform: 'ios' });
  expect(ios.capabilities).toContain('ios');
  expect(ios.capabilities).not.toContain('android');
});

test('rounds the time zone down to whole hours', async () => {
  const { timezone } = await loadModulesOn({});
  const timezoneOffset = vi.spyOn(Date.prototype, 'getTimezoneOffset');
  for (const [minutesEast, expectedHours] of [
    [330, 5],
    [-210, -4],
    [59, 0],
    [-1, -1],
  ]) {
    timezoneOffset.mockReturnValue(-minutesEast);
    expect(timezone()).toBe(expectedHours);
  }
  timezoneOffset.mockRestore();
});

test('on Android, reports a rotation, and leaves the promise of `checkStartUrl` pending', async () => {
  const { modules, addOrientationListener } = await loadModulesOn({});
  const onSettled = vi.fn();
  modules.KavuniModule.checkStartUrl().then(onSettled, onSettled);
  const onRotation = vi.fn();
  const subscription = addOrientationListener(onRotation);
  const { DeviceEventEmitter } = await import('react-native');
  DeviceEventEmitter.emit('namedOrientationDidChange', { isLandscape: false });
  await Promise.resolve();
  expect(onRotation).toHaveBeenCalledExactlyOnceWith({ orientation: 'portrait' });
  expect(onSettled).not.toHaveBeenCalled();
  subscription.remove();
});

test("speaks in the chosen language, and lists the phone's voices", async () => {
  const { tts, deviceCalls } = await loadModulesOn({});
  await tts.setDefaultLanguage('tr-TR');
  await tts.speak('Merhaba');
  expect(deviceCalls).toContainEqual({
    kind: 'speech',
    what: 'Merhaba',
    detail: { voice: undefined, language: 'tr-TR' },
  });
  expect((await tts.listVoices()).map((voice) => voice.language)).toContain('tr-TR');
});

test('stops speech and opens the permission settings with the calls of each platform', async () => {
  const getCalls = async (platform: 'android' | 'ios') => {
    const { tts, openPermissionSettings, deviceCalls } = await loadModulesOn({ platform });
    const { NativeModules } = await import('react-native');
    const stop = vi.spyOn(NativeModules.KavuniTTS, 'stop');
    tts.stop();
    openPermissionSettings();
    return [...stop.mock.calls, deviceCalls.at(-1)?.what];
  };
  expect(await getCalls('ios')).toEqual([[false], 'open settings']);
  expect(await getCalls('android')).toEqual([[], 'open permission settings']);
});

test('describes every native module in the README', async () => {
  const readme = readFileSync('src/sdk/native/README.md', 'utf8');
  for (const platform of ['ios', 'android'] as const) {
    await loadModulesOn({ platform, edition: 'corvanta' });
    const { NativeModules } = await import('react-native');
    for (const name of Object.keys(NativeModules)) expect(readme).toContain(`| \`${name}\``);
  }
});
