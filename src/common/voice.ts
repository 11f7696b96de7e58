import { type SpeechOptions, tts } from '#sdk/native/tts.ts';

/** Estimated time for speaking a letter. Not every phone reports when it has spoken a text. */
const MS_PER_LETTER = 65;
let queueEndsAt = 0;

/** Speaks a text after those that are already queued. */
export function say(text: string, options?: SpeechOptions): void {
  queueEndsAt = Math.max(queueEndsAt, performance.now()) + MS_PER_LETTER * text.length;
  tts.speak(text, options);
}

export function stopSpeaking(): void {
  tts.stop();
  queueEndsAt = 0;
}

/** Estimated time until all queued texts are spoken; negative if there are none. */
export const getQueueMs = () => queueEndsAt - performance.now();
