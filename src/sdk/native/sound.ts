import { Image, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

interface PlayerModule {
  create(source: string, options: { loops: boolean; volume: number }): number;
  /** Plays from the beginning. A looping sound that is already playing goes on. */
  play(id: number, name: string): void;
  stop(id: number): void;
  setVolume(id: number, volume: number): void;
  /** Sets the audio category of the whole app. */
  setCategory(category: AudioCategory, mixesWithOthers: boolean): void;
}

interface OneShotModule {
  /** `mainMixer` is always true. With `cache`, the file stays in memory, since it is played often. */
  play(file: string, mainMixer: boolean, cache: boolean): void;
  warmUp(): void;
}

interface HapticsModule {
  play(pattern: string): void;
}

const player: PlayerModule = NativeModules.KavuniSoundPlayer;
const haptics: HapticsModule = NativeModules.KavuniHaptics;

/** Plays short sounds without delay. */
export const oneShot: OneShotModule | undefined = IS_IOS ? NativeModules.KavuniSound : undefined;

/** The phone's silent switch mutes "Ambient" only. */
export type AudioCategory = 'Ambient' | 'Playback';

export const setAudioCategory = (category: AudioCategory) => player.setCategory(category, true);

export interface Sound {
  play(): void;
  stop(): void;
  setVolume(volume: number): void;
}

/** `source` is what the bundler returns for a sound file: a number or a URI. */
export function createSound(
  name: string,
  source: number | string,
  { loops = false, volume = 1 } = {},
): Sound {
  const uri = typeof source === 'number' ? Image.resolveAssetSource(source).uri : source;
  const id = player.create(uri, { loops, volume });
  return {
    play: () => player.play(id, name),
    stop: () => player.stop(id),
    setVolume: (newVolume) => player.setVolume(id, newVolume),
  };
}

export const playHapticPattern = (pattern: string) => haptics.play(pattern);
