import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { tts } from '#sdk/native/tts.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { boardUserId, start } from './start.ts';
import { setVoice } from './user/user.ts';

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
