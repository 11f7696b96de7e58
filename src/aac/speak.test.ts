import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { hush } from '#common/voice.ts';
import { tts } from '#sdk/native/tts.ts';
import { speak, speakTitle } from './speak.ts';

test.each([
  ['no word', ''],
  ['a word', 'want'],
  ['a long sentence', 'I want more juice '.repeat(500).trim()],
  ['a text without blanks', 'a'.repeat(9000)],
])('Android says all of %s, though it takes less than 4,000 letters at once', (_, text) => {
  const said = vi.spyOn(tts, 'speak').mockReset();
  speak(text);
  const parts = said.mock.calls.map(([part]) => part);
  expect(parts.join('')).toBe(text);
  expect(parts.filter((part) => part.length >= 4000)).toEqual([]);
  expect(parts.length).toBe(Math.ceil(text.length / 3999) || 1);
  // No word is cut in two
  if (text.includes(' ')) expect(parts.join('|')).not.toMatch(/\S\|\S/);
});

test('a word is not held up for minutes by a sentence that nobody has cleared', () => {
  const said: string[] = [];
  vi.spyOn(NativeModules.KavuniTTS, 'speak').mockImplementation((text) =>
    said.push(String(text).slice(0, 6)),
  );
  vi.spyOn(NativeModules.KavuniTTS, 'stop').mockImplementation(() => said.push('-'));
  const clock = vi.spyOn(performance, 'now').mockReturnValue(1e9);
  for (const text of ['I', 'want', 'I want juice', 'please']) speak(text);
  expect(said).toEqual(['I', 'want', 'I want', 'please']);
  said.length = 0;
  const long = 'always more '.repeat(100);
  for (const text of [long, '', long, 'help', 'me']) speak(text);
  expect(said).toEqual(['always', '', '-', 'always', '-', 'help', 'me']);
  said.length = 0;
  speak(long);
  // Minutes later nobody would know what it names
  speakTitle('food');
  expect(said).toEqual(['always']);
  clock.mockReturnValue(1e9 + 75_000);
  speakTitle('drinks');
  speak('juice');
  expect(said).toEqual(['always', 'drinks', 'juice']);
  said.length = 0;
  speak(long);
  // Somebody else has stopped it
  hush();
  speakTitle('food');
  expect(said).toEqual(['always', '-', 'food']);
});
