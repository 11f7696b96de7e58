import { act, fireEvent, render, screen } from '@testing-library/react';
import { NativeModules } from 'react-native';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { store } from '#app/store/index.ts';
import {
  Category,
  Exercise,
  Media,
  SpeechUser,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { SoundFrame } from '#sdk/native/exercise.ts';
import { permissions } from '#sdk/native/permissions.ts';
import { getItem } from '#sdk/storage/index.ts';
import { shell } from '../../../../shell/modules/bridge.ts';
import { setHomePressed } from '../../../../shell/page/appState.ts';
import { setSimulatedSound } from '../../../../shell/practice/microphone.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { getPreparedExercises } from '../../prepared.ts';
import { ExerciseScreen } from './index.tsx';

installTestHost();

const LOUD_FRAME: SoundFrame = { power: -5 };
const user = SpeechUser.create({ userId: 'ada' });
const categories = [Category.create({ id: 'lips' })];
const picture = Media.create({ url: 'https://x/picture.png' });
const exercises = ['ma', 'pa'].map((id, index) =>
  Exercise.create({ id, title: id, index, categoryId: 'lips', thumbnail: picture }),
);

const isMicrophoneOn = () =>
  shell().deviceCalls.findLast(({ what }) => what.startsWith('microphone'))?.what ===
  'microphone on';
const getEvents = (name: string) =>
  shell()
    .deviceCalls.map(({ detail }) => detail)
    .filter((detail) => Array.isArray(detail) && detail[0] === name)
    .map((detail) => (detail as [string, Record<string, unknown>])[1]);

function loadExercises(list = exercises): void {
  store.dispatch({
    type: 'SpeechCacheLoad',
    categories,
    exercises: getPreparedExercises(list, categories, user),
    tracks: [],
    user,
    userList: [user],
    stickerDbPath: '',
    stickerVersion: 1,
  });
}

const getButton = (name: string) => screen.getByRole('button', { name });

/** Returns the id of the child for whom the photo is saved. */
function takePhoto(): unknown {
  const takePicture = vi.spyOn(NativeModules.KavuniCameraModule, 'takePicture');
  takePicture.mockReset().mockResolvedValue('');
  fireEvent.click(getButton('Take a photo'));
  return takePicture.mock.lastCall?.[1];
}

const setTutorial = (tutorialShown: string) =>
  store.dispatch({ type: 'ConfigTutorialShown', tutorialShown });

const navigationListeners: Record<string, () => void> = {};
const navigation = {
  goBack: vi.fn(),
  navigate: vi.fn(),
  isFocused: () => true,
  addListener: (name: string, listener: () => void) => {
    navigationListeners[name] = listener;
    return () => {};
  },
} as never;

const createPage = (exerciseId = 'ma') => (
  <Provider store={store}>
    <ExerciseScreen navigation={navigation} params={{ exerciseId }} />
  </Provider>
);

/** Advances in small steps, as React renders only after each of them. */
async function wait(seconds: number): Promise<void> {
  for (let tenths = 0; tenths < seconds * 10; tenths++)
    await act(() => vi.advanceTimersByTimeAsync(100));
}

/** Checks every half second. It never sees `CongratsView`, as animations finish at once in tests. */
async function waitUntil(isMet: () => unknown): Promise<void> {
  for (let halves = 0; !isMet(); halves++) {
    if (halves > 60) throw new Error('timed out after 30 s');
    await wait(0.5);
  }
}

beforeEach(async () => {
  shell().deviceCalls.length = 0;
  store.dispatch({ type: '__RESET__' });
  await permissions.request('camera');
  await permissions.request('microphone');
  vi.useFakeTimers();
});
afterEach(() => {
  vi.restoreAllMocks();
  setSimulatedSound();
  vi.useRealTimers();
});

test.each([
  ['keeps the large camera', 'ma', 'pa', () => {}],
  ['swaps to the large video', 'pa', 'ma', () => fireEvent.click(getButton('Swap the pictures'))],
])(
  'completes an exercise only once, then offers a photo and the next exercise if the child %s',
  async (_, id, nextId, swapIfVideo) => {
    setTutorial('completed');
    loadExercises();
    render(createPage(id));
    await wait(1);
    expect(screen.getByText('3')).toBeTruthy();
    await wait(3);
    expect(getEvents('exercise:completed')).toEqual([]);
    setSimulatedSound(LOUD_FRAME);
    await waitUntil(() => getEvents('exercise:badge:earned').length);
    expect(getEvents('exercise:completed')).toMatchObject([{ id, kidId: 'ada', stageId: '' }]);
    expect(screen.queryByTestId('nextExercise')).toBeNull();
    swapIfVideo();
    await wait(15);
    expect(takePhoto()).toBe('ada');
    fireEvent.click(getButton('Swap the pictures'));
    expect(getButton('Pause')).toBeTruthy();
    const next = screen.getByTestId('nextExercise');
    expect(next.querySelector('img')?.src).toBe(picture.url);
    fireEvent.click(next);
    expect(isMicrophoneOn()).toBe(false);
    expect(getEvents('exercise:completed')).toHaveLength(1);
    expect(getEvents('exercise:next')).toMatchObject([{ id, nextId }]);
  },
);

test('completes a repeated exercise again if the child has switched to the large video', async () => {
  setTutorial('completed');
  loadExercises(exercises.map((exercise) => ({ ...exercise, isCompleted: true })));
  render(createPage());
  await wait(4);
  fireEvent.click(getButton('Swap the pictures'));
  setSimulatedSound(LOUD_FRAME);
  await waitUntil(() => getEvents('exercise:completed').length);
});

test('stops the music when an exercise opens, and pauses a silent exercise while the app is in the background', async () => {
  const stopMusic = vi.spyOn(SpeechSoundController, 'stopThemeSong');
  setTutorial('completed');
  loadExercises([Exercise.create({ id: 'kiss', categoryId: 'lips', isSilent: true })]);
  render(createPage('kiss'));
  expect(stopMusic).toHaveBeenCalled();
  await wait(3);
  act(() => setHomePressed(true));
  await wait(15);
  expect(getEvents('exercise:completed')).toEqual([]);
  act(() => setHomePressed(false));
  await waitUntil(() => getEvents('exercise:completed').length);
});

test.each([
  ['during the countdown', 'completed', 2, 0],
  ['while the child speaks', 'completed', 5, 1],
  ['while the camera is on', 'completed', 4, 12],
  ["during the tutorial's instructions", '', 1, 0],
  ["while the tutorial's camera is on", '', 4, 4],
])(
  'turns off microphone and timers when the page is closed %s',
  async (_, tutorial, quietSeconds, speakingSeconds) => {
    setTutorial(tutorial);
    loadExercises();
    const { unmount } = render(createPage());
    await wait(quietSeconds);
    setSimulatedSound(LOUD_FRAME);
    await wait(speakingSeconds);
    expect(isMicrophoneOn()).toBe(true);
    const callCount = shell().deviceCalls.length;
    unmount();
    expect(isMicrophoneOn()).toBe(false);
    await wait(1);
    // The page may turn off the microphone and start the music again, but nothing else.
    const laterCalls = shell()
      .deviceCalls.slice(callCount)
      .map(({ what }) => what);
    expect(laterCalls.filter((what) => !/^(background|microphone off)/.test(what))).toEqual([]);
    await wait(15);
    expect(vi.getTimerCount()).toBe(0);
  },
);

test('turns off the microphone while another page is on top or the app is in the background', async () => {
  setTutorial('completed');
  loadExercises();
  render(createPage());
  await wait(5);
  act(() => setHomePressed(true));
  expect(isMicrophoneOn()).toBe(false);
  act(() => setHomePressed(false));
  expect(isMicrophoneOn()).toBe(true);
  navigationListeners.didBlur?.();
  await wait(1);
  expect(isMicrophoneOn()).toBe(false);
  act(() => navigationListeners.didFocus?.());
  await wait(1);
  expect(isMicrophoneOn()).toBe(true);
});

test('does not start the exercise if permissions are granted after the page was closed', async () => {
  setTutorial('completed');
  loadExercises();
  // The camera's permission alone must not start the exercise.
  vi.spyOn(permissions, 'check').mockImplementation(async (what) =>
    what === 'camera' ? 'granted' : 'denied',
  );
  let grant = () => {};
  vi.spyOn(permissions, 'request').mockImplementation(
    () =>
      new Promise((resolve) => {
        grant = () => resolve('granted');
      }),
  );
  const { unmount } = render(createPage());
  await wait(1);
  fireEvent.click(screen.getByTestId('permissions-continue'));
  unmount();
  for (let request = 0; request < 2; request++) {
    grant();
    await wait(1);
  }
  expect(getEvents('speech:permissions')).toHaveLength(1);
  expect(isMicrophoneOn()).toBe(false);
});

test('shows the tutorial even if the exercises load late, and stores it as completed only at its end', async () => {
  setTutorial('notcompleted');
  render(createPage());
  await wait(1);
  act(() => loadExercises());
  await wait(1);
  expect(screen.getByText('Repeat after the video')).toBeTruthy();
  setSimulatedSound(LOUD_FRAME);
  await waitUntil(() => getEvents('exercise:badge:earned').length);
  expect(getItem('isTutorialShown')).toBeNull();
  await waitUntil(() => getItem('isTutorialShown'));
  expect(getItem('isTutorialShown')).toBe('completed');
  expect(store.getState().config.isTutorialShown).toBe('completed');
  expect(screen.getByText('Take a photo')).toBeTruthy();
  expect(takePhoto()).toBe('ada');
});

test('repeats the exercise after the tutorial if its category has no other exercise', async () => {
  setTutorial('notcompleted');
  loadExercises(exercises.slice(0, 1));
  render(createPage());
  await wait(4);
  setSimulatedSound(LOUD_FRAME);
  await waitUntil(() => store.getState().config.isTutorialShown === 'completed');
  await wait(1);
  fireEvent.click(screen.getByTestId('nextExercise'));
  await wait(1);
  expect(getEvents('exercise:start')).toMatchObject([{ id: 'ma' }]);
  expect(isMicrophoneOn()).toBe(true);
});

test('restarts the countdown for another exercise, and closes the page if the exercise does not exist', async () => {
  setTutorial('completed');
  loadExercises();
  const { rerender } = render(createPage());
  await wait(3);
  rerender(createPage('pa'));
  await wait(1);
  expect(screen.getByText('3')).toBeTruthy();
  await wait(3);
  expect(screen.queryByText('3')).toBeNull();
  expect(getEvents('exercise:start')).toMatchObject([{ id: 'ma' }, { id: 'pa' }]);
  rerender(createPage('gone'));
  expect(isMicrophoneOn()).toBe(false);
  // The page waits 5 s, as the service may still send the exercise.
  await wait(5);
  expect((navigation as { goBack: unknown }).goBack).toHaveBeenCalled();
});

test('lets the child finish an exercise that is retired meanwhile, and opens the next exercise', async () => {
  vi.mocked((navigation as { goBack: () => void }).goBack).mockClear();
  setTutorial('completed');
  loadExercises();
  render(createPage());
  await wait(3);
  act(() => loadExercises(exercises.slice(1)));
  setSimulatedSound(LOUD_FRAME);
  await waitUntil(() => screen.queryByTestId('nextExercise'));
  fireEvent.click(screen.getByTestId('nextExercise'));
  expect(getEvents('exercise:next')).toMatchObject([{ id: 'ma', nextId: 'pa' }]);
  expect((navigation as { goBack: unknown }).goBack).not.toHaveBeenCalled();
});
