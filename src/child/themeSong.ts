import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import type { SoundFile } from '#assets/sounds/index.ts';

/** The songs after `theme1`, each with the first level at which it plays, the highest level first. */
const SONGS: [level: number, file: SoundFile][] = [
  [146, 'theme6.mp3'],
  [105, 'theme5.mp3'],
  [70, 'theme4.mp3'],
  [47, 'theme3.mp3'],
  [20, 'theme2.mp3'],
];

export const songOf = (level = 0): SoundFile =>
  SONGS.find(([firstLevel]) => level >= firstLevel)?.[1] ?? 'theme1.mp3';

/** The song depends on the child's level on the learning path. */
export const KavuniThemeSong = {
  startThemeSong: (level?: number) => KavuniSoundController.startThemeSong(songOf(level)),
  stopThemeSong: () => KavuniSoundController.stopThemeSong(),
};
