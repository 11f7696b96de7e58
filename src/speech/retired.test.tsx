import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { fromBase64 } from '#messages/base64.ts';
import { StartNativeExercise } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Category, Exercise } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SpeechNative } from '#sdk/native/speech.ts';
import { emit } from '../../shell/modules/events.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { SpeechCategoryScreen } from './pages/category/index.tsx';
import { listenNextExerciseEvent, openExercise } from './practice.ts';
import { getPreparedExercises } from './prepared.ts';

installTestHost();
listenNextExerciseEvent();

const all = ['lips-1', 'lips-2', 'lips-3', 'lips-4', 'air-1'];

function load(ids: string[]): void {
  const exercises = ids.map((id) => {
    const [categoryId, index] = id.split('-');
    return Exercise.create({ id, title: id, categoryId, index: Number(index) });
  });
  const categories = [...new Set(exercises.map(({ categoryId }) => categoryId))].map((id) =>
    Category.create({ id, title: `about ${id}` }),
  );
  store.dispatch({
    type: 'SpeechListSet',
    categories,
    exercises: getPreparedExercises(exercises, categories, {}),
    tracks: [],
  });
}

beforeEach(() => load(all));

const category = (categoryId: string, goBack: () => void) => (
  <Provider store={store}>
    <SpeechCategoryScreen navigation={{ goBack } as never} params={{ categoryId }} />
  </Provider>
);

test('a link to a category that the phone’s copy lacks waits for the service, but not for ever', () => {
  expect(store.getState().speech.categoriesRevision).toBe(1);
  const goBack = vi.fn();
  vi.useFakeTimers();
  const { unmount } = render(category('gone', goBack));
  expect(goBack).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(60_000));
  expect(goBack).toHaveBeenCalledOnce();
  unmount();
  vi.useRealTimers();

  goBack.mockClear();
  render(category('new', goBack));
  expect(goBack).not.toHaveBeenCalled();
  act(() => load([...all, 'new-1']));
  screen.getByTestId('exercise-new-1');
  expect(goBack).not.toHaveBeenCalled();
});

test.each([
  ['itself', 'lips-2', ['lips-1', 'lips-3', 'air-1'], 'lips-3'],
  ['those that its category began with', 'lips-4', ['air-1', 'lips-4', 'lips-3'], 'lips-3'],
  ['its whole category', 'lips-2', ['air-1'], 'air-1'],
])(
  'an exercise leads to a next one though the editors retire %s meanwhile',
  (_, id, left, next) => {
    vi.spyOn(SpeechNative, 'start').mockReturnValue();
    const sent = vi.spyOn(SpeechNative, 'next').mockReturnValue();
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 10_000 * all.indexOf(id));
    const exercise = store.getState().speech.exercises.find((held) => held.id === id);
    if (exercise) openExercise(exercise);
    load(left);
    emit('SpeechCompleteAndSendNextExercise', { exerciseId: id, isTutorial: false, stageId: '' });
    const [message = ''] = sent.mock.lastCall ?? [];
    expect(StartNativeExercise.decode(fromBase64(message)).exercise?.id).toBe(next);
    vi.restoreAllMocks();
  },
);

test('a category that is retired stays while it is open, and is not opened again', () => {
  const goBack = vi.fn();
  const open = () => render(category('lips', goBack));
  const { unmount } = open();
  act(() => load(['lips-1', 'air-1']));
  expect(screen.queryByTestId('exercise-lips-2')).toBeNull();
  act(() => load(['air-1']));
  screen.getByText('about lips');
  screen.getByTestId('exercise-lips-1');
  expect(goBack).not.toHaveBeenCalled();
  unmount();
  open();
  expect(goBack).toHaveBeenCalledOnce();
});
