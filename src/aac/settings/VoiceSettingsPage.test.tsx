import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { tts } from '#sdk/native/tts.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { start } from '../start.ts';
import { VoiceSettingsPage } from './VoiceSettingsPage.tsx';

installTestHost();

test('an accent that the phone has no voice for leaves the child the one it has', async () => {
  const amber = { identifier: 'amber', name: 'Amber', language: 'en-US' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue([amber]);
  // On some phones a language takes the voice away.
  let speaks = '';
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    speaks = '';
  });
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    speaks = voice;
  });
  await start();
  render(
    <Provider store={store}>
      <VoiceSettingsPage />
    </Provider>,
  );
  const accent = await screen.findByText('British');
  await act(async () => {
    fireEvent.click(accent);
  });
  expect(store.getState().aac.options.locale).toBe('en-GB');
  expect(speaks).toBe('amber');
});
