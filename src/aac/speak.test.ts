import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { stopSpeaking } from '#common/voice.ts';
import { tts } from '#sdk/native/tts.ts';
import { speak, speakTitle } from './speak.ts';

test.each([
  ['an empty text', ''],
  ['a word', 'want'],
  ['a long sentence', 'I want more juice '.repeat(500).trim()],
  ['a long text without spaces', 'a'.repeat(9000)],
])('speaks all of %s in parts of less than 4,000 characters', (_, text) => {
  const spoken = vi.spyOn(tts, 'speak').mockReset();
  speak(text);
  const parts = spoken.mock.calls.map(([part]) => part);
  expect(parts.join('')).toBe(text);
  expect(parts.filter((part) => part.length >= 4000)).toEqual([]);
  expect(parts.length).toBe(Math.ceil(text.length / 3999) || 1);
  // Splits only between words
  if (text.includes(' ')) expect(parts.join('|')).not.toMatch(/\S\|\S/);
});

test('clears a long speech queue to speak a new word, but not to speak a page title', () => {
  const calls: string[] = [];
  vi.spyOn(NativeModules.KavuniTTS, 'speak').mockImplementation((text) =>
    calls.push(String(text).slice(0, 6)),
  );
  vi.spyOn(NativeModules.KavuniTTS, 'stop').mockImplementation(() => calls.push('-'));
  const clock = vi.spyOn(performance, 'now').mockReturnValue(1e9);
  for (const text of ['I', 'want', 'I want juice', 'please']) speak(text);
  expect(calls).toEqual(['I', 'want', 'I want', 'please']);
  calls.length = 0;
  const longText = 'always more '.repeat(100);
  for (const text of [longText, '', longText, 'help', 'me']) speak(text);
  expect(calls).toEqual(['always', '', '-', 'always', '-', 'help', 'me']);
  calls.length = 0;
  speak(longText);
  // Skips the title, since its page may be closed before its turn comes
  speakTitle('food');
  expect(calls).toEqual(['always']);
  clock.mockReturnValue(1e9 + 75_000);
  speakTitle('drinks');
  speak('juice');
  expect(calls).toEqual(['always', 'drinks', 'juice']);
  calls.length = 0;
  speak(longText);
  // Another part of the app clears the queue
  stopSpeaking();
  speakTitle('food');
  expect(calls).toEqual(['always', '-', 'food']);
});
