import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { store } from '#app/store/index.ts';
import {
  Exercise,
  Media,
  SpeechUser,
  Stage,
  TrackStages,
  UserStageProgress,
  UserStageProgressItem,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { progressText } from '../../encouragement.ts';
import { lpCurrentStage, markCompletedStages, visibleArea } from '../../learningPath.ts';
import * as practice from '../../practice.ts';
import { SpeechLearningPath } from './index.tsx';
import { LearningPathSummaryCard } from './LearningPathSummaryCard.tsx';
import { blocksOf, rowsOf } from './layout.ts';
import { getConstants } from './PracticeButton.tsx';
import { getExerciseState } from './StageBlock.tsx';

installTestHost();

const createStage = (index: number, ids: string[], description = '') =>
  Stage.create({
    id: `s${index}`,
    index,
    description,
    exercises: ids.map((exerciseId, exerciseIndex) => ({ exerciseId, index: exerciseIndex })),
  });
const thumbnail = Media.create({ url: 'https://x/picture.png' });
const exercises = [...'abcdefgh'].map((id) => Exercise.create({ id, title: id, thumbnail }));
const createItem = (progress: Parameters<typeof UserStageProgressItem.create>[0]) =>
  UserStageProgressItem.create(progress);

beforeEach(() => {
  vi.restoreAllMocks();
  const stages = ['ab', 'cd', 'ef', 'gh'].map((ids, index) => createStage(index, [...ids]));
  const user = SpeechUser.create({
    userId: 'ada',
    stageTrack: 'T',
    stages: {
      s0: UserStageProgress.create({ completed: true, items: { a: createItem({ stars: 1 }) } }),
      s3: UserStageProgress.create({ skipped: true }),
    },
  });
  const other = TrackStages.create({ name: 'other', stages: stages.slice(2) });
  const tracks = [other, TrackStages.create({ name: 'T', stages })];
  store.dispatch({ type: 'SpeechListSet', categories: [], exercises, tracks });
  store.dispatch({ type: 'SpeechUserSet', user });
});

test("calculates a stage's size from its exercises and description, and puts a short row first", () => {
  const stages = [createStage(0, [...'abcde', 'gone'], 'x'.repeat(70)), createStage(1, ['a'])];
  const [first, second] = blocksOf(stages, exercises, 2);
  expect(first).toMatchObject({ start: 0, end: 927 });
  expect(second).toMatchObject({ start: 927, size: 80 + 73 + 235 });
  expect(blocksOf(stages, exercises)[0]?.size).toBe(80 + 3 * 176);
  expect(rowsOf([...'abcde'], 2)).toEqual([['a'], ['b', 'c'], ['d', 'e']]);
});

test('selects the stages near the screen for rendering, and one more ahead during fast scrolling', () => {
  const frames = Array.from({ length: 6 }, (_, i) => ({
    start: i * 600,
    end: (i + 1) * 600,
    size: 600,
  }));
  expect(visibleArea(1000, 800, frames, 0)).toEqual({ from: 1, to: 3 });
  expect(visibleArea(1000, 800, frames, 3)).toEqual({ from: 1, to: 4 });
  expect(visibleArea(1000, 800, frames, -3)).toEqual({ from: 0, to: 3 });
  expect(visibleArea(9000, 800, frames, 0)).toEqual({ from: 0, to: 1 });
});

test.each([
  ['of a locked stage as inactive', false, { completed: true }, { stars: 1 }, 'inactive', 0],
  ['of a skipped stage as skipped', true, { skipped: true }, undefined, 'skipped', 10],
  ['added to a completed stage as new', true, { completed: true }, undefined, 'new', 0],
  ['with a star as completed', true, {}, { stars: 1, currentProgress: 1 }, 'completed', 10],
  ['without a star as in progress', true, {}, { currentProgress: 2 }, 'inprogress', 7],
])('marks an exercise %s', (_, isUnlocked, stage, itemFields, state, step) => {
  const progress = itemFields && createItem(itemFields);
  expect(getExerciseState(isUnlocked, stage, progress)).toBe(state);
  const { circular } = getConstants({ progress, requiredProgress: 3, state: state as 'new' });
  expect(JSON.stringify(circular)).toContain(`circular-progress${step}.`);
});

test('opens exercises of the current stage, and plays one encouragement for taps on a locked stage', () => {
  const openExercise = vi.spyOn(practice, 'openExercise').mockImplementation(() => {});
  const playEncouragement = vi
    .spyOn(SpeechSoundController, 'playMorePracticeYouToComeHereKeepItUp')
    .mockImplementation(() => {});
  const setFrames = vi.fn();
  render(
    <Provider store={store}>
      <SpeechLearningPath visibleFrom={0} visibileTo={3} setFrames={setFrames} />
    </Provider>,
  );
  expect(setFrames).toHaveBeenCalledOnce();
  expect(lpCurrentStage()).toMatchObject({ index: 1, stage: { id: 's1' } });
  screen.getByText('Not started');
  screen.getByText('Skipped');
  for (const id of ['s2-e', 's2-f']) fireEvent.click(screen.getByTestId(`practice-${id}`));
  expect(playEncouragement).toHaveBeenCalledOnce();
  expect(openExercise).not.toHaveBeenCalled();
  const currentExercise = screen.getByTestId('practice-s1-c');
  expect(currentExercise.querySelector(`img[src="${thumbnail.url}"]`)).not.toBeNull();
  fireEvent.click(currentExercise);
  expect(openExercise.mock.lastCall?.slice(0, 2)).toMatchObject([{ id: 'c' }, 's1']);
});

test('completes an unlocked stage if each of its exercises has a star or was skipped', () => {
  const stages = ['ab', 'cd', 'ef'].map((ids, index) => createStage(index, [...ids]));
  const completedStage = {
    items: { a: createItem({ stars: 1 }), b: createItem({ skipped: true }) },
  };
  const skippedStage = {
    items: { e: createItem({ skipped: true }), f: createItem({ skipped: true }) },
  };
  const getCompletedIds = (
    records: Record<string, Parameters<typeof UserStageProgress.create>[0]>,
  ) => {
    const { stages: userStages } = SpeechUser.create({ stages: records });
    return Object.entries(markCompletedStages(stages, userStages)).flatMap(([id, { completed }]) =>
      completed ? id : [],
    );
  };
  expect(getCompletedIds({ s0: completedStage, s2: skippedStage })).toEqual(['s0']);
  expect(getCompletedIds({ s0: completedStage, s1: { skipped: true }, s2: skippedStage })).toEqual([
    's0',
    's2',
  ]);
  expect(getCompletedIds({ s0: { items: { a: createItem({ stars: 1 }) } } })).toEqual([]);
});

test('keeps a started stage unlocked when an exercise is added to the stage before it', () => {
  const openExercise = vi.spyOn(practice, 'openExercise').mockImplementation(() => {});
  const stages = {
    s0: UserStageProgress.create({ items: { a: createItem({ stars: 1 }) } }),
    s1: UserStageProgress.create({
      items: { c: createItem({ stars: 1 }), d: createItem({ stars: 1 }) },
    }),
  };
  const user = SpeechUser.create({ userId: 'ada', stageTrack: 'T', stages });
  store.dispatch({ type: 'SpeechUserSet', user });
  render(
    <Provider store={store}>
      <SpeechLearningPath visibleFrom={0} visibileTo={3} setFrames={() => {}} />
    </Provider>,
  );
  screen.getByText('2 of 2 Completed');
  // This stage has all its stars, so the next one is unlocked.
  fireEvent.click(screen.getByTestId('practice-s2-e'));
  expect(openExercise.mock.lastCall?.slice(0, 2)).toMatchObject([{ id: 'e' }, 's2']);
});

test('shows the first available exercise of the current stage on the card that opens the path', () => {
  const playEncouragement = vi.spyOn(
    SpeechSoundController,
    'playMorePracticeYouToComeHereKeepItUp',
  );
  const openPath = vi.fn();
  const { tracks = [] } = store.getState().speech;
  const availableExercises = exercises.filter(({ id }) => id !== 'c');
  store.dispatch({ type: 'SpeechListSet', categories: [], exercises: availableExercises, tracks });
  render(
    <Provider store={store}>
      <LearningPathSummaryCard onPress={openPath} />
    </Provider>,
  );
  fireEvent.click(screen.getByTestId('practice-s1-d'));
  expect(openPath).toHaveBeenCalledOnce();
  expect(playEncouragement).not.toHaveBeenCalled();
});

test.each([
  [1, 'What a great job'],
  [0.6, 'Almost done'],
  [0.5, 'You got this'],
  [0.01, 'Ready to keep going'],
  [0, 'Right place to start'],
])('shows, at %d times the daily goal, the encouragement "%s"', (ratio, text) =>
  expect(progressText(ratio)).toContain(text),
);
