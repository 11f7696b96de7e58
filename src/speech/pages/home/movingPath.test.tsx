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
const starts = blocksOf(stages, exercises, 2).map(({ start }) => start);

function load(left: Stage[]) {
  const tracks = [TrackStages.create({ name: 'T', stages: left })];
  // Marked anew, as after each exercise.
  const marked = exercises.map((exercise) => ({ ...exercise }));
  act(
    () => void store.dispatch({ type: 'SpeechListSet', categories: [], exercises: marked, tracks }),
  );
}

function show(userId: string, passed: number, annotations = {}) {
  const done = stages.slice(0, passed).map(({ id }) => [id, { skipped: true }]);
  const records = Object.fromEntries(
    done.map(([id, record]) => [id, UserStageProgress.create(record as object)]),
  );
  const user = SpeechUser.create({ userId, annotations, stages: records });
  act(() => void store.dispatch({ type: 'SpeechUserSet', user }));
}

function open() {
  const onPlace = vi.fn();
  const path = createRef<PathHandle>();
  render(
    <Provider store={store}>
      <MovingPath ref={path} onPlace={onPlace} />
    </Provider>,
  );
  return { path, placed: () => onPlace.mock.calls.flat() };
}

test('the path stands at the child’s stage, also when its test is answered late or another child practises', () => {
  load(stages);
  show('ada', 0);
  const { placed } = open();
  show('ada', 3, { [SPEECH_ANNOTATION_SKIPPED_LEVELS]: '3' });
  show('ben', 1);
  // Practice alone does not move the path under a finger.
  show('ben', 2);
  load(stages);
  expect(placed()).toEqual([starts[0], starts[3], starts[1]]);
});

test('the path follows when stages before the child’s are retired, until the child has moved it', () => {
  load(stages);
  show('ada', 3);
  const { path, placed } = open();
  load(stages.slice(1));
  expect(placed()).toEqual([starts[3], starts[2]]);
  act(() => path.current?.move(0, 0));
  load(stages.slice(2));
  expect(placed()).toHaveLength(2);
});
