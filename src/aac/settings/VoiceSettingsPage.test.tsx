import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { tts } from '#sdk/native/tts.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { start } from '../start.ts';
import { VoiceSettingsPage } from './VoiceSettingsPage.tsx';

installTestHost();

test('keeps the current voice when the phone has none for the chosen accent', async () => {
  const amber = { identifier: 'amber', name: 'Amber', language: 'en-US' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue([amber]);
  // On some phones, setting the language resets the voice
  let currentVoice = '';
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    currentVoice = '';
  });
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    currentVoice = voice;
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
  expect(currentVoice).toBe('amber');
});

test('uses the chosen voice again when the board is restarted', async () => {
  const createVoice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([createVoice('amber'), createVoice('blue')]);
  store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id: 'leo' }) });
  await start();
  render(
    <Provider store={store}>
      <VoiceSettingsPage />
    </Provider>,
  );
  fireEvent.click(await screen.findByText('Voice 2'));
  await start();
  expect(store.getState().aac.voice).toBe('blue');
});
