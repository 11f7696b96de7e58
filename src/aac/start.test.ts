import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { tts } from '#sdk/native/tts.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { start } from './start.ts';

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
