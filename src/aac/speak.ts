import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { type SpeechOptions, tts } from '#sdk/native/tts.ts';

/** Android's speech engines say nothing at all of 4,000 letters or more. */
const PARTS = /.{1,3999}(?!\S)|.{1,3999}/gs;

/** Whatever the boards say aloud. Corvanta has a speech service of its own. */
export function speak(text: string, wordOrientation?: boolean): void {
  const options: SpeechOptions = {};
  if (Edition.select({ corvanta: true })) {
    const url = store.getState().config.data['tts-url'];
    if (url) options.url = url;
    options.wordOrientation = wordOrientation;
  }
  // Each waits until the one before it is said
  for (const part of text.match(PARTS) ?? ['']) tts.speak(part, options);
}
