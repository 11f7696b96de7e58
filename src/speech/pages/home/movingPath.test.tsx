import { act, render } from '@testing-library/react';
import { createRef } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import {
  Exercise,
  SpeechUser,
  Stage,
  TrackStages,
  UserStageProgress,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SPEECH_ANNOTATION_SKIPPED_LEVELS } from '../../learningPath.ts';
import { blocksOf } from '../path/layout.ts';
import { MovingPath, type PathHandle } from './MovingPath.tsx';

const exercises = [Exercise.create({ id: 'a' })];
const stages = [0, 1, 2, 3].map((index) =>
  Stage.create({ id: `s${index}`, index, exercises: [{ exerciseId: 'a' }] }),
);
const stageOffsets = blocksOf(stages, exercises, 2).map(({ start }) => start);

function loadStages(remainingStages: Stage[]) {
  const tracks = [TrackStages.create({ name: 'T', stages: remainingStages })];
  // After each exercise, the store has new objects with the same content.
  const newExercises = exercises.map((exercise) => ({ ...exercise }));
  act(
    () =>
      void store.dispatch({
        type: 'SpeechListSet',
        categories: [],
        exercises: newExercises,
        tracks,
      }),
  );
}

function selectChild(userId: string, passedCount: number, annotations = {}) {
  const passedStages = stages.slice(0, passedCount).map(({ id }) => [id, { skipped: true }]);
  const records = Object.fromEntries(
    passedStages.map(([id, record]) => [id, UserStageProgress.create(record as object)]),
  );
  const user = SpeechUser.create({ userId, annotations, stages: records });
  act(() => void store.dispatch({ type: 'SpeechUserSet', user }));
}

function renderPath() {
  const onCurrentStage = vi.fn();
  const path = createRef<PathHandle>();
  render(
    <Provider store={store}>
      <MovingPath ref={path} onCurrentStage={onCurrentStage} />
    </Provider>,
  );
  return { path, getOffsets: () => onCurrentStage.mock.calls.flat() };
}

test('scrolls to the current stage on opening, after the developmental test, and for another child', () => {
  loadStages(stages);
  selectChild('ada', 0);
  const { getOffsets } = renderPath();
  selectChild('ada', 3, { [SPEECH_ANNOTATION_SKIPPED_LEVELS]: '3' });
  selectChild('ben', 1);
  // Progress alone must not scroll the path.
  selectChild('ben', 2);
  loadStages(stages);
  expect(getOffsets()).toEqual([stageOffsets[0], stageOffsets[3], stageOffsets[1]]);
});

test('keeps the current stage in view when earlier stages are removed, unless the user has scrolled', () => {
  loadStages(stages);
  selectChild('ada', 3);
  const { path, getOffsets } = renderPath();
  loadStages(stages.slice(1));
  expect(getOffsets()).toEqual([stageOffsets[3], stageOffsets[2]]);
  act(() => path.current?.onScroll(0, 0));
  loadStages(stages.slice(2));
  expect(getOffsets()).toHaveLength(2);
});
