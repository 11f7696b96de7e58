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

test('a child keeps the voice that was chosen for it', async () => {
  const voice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice('amber'), voice('blue')]);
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
