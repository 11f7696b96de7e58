import { readFileSync } from 'node:fs';
import { afterEach, expect, test, vi } from 'vitest';
import { type Pretend, pretend } from '../../../shell/testing/device.ts';

async function on(device: Pretend) {
  vi.resetModules();
  const asked = pretend(device);
  return {
    asked,
    ...(await import('./device.ts')),
    ...(await import('./modules.ts')),
    ...(await import('./orientation.ts')),
    ...(await import('./permissions.ts')),
    ...(await import('./tts.ts')),
  };
}

afterEach(() => {
  pretend();
  vi.resetModules();
});

test('the announced capabilities follow platform and edition', async () => {
  expect((await on({})).capabilities).toHaveLength(8);
  expect((await on({ edition: 'corvanta' })).capabilities.at(-1)).toBe('corvanta-ml');
  const ios = await on({ platform: 'ios' });
  expect(ios.capabilities).toContain('ios');
  expect(ios.capabilities).not.toContain('android');
});

test('the time zone is whole hours, rounded toward the west', async () => {
  const { timezone } = await on({});
  const behindUtc = vi.spyOn(Date.prototype, 'getTimezoneOffset');
  for (const [minutes, hours] of [
    [330, 5],
    [-210, -4],
    [59, 0],
    [-1, -1],
  ]) {
    behindUtc.mockReturnValue(-minutes);
    expect(timezone()).toBe(hours);
  }
  behindUtc.mockRestore();
});

test('on Android the app module never answers, and turning the device is told', async () => {
  const { modules, addOrientationListener } = await on({});
  const answered = vi.fn();
  modules.KavuniModule.checkStartUrl().then(answered, answered);
  const turned = vi.fn();
  const subscription = addOrientationListener(turned);
  const { DeviceEventEmitter } = await import('react-native');
  DeviceEventEmitter.emit('namedOrientationDidChange', { isLandscape: false });
  await Promise.resolve();
  expect(turned).toHaveBeenCalledExactlyOnceWith({ orientation: 'portrait' });
  expect(answered).not.toHaveBeenCalled();
  subscription.remove();
});

test('speech reaches the device, and its voices can be listed', async () => {
  const { tts, asked } = await on({});
  await tts.setDefaultLanguage('tr-TR');
  await tts.speak('Merhaba');
  expect(asked).toContainEqual({
    kind: 'speech',
    what: 'Merhaba',
    detail: { voice: undefined, language: 'tr-TR' },
  });
  expect((await tts.listVoices()).map((voice) => voice.language)).toContain('tr-TR');
});

test('each platform gets the calls that it knows', async () => {
  const calls = async (platform: 'android' | 'ios') => {
    const { tts, openPermissionSettings, asked } = await on({ platform });
    const { NativeModules } = await import('react-native');
    const stop = vi.spyOn(NativeModules.KavuniTTS, 'stop');
    tts.stop();
    openPermissionSettings();
    return [...stop.mock.calls, asked.at(-1)?.what];
  };
  expect(await calls('ios')).toEqual([[false], 'open settings']);
  expect(await calls('android')).toEqual([[], 'open permission settings']);
});

test('whoever builds a shell is told of every module', async () => {
  const page = readFileSync('src/sdk/native/README.md', 'utf8');
  for (const platform of ['ios', 'android'] as const) {
    await on({ platform, edition: 'corvanta' });
    const { NativeModules } = await import('react-native');
    for (const name of Object.keys(NativeModules)) expect(page).toContain(`| \`${name}\``);
  }
});
