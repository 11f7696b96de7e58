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

const allIds = ['lips-1', 'lips-2', 'lips-3', 'lips-4', 'air-1'];

function loadExercises(ids: string[]): void {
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

beforeEach(() => loadExercises(allIds));

const categoryScreen = (categoryId: string, goBack: () => void) => (
  <Provider store={store}>
    <SpeechCategoryScreen navigation={{ goBack } as never} params={{ categoryId }} />
  </Provider>
);

test('shows a linked category as soon as it is loaded, and goes back if that takes too long', () => {
  expect(store.getState().speech.categoriesRevision).toBe(1);
  const goBack = vi.fn();
  vi.useFakeTimers();
  const { unmount } = render(categoryScreen('gone', goBack));
  expect(goBack).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(60_000));
  expect(goBack).toHaveBeenCalledOnce();
  unmount();
  vi.useRealTimers();

  goBack.mockClear();
  render(categoryScreen('new', goBack));
  expect(goBack).not.toHaveBeenCalled();
  act(() => loadExercises([...allIds, 'new-1']));
  screen.getByTestId('exercise-new-1');
  expect(goBack).not.toHaveBeenCalled();
});

test.each([
  ['the exercise itself', 'lips-2', ['lips-1', 'lips-3', 'air-1'], 'lips-3'],
  ['the first exercises of its category', 'lips-4', ['air-1', 'lips-4', 'lips-3'], 'lips-3'],
  ['its whole category', 'lips-2', ['air-1'], 'air-1'],
])(
  'continues with another exercise when the service retires %s during practice',
  (_, id, remaining, next) => {
    vi.spyOn(SpeechNative, 'start').mockReturnValue();
    const sendNext = vi.spyOn(SpeechNative, 'next').mockReturnValue();
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 10_000 * allIds.indexOf(id));
    const exercise = store.getState().speech.exercises.find((item) => item.id === id);
    if (exercise) openExercise(exercise);
    loadExercises(remaining);
    emit('SpeechCompleteAndSendNextExercise', { exerciseId: id, isTutorial: false, stageId: '' });
    const [message = ''] = sendNext.mock.lastCall ?? [];
    expect(StartNativeExercise.decode(fromBase64(message)).exercise?.id).toBe(next);
    vi.restoreAllMocks();
  },
);

test('keeps an open category on the screen when it is retired, but does not open it again', () => {
  const goBack = vi.fn();
  const openLips = () => render(categoryScreen('lips', goBack));
  const { unmount } = openLips();
  act(() => loadExercises(['lips-1', 'air-1']));
  expect(screen.queryByTestId('exercise-lips-2')).toBeNull();
  act(() => loadExercises(['air-1']));
  screen.getByText('about lips');
  screen.getByTestId('exercise-lips-1');
  expect(goBack).not.toHaveBeenCalled();
  unmount();
  openLips();
  expect(goBack).toHaveBeenCalledOnce();
});
