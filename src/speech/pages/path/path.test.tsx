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
import { lpCurrentStage, stageRecords, visibleArea } from '../../learningPath.ts';
import * as practice from '../../practice.ts';
import { SpeechLearningPath } from './index.tsx';
import { LearningPathSummaryCard } from './LearningPathSummaryCard.tsx';
import { blocksOf, rowsOf } from './layout.ts';
import { getConstants } from './PracticeButton.tsx';
import { getExerciseState } from './StageBlock.tsx';

installTestHost();

const stageOf = (index: number, ids: string[], description = '') =>
  Stage.create({
    id: `s${index}`,
    index,
    description,
    exercises: ids.map((exerciseId, place) => ({ exerciseId, index: place })),
  });
const thumbnail = Media.create({ url: 'https://x/picture.png' });
const exercises = [...'abcdefgh'].map((id) => Exercise.create({ id, title: id, thumbnail }));
const item = (done: Parameters<typeof UserStageProgressItem.create>[0]) =>
  UserStageProgressItem.create(done);

beforeEach(() => {
  vi.restoreAllMocks();
  const stages = ['ab', 'cd', 'ef', 'gh'].map((ids, index) => stageOf(index, [...ids]));
  const user = SpeechUser.create({
    userId: 'ada',
    stageTrack: 'T',
    stages: {
      s0: UserStageProgress.create({ completed: true, items: { a: item({ stars: 1 }) } }),
      s3: UserStageProgress.create({ skipped: true }),
    },
  });
  const other = TrackStages.create({ name: 'other', stages: stages.slice(2) });
  const tracks = [other, TrackStages.create({ name: 'T', stages })];
  store.dispatch({ type: 'SpeechListSet', categories: [], exercises, tracks });
  store.dispatch({ type: 'SpeechUserSet', user });
});

test('a stage is as long as what it shows, and a short row comes first', () => {
  const stages = [stageOf(0, [...'abcde', 'gone'], 'x'.repeat(70)), stageOf(1, ['a'])];
  const [first, second] = blocksOf(stages, exercises, 2);
  expect(first).toMatchObject({ start: 0, end: 927 });
  expect(second).toMatchObject({ start: 927, size: 80 + 73 + 235 });
  expect(blocksOf(stages, exercises)[0]?.size).toBe(80 + 3 * 176);
  expect(rowsOf([...'abcde'], 2)).toEqual([['a'], ['b', 'c'], ['d', 'e']]);
});

test('only stages near the screen are drawn, one more in the direction of a fast move', () => {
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
  ['a stage to come', false, { completed: true }, { stars: 1 }, 'inactive', 0],
  ['a skipped stage', true, { skipped: true }, undefined, 'skipped', 10],
  ['an exercise added to a completed stage', true, { completed: true }, undefined, 'new', 0],
  ['one with a star', true, {}, { stars: 1, currentProgress: 1 }, 'completed', 10],
  ['one half done', true, {}, { currentProgress: 2 }, 'inprogress', 7],
])('%s', (_, isUnlocked, stage, done, state, step) => {
  const progress = done && item(done);
  expect(getExerciseState(isUnlocked, stage, progress)).toBe(state);
  const { circular } = getConstants({ progress, requiredProgress: 3, state: state as 'new' });
  expect(JSON.stringify(circular)).toContain(`circular-progress${step}.`);
});

test('a child goes on where it is; what is still to come only encourages, once', () => {
  const open = vi.spyOn(practice, 'openExercise').mockImplementation(() => {});
  const encourage = vi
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
  expect(encourage).toHaveBeenCalledOnce();
  expect(open).not.toHaveBeenCalled();
  const current = screen.getByTestId('practice-s1-c');
  expect(current.querySelector(`img[src="${thumbnail.url}"]`)).not.toBeNull();
  fireEvent.click(current);
  expect(open.mock.lastCall?.slice(0, 2)).toMatchObject([{ id: 'c' }, 's1']);
});

test('a stage with nothing left to do is passed, once the child has come that far', () => {
  const stages = ['ab', 'cd', 'ef'].map((ids, index) => stageOf(index, [...ids]));
  const done = { items: { a: item({ stars: 1 }), b: item({ skipped: true }) } };
  const skipped = { items: { e: item({ skipped: true }), f: item({ skipped: true }) } };
  const passed = (records: Record<string, Parameters<typeof UserStageProgress.create>[0]>) => {
    const { stages: told } = SpeechUser.create({ stages: records });
    return Object.entries(stageRecords(stages, told)).flatMap(([id, { completed }]) =>
      completed ? id : [],
    );
  };
  expect(passed({ s0: done, s2: skipped })).toEqual(['s0']);
  expect(passed({ s0: done, s1: { skipped: true }, s2: skipped })).toEqual(['s0', 's2']);
  expect(passed({ s0: { items: { a: item({ stars: 1 }) } } })).toEqual([]);
});

test('a stage that was begun stays open when something is added before it', () => {
  const open = vi.spyOn(practice, 'openExercise').mockImplementation(() => {});
  const stages = {
    s0: UserStageProgress.create({ items: { a: item({ stars: 1 }) } }),
    s1: UserStageProgress.create({ items: { c: item({ stars: 1 }), d: item({ stars: 1 }) } }),
  };
  const user = SpeechUser.create({ userId: 'ada', stageTrack: 'T', stages });
  store.dispatch({ type: 'SpeechUserSet', user });
  render(
    <Provider store={store}>
      <SpeechLearningPath visibleFrom={0} visibileTo={3} setFrames={() => {}} />
    </Provider>,
  );
  screen.getByText('2 of 2 Completed');
  // With all its stars it opens the next one.
  fireEvent.click(screen.getByTestId('practice-s2-e'));
  expect(open.mock.lastCall?.slice(0, 2)).toMatchObject([{ id: 'e' }, 's2']);
});

test('the card of the path shows the first exercise that the phone has of the stage, and opens the path', () => {
  const encourage = vi.spyOn(SpeechSoundController, 'playMorePracticeYouToComeHereKeepItUp');
  const openPath = vi.fn();
  const { tracks = [] } = store.getState().speech;
  const known = exercises.filter(({ id }) => id !== 'c');
  store.dispatch({ type: 'SpeechListSet', categories: [], exercises: known, tracks });
  render(
    <Provider store={store}>
      <LearningPathSummaryCard onPress={openPath} />
    </Provider>,
  );
  fireEvent.click(screen.getByTestId('practice-s1-d'));
  expect(openPath).toHaveBeenCalledOnce();
  expect(encourage).not.toHaveBeenCalled();
});

test.each([
  [1, 'What a great job'],
  [0.6, 'Almost done'],
  [0.5, 'You got this'],
  [0.01, 'Ready to keep going'],
  [0, 'Right place to start'],
])('%d of the daily goal: %s', (ratio, text) => expect(progressText(ratio)).toContain(text));
