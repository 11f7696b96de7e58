import { AppState } from 'react-native';
import { type SoundFile, sounds } from '#assets/sounds/index.ts';
import { createLogger } from '#sdk/logger.ts';
import {
  type AudioCategory,
  createSound,
  type Sound,
  setAudioCategory,
} from '#sdk/native/sound.ts';

const logger = createLogger('sounds');

const isAppSound = (file: string): file is SoundFile => Object.hasOwn(sounds, file);

/** Plays sounds by their file names, and one theme song that repeats until it is stopped. */
export function createSoundBox(category: AudioCategory, themeVolume: number) {
  const loadedSounds = new Map<string, Sound>();
  let themeFile = '';
  let isThemeStarted = false;
  let isSubscribed = false;

  function load(file: string, options?: { loops: boolean; volume: number }): Sound | undefined {
    const loadedSound = loadedSounds.get(file);
    if (loadedSound) return loadedSound;
    // Names also come from the backend, which may only choose among the app's own sounds
    if (!isAppSound(file)) {
      logger.warn('unknown sound:', file);
      return undefined;
    }
    // Set the audio category with the first sound, not when the sound box is created: it applies to
    // the whole app. Importing `SpeechSoundController` creates a sound box with a different category,
    // also in the family app.
    if (loadedSounds.size === 0) setAudioCategory(category);
    const sound = createSound(file, sounds[file], options);
    loadedSounds.set(file, sound);
    return sound;
  }

  function handleAppState(state: string): void {
    if (!isThemeStarted) return;
    if (state === 'background') loadedSounds.get(themeFile)?.stop();
    else if (state === 'active') loadedSounds.get(themeFile)?.play();
  }

  return {
    playSound: (file: string) => load(file)?.play(),
    startThemeSong(file: string) {
      themeFile = file;
      isThemeStarted = true;
      if (!isSubscribed) AppState.addEventListener('change', handleAppState);
      isSubscribed = true;
      const song = load(file, { loops: true, volume: themeVolume });
      song?.setVolume(themeVolume);
      if (AppState.currentState !== 'background') song?.play();
    },
    stopThemeSong() {
      isThemeStarted = false;
      loadedSounds.get(themeFile)?.stop();
    },
    getThemeSong: () => loadedSounds.get(themeFile),
  };
}
