import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { tts } from '#sdk/native/tts.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { boardUserId, start } from './start.ts';
import { setVoice } from './user/user.ts';
import { chooseVoice } from './voices.ts';

installTestHost();
afterEach(() => vi.restoreAllMocks());

test('a speech engine that is slow to answer keeps no child from the board', async () => {
  let answer = () => {};
  vi.spyOn(tts, 'setDefaultEngine').mockReturnValue(
    new Promise<void>((resolve) => {
      answer = resolve;
    }),
  );
  vi.spyOn(tts, 'listVoices').mockResolvedValue([
    { identifier: 'amber', name: 'Amber', language: 'en-US' },
  ]);
  await start();
  expect(store.getState().aac.pageData).toBeDefined();
  expect(store.getState().aac.voice).toBeUndefined();
  answer();
  await vi.waitFor(() => expect(store.getState().aac.voice).toBe('amber'));
});

test("a tablet without Google's speech engine keeps the child's voice", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(tts, 'setDefaultEngine').mockRejectedValue(new Error('not installed'));
  const voice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice('amber'), voice('blue')]);
  setVoice(boardUserId(store.getState()), 'blue');
  await start();
  expect(store.getState().aac.voice).toBe('blue');
});

test.each([
  ['en-GB', 'amber', 'basil', 'another accent gives way'],
  ['en-GB', 'bea', 'bea', 'the accent has two voices'],
  ['en-US', 'amber', 'amber', 'it fits'],
  ['en-AU', 'amber', 'amber', 'the phone lacks the accent'],
  ['tr-TR', 'amber', '', 'the phone lacks the language'],
])('in %s the stored voice %s becomes "%s": %s', async (locale, stored, chosen) => {
  const voices = { amber: 'en-US', basil: 'en-GB', bea: 'en-GB' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue(
    Object.entries(voices).map(([identifier, language]) => ({ identifier, name: '', language })),
  );
  expect(await chooseVoice(locale, stored)).toBe(chosen);
});
