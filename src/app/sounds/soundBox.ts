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

const isOwn = (file: string): file is SoundFile => Object.hasOwn(sounds, file);

/** Sounds by file name, each loaded once, and one theme song that goes on until it is stopped. */
export function createSoundBox(category: AudioCategory, themeVolume: number) {
  const loaded = new Map<string, Sound>();
  let theme = '';
  let isSinging = false;
  let watchesApp = false;

  function load(file: string, options?: { loops: boolean; volume: number }): Sound | undefined {
    const known = loaded.get(file);
    if (known) return known;
    // Names come from the backend too; they choose among the app's sounds, never an address.
    if (!isOwn(file)) {
      logger.warn('no such sound:', file);
      return undefined;
    }
    // Not before the first sound: an app that only knows of the other's sounds keeps its category.
    if (loaded.size === 0) setAudioCategory(category);
    const sound = createSound(file, sounds[file], options);
    loaded.set(file, sound);
    return sound;
  }

  /** Nobody wants the song of an app that was put away. */
  function follow(state: string): void {
    if (!isSinging) return;
    if (state === 'background') loaded.get(theme)?.stop();
    else if (state === 'active') loaded.get(theme)?.play();
  }

  return {
    playSound: (file: string) => load(file)?.play(),
    startThemeSong(file: string) {
      theme = file;
      isSinging = true;
      if (!watchesApp) AppState.addEventListener('change', follow);
      watchesApp = true;
      const song = load(file, { loops: true, volume: themeVolume });
      song?.setVolume(themeVolume);
      if (AppState.currentState !== 'background') song?.play();
    },
    stopThemeSong() {
      isSinging = false;
      loaded.get(theme)?.stop();
    },
    getThemeSong: () => loaded.get(theme),
  };
}
