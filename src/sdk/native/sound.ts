import { Image, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

interface PlayerModule {
  create(source: string, options: { loops: boolean; volume: number }): number;
  /** From the beginning; a looping sound that plays goes on. */
  play(id: number, name: string): void;
  stop(id: number): void;
  setVolume(id: number, volume: number): void;
  /** The audio category holds for the whole app. */
  setCategory(category: AudioCategory, mixesWithOthers: boolean): void;
}

interface OneShotModule {
  play(file: string, mainMixer: boolean, cache: boolean): void;
  warmUp(): void;
}

interface HapticsModule {
  play(pattern: string): void;
}

const player: PlayerModule = NativeModules.KavuniSoundPlayer;
const haptics: HapticsModule = NativeModules.KavuniHaptics;

/** Plays short sounds of the app with no delay. */
export const oneShot: OneShotModule | undefined = IS_IOS ? NativeModules.KavuniSound : undefined;

/** Both leave other apps' sound playing; "Ambient" falls silent with the phone's switch. */
export type AudioCategory = 'Ambient' | 'Playback';

export const setAudioCategory = (category: AudioCategory) => player.setCategory(category, true);

export interface Sound {
  play(): void;
  stop(): void;
  setVolume(volume: number): void;
}

/** The source is what the bundler gives for a file. */
export function createSound(
  name: string,
  source: number | string,
  { loops = false, volume = 1 } = {},
): Sound {
  const address = typeof source === 'number' ? Image.resolveAssetSource(source).uri : source;
  const id = player.create(address, { loops, volume });
  return {
    play: () => player.play(id, name),
    stop: () => player.stop(id),
    setVolume: (next) => player.setVolume(id, next),
  };
}

export const playHapticPattern = (pattern: string) => haptics.play(pattern);
