import { type SpeechOptions, tts } from '#sdk/native/tts.ts';

/** What a voice takes for a letter, more or less, in ms: not every phone tells when it has ended. */
const LETTER = 65;
let endsAt = 0;

/** Says a text, once those before it are said. */
export function say(text: string, options?: SpeechOptions): void {
  endsAt = Math.max(endsAt, performance.now()) + LETTER * text.length;
  tts.speak(text, options);
}

/** Cuts off what is being said, and what waits behind it. */
export function hush(): void {
  tts.stop();
  endsAt = 0;
}

/** How long the next text would wait, more or less, in ms. */
export const getWait = () => endsAt - performance.now();
