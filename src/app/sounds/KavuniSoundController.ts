import type { SoundFile } from '#assets/sounds/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { createSoundBox } from './soundBox.ts';

const { playSound, startThemeSong, stopThemeSong } = createSoundBox('Ambient', 1);
const sound = (file: SoundFile) => () => playSound(file);

const playRight = sound('scrollback.mp3');
const playLeft = sound('scrolldefault.mp3');

/** The sounds of the family app's interface. */
export const KavuniSoundController = {
  notClickableClick: sound('notclickable.mp3'),
  swipeLeft: IS_IOS ? playRight : playLeft,
  swipeRight: IS_IOS ? playLeft : playRight,
  playRight,
  playLeft,
  openGame: sound('cli.mp3'),
  tap: sound('cli.mp3'),
  goBack: sound('back.mp3'),
  popSound: sound('pop.mp3'),
  starsSound: sound('stars.mp3'),
  grownUpsOnly: sound('grown_ups_only.mp3'),
  playCategoryAnnounce: playSound,
  playSound,
  startThemeSong: (file: SoundFile = 'theme1.mp3') => startThemeSong(file),
  stopThemeSong,
};
