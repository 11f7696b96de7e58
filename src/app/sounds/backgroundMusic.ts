import { getItem, setItem } from '#sdk/storage/index.ts';
import { SPEECH_SONG_VOLUME, SpeechSoundController } from './SpeechSoundController.ts';

export const BackgroundMusicKey = 'BackgroundMusic';

const isEnabled = () => getItem(BackgroundMusicKey) !== '0';
const setVolume = (volume: number) => SpeechSoundController.themeSong?.setVolume(volume);

/** The background song of the speech app. Parents can turn it off. */
export const backgroundMusic = {
  start() {
    if (isEnabled()) SpeechSoundController.startThemeSong();
  },
  stop: () => SpeechSoundController.stopThemeSong(),
  volumeDown: () => setVolume(0),
  volumeUp: () => setVolume(SPEECH_SONG_VOLUME),
  enable: (on = true) => setItem(BackgroundMusicKey, on ? '1' : '0'),
  isEnabled,
};
