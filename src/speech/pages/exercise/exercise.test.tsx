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
import { speak } from '../../../../shell/practice/microphone.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { getPreparedExercises } from '../../prepared.ts';
import { ExerciseScreen } from './index.tsx';

installTestHost();

const LOUD: SoundFrame = { power: -5 };
const user = SpeechUser.create({ userId: 'ada' });
const categories = [Category.create({ id: 'lips' })];
const picture = Media.create({ url: 'https://x/picture.png' });
const exercises = ['ma', 'pa'].map((id, index) =>
  Exercise.create({ id, title: id, index, categoryId: 'lips', thumbnail: picture }),
);

const isListening = () =>
  shell().asked.findLast(({ what }) => what.startsWith('microphone'))?.what === 'microphone on';
const events = (name: string) =>
  shell()
    .asked.map(({ detail }) => detail)
    .filter((detail) => Array.isArray(detail) && detail[0] === name)
    .map((detail) => (detail as [string, Record<string, unknown>])[1]);

function loadList(list = exercises): void {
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

const button = (name: string) => screen.getByRole('button', { name });

/** Gives whose photo it then is. */
function takePhoto(): unknown {
  const taken = vi.spyOn(NativeModules.KavuniCameraModule, 'takePicture');
  taken.mockReset().mockResolvedValue('');
  fireEvent.click(button('Take a photo'));
  return taken.mock.lastCall?.[1];
}

const setTutorial = (tutorialShown: string) =>
  store.dispatch({ type: 'ConfigTutorialShown', tutorialShown });

const listeners: Record<string, () => void> = {};
const navigation = {
  goBack: vi.fn(),
  navigate: vi.fn(),
  isFocused: () => true,
  addListener: (name: string, listener: () => void) => {
    listeners[name] = listener;
    return () => {};
  },
} as never;

const page = (exerciseId = 'ma') => (
  <Provider store={store}>
    <ExerciseScreen navigation={navigation} params={{ exerciseId }} />
  </Provider>
);

/** The page is drawn anew after each step only. */
async function pass(seconds: number): Promise<void> {
  for (let tenths = 0; tenths < seconds * 10; tenths++)
    await act(() => vi.advanceTimersByTimeAsync(100));
}

/** Animations end at once here, the praise too. */
async function passUntil(isThere: () => unknown): Promise<void> {
  for (let halves = 0; !isThere(); halves++) {
    if (halves > 60) throw new Error('it never came');
    await pass(0.5);
  }
}

beforeEach(async () => {
  shell().asked.length = 0;
  store.dispatch({ type: '__RESET__' });
  await permissions.request('camera');
  await permissions.request('microphone');
  vi.useFakeTimers();
});
afterEach(() => {
  vi.restoreAllMocks();
  speak();
  vi.useRealTimers();
});

test.each([
  ['sees itself', 'ma', 'pa', () => {}],
  ['turns to the video', 'pa', 'ma', () => fireEvent.click(button('Swap the pictures'))],
])(
  'a voice completes an exercise once; a child that then %s may go on',
  async (_, id, nextId, turn) => {
    setTutorial('completed');
    loadList();
    render(page(id));
    await pass(1);
    expect(screen.getByText('3')).toBeTruthy();
    await pass(3);
    expect(events('exercise:completed')).toEqual([]);
    speak(LOUD);
    await passUntil(() => events('exercise:badge:earned').length);
    expect(events('exercise:completed')).toMatchObject([{ id, kidId: 'ada', stageId: '' }]);
    expect(screen.queryByTestId('nextExercise')).toBeNull();
    turn();
    await pass(15);
    expect(takePhoto()).toBe('ada');
    fireEvent.click(button('Swap the pictures'));
    expect(button('Pause')).toBeTruthy();
    const next = screen.getByTestId('nextExercise');
    expect(next.querySelector('img')?.src).toBe(picture.url);
    fireEvent.click(next);
    expect(isListening()).toBe(false);
    expect(events('exercise:completed')).toHaveLength(1);
    expect(events('exercise:next')).toMatchObject([{ id, nextId }]);
  },
);

test('counts a repeated exercise that was started from its video', async () => {
  setTutorial('completed');
  loadList(exercises.map((done) => ({ ...done, isCompleted: true })));
  render(page());
  await pass(4);
  fireEvent.click(button('Swap the pictures'));
  speak(LOUD);
  await passUntil(() => events('exercise:completed').length);
});

test('an exercise without a voice waits while the app is away, and no song plays into it', async () => {
  const stop = vi.spyOn(SpeechSoundController, 'stopThemeSong');
  setTutorial('completed');
  loadList([Exercise.create({ id: 'kiss', categoryId: 'lips', isSilent: true })]);
  render(page('kiss'));
  expect(stop).toHaveBeenCalled();
  await pass(3);
  act(() => setHomePressed(true));
  await pass(15);
  expect(events('exercise:completed')).toEqual([]);
  act(() => setHomePressed(false));
  await passUntil(() => events('exercise:completed').length);
});

test.each([
  ['while it counts down', 'completed', 2, 0],
  ['while the child speaks', 'completed', 5, 1],
  ['while it sees itself', 'completed', 4, 12],
  ['while the tutorial explains', '', 1, 0],
  ['while the tutorial cheers', '', 4, 4],
])('a page that goes %s leaves microphone and timers off', async (_, tutorial, quiet, loud) => {
  setTutorial(tutorial);
  loadList();
  const { unmount } = render(page());
  await pass(quiet);
  speak(LOUD);
  await pass(loud);
  expect(isListening()).toBe(true);
  const asked = shell().asked.length;
  unmount();
  expect(isListening()).toBe(false);
  await pass(1);
  // The song of the other pages, and nothing that the exercise still had in mind.
  const later = shell()
    .asked.slice(asked)
    .map(({ what }) => what);
  expect(later.filter((what) => !/^(background|microphone off)/.test(what))).toEqual([]);
  await pass(15);
  expect(vi.getTimerCount()).toBe(0);
});

test('nobody is heard behind another page, nor while the app is away', async () => {
  setTutorial('completed');
  loadList();
  render(page());
  await pass(5);
  act(() => setHomePressed(true));
  expect(isListening()).toBe(false);
  act(() => setHomePressed(false));
  expect(isListening()).toBe(true);
  listeners.didBlur?.();
  await pass(1);
  expect(isListening()).toBe(false);
  act(() => listeners.didFocus?.());
  await pass(1);
  expect(isListening()).toBe(true);
});

test('a permission that is given after the page was left starts nothing', async () => {
  setTutorial('completed');
  loadList();
  // One alone is not enough either
  vi.spyOn(permissions, 'check').mockImplementation(async (what) =>
    what === 'camera' ? 'granted' : 'denied',
  );
  let answer = () => {};
  vi.spyOn(permissions, 'request').mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = () => resolve('granted');
      }),
  );
  const { unmount } = render(page());
  await pass(1);
  fireEvent.click(screen.getByTestId('permissions-continue'));
  unmount();
  for (let question = 0; question < 2; question++) {
    answer();
    await pass(1);
  }
  expect(events('speech:permissions')).toHaveLength(1);
  expect(isListening()).toBe(false);
});

test('a newcomer who comes before the list gets the tutorial, which counts when it is over', async () => {
  setTutorial('notcompleted');
  render(page());
  await pass(1);
  act(() => loadList());
  await pass(1);
  expect(screen.getByText('Repeat after the video')).toBeTruthy();
  speak(LOUD);
  await passUntil(() => events('exercise:badge:earned').length);
  expect(getItem('isTutorialShown')).toBeNull();
  await passUntil(() => getItem('isTutorialShown'));
  expect(getItem('isTutorialShown')).toBe('completed');
  expect(store.getState().config.isTutorialShown).toBe('completed');
  expect(screen.getByText('Take a photo')).toBeTruthy();
  expect(takePhoto()).toBe('ada');
});

test('after the tutorial, the only exercise of its category follows itself', async () => {
  setTutorial('notcompleted');
  loadList(exercises.slice(0, 1));
  render(page());
  await pass(4);
  speak(LOUD);
  await passUntil(() => store.getState().config.isTutorialShown === 'completed');
  await pass(1);
  fireEvent.click(screen.getByTestId('nextExercise'));
  await pass(1);
  expect(events('exercise:start')).toMatchObject([{ id: 'ma' }]);
  expect(isListening()).toBe(true);
});

test('another exercise starts anew, and one that is gone closes the page', async () => {
  setTutorial('completed');
  loadList();
  const { rerender } = render(page());
  await pass(3);
  rerender(page('pa'));
  await pass(1);
  expect(screen.getByText('3')).toBeTruthy();
  await pass(3);
  expect(screen.queryByText('3')).toBeNull();
  expect(events('exercise:start')).toMatchObject([{ id: 'ma' }, { id: 'pa' }]);
  rerender(page('gone'));
  expect(isListening()).toBe(false);
  // The service may know it
  await pass(5);
  expect((navigation as { goBack: unknown }).goBack).toHaveBeenCalled();
});

test('an exercise that the editors retire goes on to its end, and to the next one', async () => {
  vi.mocked((navigation as { goBack: () => void }).goBack).mockClear();
  setTutorial('completed');
  loadList();
  render(page());
  await pass(3);
  act(() => loadList(exercises.slice(1)));
  speak(LOUD);
  await passUntil(() => screen.queryByTestId('nextExercise'));
  fireEvent.click(screen.getByTestId('nextExercise'));
  expect(events('exercise:next')).toMatchObject([{ id: 'ma', nextId: 'pa' }]);
  expect((navigation as { goBack: unknown }).goBack).not.toHaveBeenCalled();
});
