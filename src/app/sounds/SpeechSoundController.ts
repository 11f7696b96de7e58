import type { SoundFile } from '#assets/sounds/index.ts';
import { oneShot } from '#sdk/native/sound.ts';
import { type HapticPattern, playHapticsFile, supportsHaptics } from './haptics.ts';
import { createSoundBox } from './soundBox.ts';

export const SPEECH_SONG_VOLUME = 0.5;

const { playSound, startThemeSong, stopThemeSong, getThemeSong } = createSoundBox(
  'Playback',
  SPEECH_SONG_VOLUME,
);
const sound = (file: SoundFile) => () => playSound(file);
const hapticOr = (pattern: HapticPattern, file: SoundFile) => () =>
  supportsHaptics ? playHapticsFile(pattern) : playSound(file);
/** Plays without delay on iOS. There, `cache` keeps the sound in memory, for frequent use. */
const shortSound =
  (file: SoundFile, cache = false) =>
  () =>
    oneShot ? oneShot.play(file, true, cache) : playSound(file);

/** The sounds and spoken prompts of the speech app. */
export const SpeechSoundController = {
  playBack: hapticOr('AHAP/back', 'back.mp3'),
  playOpen: hapticOr('AHAP/cli', 'cli.mp3'),
  playCheck: hapticOr('AHAP/check', 'check.mp3'),
  warmUpTheEngine: () => oneShot?.warmUp(),
  playCountdown: shortSound('cli.mp3', true),
  playAward: shortSound('levelup.mp3', true),
  almostDone: shortSound('almost_done.mp3'),
  playGreat: shortSound('great.mp3'),
  repeatAfterVideo: shortSound('repeat_after_the_video.mp3'),
  letsTakeAPhoto: shortSound('let_s_take_a_photo.mp3'),
  playBalloonPop: sound('balloonpop.mp3'),
  swipeUp: sound('swipe_up.mp3'),
  swipeDown: sound('swipe_down.mp3'),
  grownUpsOnly: sound('grown_ups_only.mp3'),
  playSwitch: sound('switch_sound.mp3'),
  playHelloTapOnTheCategory: sound('hello_tap_on_the_category.mp3'),
  playTapOnACategory: sound('tap_on_a_category.mp3'),
  playTapOnTheCategory: sound('tap_on_the_category.mp3'),
  playTapOnASticker: sound('tap_on_a_sticker.mp3'),
  playTapOnTheSticker: sound('tap_on_the_sticker.mp3'),
  playMorePracticeYouToComeHereKeepItUp: sound('more_practice_you_to_come_here_keep_it_up.mp3'),
  playSound,
  startThemeSong: (file: SoundFile = 'background.mp3') => startThemeSong(file),
  stopThemeSong,
  get themeSong() {
    return getThemeSong();
  },
};
