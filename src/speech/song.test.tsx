import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { store } from '#app/store/index.ts';
import { isWithChild } from '#common/withChild.ts';
import { Exercise } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SpeechNative } from '#sdk/native/speech.ts';
import { emit } from '../../shell/modules/events.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { SettingsList } from './components/SettingsList.tsx';
import { listenNextExerciseEvent, openExercise } from './practice.ts';
import { resumeSong, silenceSong } from './song.ts';

installTestHost();

const setSignedIn = (active: boolean) =>
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active });
let isPlaying = false;
beforeEach(() => {
  vi.spyOn(SpeechSoundController, 'startThemeSong').mockImplementation(() => {
    isPlaying = true;
  });
  vi.spyOn(SpeechSoundController, 'stopThemeSong').mockImplementation(() => {
    isPlaying = false;
  });
  setSignedIn(true);
  backgroundMusic.enable();
});

test('keeps the song off when a page closes during an exercise, or an exercise closes after a sign-out', () => {
  const exercise = {};
  silenceSong(exercise);
  resumeSong();
  expect(isPlaying).toBe(false);
  resumeSong(exercise);
  expect(isPlaying).toBe(true);

  silenceSong(exercise);
  setSignedIn(false);
  resumeSong(exercise);
  expect(isPlaying).toBe(false);
});

test('stops the song and reports that a child uses the device during a native exercise', () => {
  vi.spyOn(SpeechNative, 'start').mockReturnValue();
  listenNextExerciseEvent();
  resumeSong();
  openExercise(Exercise.create({ id: 'ma' }));
  expect([isPlaying, isWithChild()]).toEqual([false, true]);
  emit('SpeechClosingPractice', {});
  expect([isPlaying, isWithChild()]).toEqual([true, false]);
});

test('stops the song when the settings close, if a parent has turned it off there', () => {
  resumeSong();
  const { unmount } = render(
    <Provider store={store}>
      <SettingsList />
    </Provider>,
  );
  fireEvent.click(screen.getByTestId('backgroundMusic'));
  unmount();
  expect(isPlaying).toBe(false);
});
