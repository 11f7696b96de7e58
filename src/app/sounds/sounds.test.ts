import { expect, test, vi } from 'vitest';
import { type Pretend, pretend } from '../../../shell/testing/device.ts';

/** A phone whose players can be listened to. */
async function load(device: Pretend = {}) {
  vi.resetModules();
  const kept = new Map<string, string>();
  const asked = pretend(device);
  const playing = new Map<number, { name?: string; loops: boolean; volume: number }>();
  const { NativeModules } = await import('react-native');
  Object.assign(NativeModules.KavuniSoundPlayer, {
    create: (_source: string, options: { loops: boolean; volume: number }) => {
      playing.set(playing.size, { ...options });
      return playing.size - 1;
    },
    play: (id: number, name: string) => Object.assign(playing.get(id) ?? {}, { name }),
    stop: (id: number) => Object.assign(playing.get(id) ?? {}, { name: undefined }),
    setVolume: (id: number, volume: number) => Object.assign(playing.get(id) ?? {}, { volume }),
  });
  vi.doMock('#sdk/storage/index.ts', () => ({
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => kept.set(key, value),
  }));
  const { KavuniSoundController } = await import('./KavuniSoundController.ts');
  const { SpeechSoundController } = await import('./SpeechSoundController.ts');
  const { backgroundMusic } = await import('./backgroundMusic.ts');
  return {
    KavuniSoundController,
    SpeechSoundController,
    backgroundMusic,
    heard: () => [...playing.values()].filter(({ name }) => name),
    felt: () => asked.map(({ what }) => what),
  };
}

test.each([
  ['ios', 'scrollback.mp3', 'scrolldefault.mp3'],
  ['android', 'scrolldefault.mp3', 'scrollback.mp3'],
] as const)('on %s a swipe sounds by its direction', async (platform, left, right) => {
  const { KavuniSoundController, heard } = await load({ platform });
  KavuniSoundController.swipeLeft();
  KavuniSoundController.swipeRight();
  expect(heard().map(({ name }) => name)).toEqual([left, right]);
});

test('a theme song started twice is one song, and can be stopped', async () => {
  const { KavuniSoundController, heard } = await load();
  KavuniSoundController.startThemeSong('theme2.mp3');
  KavuniSoundController.startThemeSong('theme2.mp3');
  expect(heard()).toEqual([{ name: 'theme2.mp3', loops: true, volume: 1 }]);
  KavuniSoundController.stopThemeSong();
  expect(heard()).toEqual([]);
});

test('a theme song rests while the app is put away', async () => {
  const { KavuniSoundController, heard } = await load();
  const { setHomePressed } = await import('../../../shell/page/appState.ts');
  const songs = () => heard().map(({ name }) => name);
  KavuniSoundController.startThemeSong('theme2.mp3');
  setHomePressed(true);
  expect(songs()).toEqual([]);
  setHomePressed(false);
  expect(songs()).toEqual(['theme2.mp3']);
  setHomePressed(true);
  KavuniSoundController.stopThemeSong();
  setHomePressed(false);
  expect(songs()).toEqual([]);
});

test('a name that is no sound of the app plays nothing', async () => {
  const { KavuniSoundController, heard } = await load();
  for (const name of ['toString', 'https://example.com/a.mp3', '../cli.mp3'])
    KavuniSoundController.playCategoryAnnounce(name);
  expect(heard()).toEqual([]);
});

test('the background song keeps to what the family chose', async () => {
  const { backgroundMusic, heard } = await load();
  backgroundMusic.volumeDown();
  backgroundMusic.enable(false);
  backgroundMusic.start();
  expect(heard()).toEqual([]);
  backgroundMusic.enable();
  backgroundMusic.start();
  backgroundMusic.volumeDown();
  expect(heard()).toEqual([{ name: 'background.mp3', loops: true, volume: 0 }]);
  backgroundMusic.volumeUp();
  expect(heard()[0]?.volume).toBe(0.5);
});

test.each([
  [true, [], ['haptic AHAP/back']],
  [false, ['back.mp3'], []],
])('where patterns can be felt (%s) they stand for the sound', async (can, sounds, patterns) => {
  const { SpeechSoundController, heard, felt } = await load({ info: { supportsHaptics: can } });
  SpeechSoundController.playBack();
  expect(heard().map(({ name }) => name)).toEqual(sounds);
  expect(felt()).toEqual(patterns);
});
