import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { getQueueMs, hush, say } from '#common/voice.ts';
import type { SpeechOptions } from '#sdk/native/tts.ts';

/** Android's speech engines say nothing at all of 4,000 letters or more. */
const PARTS = /.{1,3999}(?!\S)|.{1,3999}/gs;

/** So long a word may wait for what is still being said. */
const PATIENCE = 20_000;
const hasLongQueue = () => getQueueMs() > PATIENCE;

/** A word or a sentence. Corvanta has a speech service of its own. */
export function speak(text: string, wordOrientation?: boolean): void {
  const options: SpeechOptions = {};
  if (Edition.select({ corvanta: true })) {
    const url = store.getState().config.data['tts-url'];
    if (url) options.url = url;
    options.wordOrientation = wordOrientation;
  }
  // A sentence that nobody clears takes minutes, and a child may ask for it again and again
  if (text && hasLongQueue()) hush();
  for (const part of text.match(PARTS) ?? ['']) say(part, options);
}

/**
 * The name of the page that opens. It may not cut off what the child says, and minutes later it would
 * name a page that is long closed.
 */
export function speakTitle(title: string): void {
  if (!hasLongQueue()) speak(title);
}
