import { type SpeechOptions, tts } from '#sdk/native/tts.ts';

/** Estimated speaking time of a letter: not every phone reports when a text has ended. */
const MS_PER_LETTER = 65;
let endsAt = 0;

/** Speaks a text after those that are already queued. */
export function say(text: string, options?: SpeechOptions): void {
  endsAt = Math.max(endsAt, performance.now()) + MS_PER_LETTER * text.length;
  tts.speak(text, options);
}

/** Stops speaking and clears the queue. */
export function hush(): void {
  tts.stop();
  endsAt = 0;
}

/** Estimated time until the next text would be spoken. */
export const getQueueMs = () => endsAt - performance.now();
