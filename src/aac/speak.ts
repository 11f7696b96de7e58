import { store } from '#app/store/index.ts';
import { getQueueMs, say, stopSpeaking } from '#common/voice.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import type { SpeechOptions } from '#sdk/native/tts.ts';

/**
 * Splits a text, between words if possible. Android's speech engines ignore texts of 4,000 characters or
 * more.
 */
const SPEAKABLE_PARTS = /.{1,3999}(?!\S)|.{1,3999}/gs;

/** If the queued speech takes longer than this, the next word or sentence replaces it. */
const MAX_QUEUE_MS = 20_000;
const hasLongQueue = () => getQueueMs() > MAX_QUEUE_MS;

/** The Corvanta edition uses its own speech service. */
export function speak(text: string, wordOrientation?: boolean): void {
  const options: SpeechOptions = {};
  if (deviceinfo.edition === 'corvanta') {
    const url = store.getState().config.data['tts-url'];
    if (url) options.url = url;
    options.wordOrientation = wordOrientation;
  }
  // A sentence that is never cleared takes minutes to speak, and a child may press it again and again
  if (text && hasLongQueue()) stopSpeaking();
  for (const part of text.match(SPEAKABLE_PARTS) ?? ['']) say(part, options);
}

/**
 * Skips the title if much speech is queued: it must not replace the child's words, and minutes later the page
 * may be closed.
 */
export function speakTitle(title: string): void {
  if (!hasLongQueue()) speak(title);
}
