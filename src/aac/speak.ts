import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { type SpeechOptions, tts } from '#sdk/native/tts.ts';

/** Whatever the boards say aloud. Corvanta has a speech service of its own. */
export function speak(text: string, wordOrientation?: boolean): void {
  const options: SpeechOptions = {};
  if (Edition.select({ corvanta: true })) {
    const url = store.getState().config.data['tts-url'];
    if (url) options.url = url;
    options.wordOrientation = wordOrientation;
  }
  tts.speak(text, options);
}
