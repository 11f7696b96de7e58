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

const signIn = (active: boolean) =>
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active });
let isHeard = false;
beforeEach(() => {
  vi.spyOn(SpeechSoundController, 'startThemeSong').mockImplementation(() => {
    isHeard = true;
  });
  vi.spyOn(SpeechSoundController, 'stopThemeSong').mockImplementation(() => {
    isHeard = false;
  });
  signIn(true);
  backgroundMusic.enable();
});

test('a page that closes late brings no song into an exercise, nor over the welcome', () => {
  const exercise = {};
  silenceSong(exercise);
  resumeSong();
  expect(isHeard).toBe(false);
  resumeSong(exercise);
  expect(isHeard).toBe(true);

  silenceSong(exercise);
  signIn(false);
  resumeSong(exercise);
  expect(isHeard).toBe(false);
});

test("the phone's own exercise screen is silent, and the child's until it closes", () => {
  vi.spyOn(SpeechNative, 'start').mockReturnValue();
  listenNextExerciseEvent();
  resumeSong();
  openExercise(Exercise.create({ id: 'ma' }));
  expect([isHeard, isWithChild()]).toEqual([false, true]);
  emit('SpeechClosingPractice', {});
  expect([isHeard, isWithChild()]).toEqual([true, false]);
});

test('a family that has switched the song off hears it no more', () => {
  resumeSong();
  const { unmount } = render(
    <Provider store={store}>
      <SettingsList />
    </Provider>,
  );
  fireEvent.click(screen.getByTestId('backgroundMusic'));
  unmount();
  expect(isHeard).toBe(false);
});
