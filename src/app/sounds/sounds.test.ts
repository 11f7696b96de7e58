import { expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

/** Loads the sound controllers with fake native players and an empty storage. */
async function load(device: DeviceOptions = {}) {
  vi.resetModules();
  const storage = new Map<string, string>();
  const deviceCalls = mockDevice(device);
  const players = new Map<number, { name?: string; loops: boolean; volume: number }>();
  const { NativeModules } = await import('react-native');
  Object.assign(NativeModules.KavuniSoundPlayer, {
    create: (_source: string, options: { loops: boolean; volume: number }) => {
      players.set(players.size, { ...options });
      return players.size - 1;
    },
    play: (id: number, name: string) => Object.assign(players.get(id) ?? {}, { name }),
    stop: (id: number) => Object.assign(players.get(id) ?? {}, { name: undefined }),
    setVolume: (id: number, volume: number) => Object.assign(players.get(id) ?? {}, { volume }),
  });
  vi.doMock('#sdk/storage/index.ts', () => ({
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => storage.set(key, value),
  }));
  const { KavuniSoundController } = await import('./KavuniSoundController.ts');
  const { SpeechSoundController } = await import('./SpeechSoundController.ts');
  const { backgroundMusic } = await import('./backgroundMusic.ts');
  return {
    KavuniSoundController,
    SpeechSoundController,
    backgroundMusic,
    playingSounds: () => [...players.values()].filter(({ name }) => name),
    deviceCallNames: () => deviceCalls.map(({ what }) => what),
  };
}

test.each([
  ['ios', 'scrollback.mp3', 'scrolldefault.mp3'],
  ['android', 'scrolldefault.mp3', 'scrollback.mp3'],
] as const)('plays the sound of each swipe direction on %s', async (platform, left, right) => {
  const { KavuniSoundController, playingSounds } = await load({ platform });
  KavuniSoundController.swipeLeft();
  KavuniSoundController.swipeRight();
  expect(playingSounds().map(({ name }) => name)).toEqual([left, right]);
});

test('plays one theme song when it is started twice, and stops it', async () => {
  const { KavuniSoundController, playingSounds } = await load();
  KavuniSoundController.startThemeSong('theme2.mp3');
  KavuniSoundController.startThemeSong('theme2.mp3');
  expect(playingSounds()).toEqual([{ name: 'theme2.mp3', loops: true, volume: 1 }]);
  KavuniSoundController.stopThemeSong();
  expect(playingSounds()).toEqual([]);
});

test('stops the theme song while the app is in the background', async () => {
  const { KavuniSoundController, playingSounds } = await load();
  const { setHomePressed } = await import('../../../shell/page/appState.ts');
  const songNames = () => playingSounds().map(({ name }) => name);
  KavuniSoundController.startThemeSong('theme2.mp3');
  setHomePressed(true);
  expect(songNames()).toEqual([]);
  setHomePressed(false);
  expect(songNames()).toEqual(['theme2.mp3']);
  setHomePressed(true);
  KavuniSoundController.stopThemeSong();
  setHomePressed(false);
  expect(songNames()).toEqual([]);
});

test('plays nothing for a name that is not a sound of the app', async () => {
  const { KavuniSoundController, playingSounds } = await load();
  for (const name of ['toString', 'https://example.com/a.mp3', '../cli.mp3'])
    KavuniSoundController.playCategoryAnnounce(name);
  expect(playingSounds()).toEqual([]);
});

test('plays the background song only if the parent has not turned it off', async () => {
  const { backgroundMusic, playingSounds } = await load();
  backgroundMusic.volumeDown();
  backgroundMusic.enable(false);
  backgroundMusic.start();
  expect(playingSounds()).toEqual([]);
  backgroundMusic.enable();
  backgroundMusic.start();
  backgroundMusic.volumeDown();
  expect(playingSounds()).toEqual([{ name: 'background.mp3', loops: true, volume: 0 }]);
  backgroundMusic.volumeUp();
  expect(playingSounds()[0]?.volume).toBe(0.5);
});

test.each([
  [true, [], ['haptic AHAP/back']],
  [false, ['back.mp3'], []],
])(
  'plays a haptic pattern instead of the sound if the device supports it (%s)',
  async (supportsHaptics, sounds, patterns) => {
    const { SpeechSoundController, playingSounds, deviceCallNames } = await load({
      info: { supportsHaptics },
    });
    SpeechSoundController.playBack();
    expect(playingSounds().map(({ name }) => name)).toEqual(sounds);
    expect(deviceCallNames()).toEqual(patterns);
  },
);
