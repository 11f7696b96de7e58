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
import { MovingPath } from './MovingPath.tsx';

test('the path stands at the child’s stage, also when its test is answered late or another child practises', () => {
  const exercises = [Exercise.create({ id: 'a' })];
  const stages = [0, 1, 2, 3].map((index) =>
    Stage.create({ id: `s${index}`, index, exercises: [{ exerciseId: 'a' }] }),
  );
  const starts = blocksOf(stages, exercises, false).map(({ start }) => start);
  const show = (userId: string, passed: number, annotations = {}) => {
    const done = stages.slice(0, passed).map(({ id }) => [id, { skipped: true }]);
    const records = Object.fromEntries(
      done.map(([id, record]) => [id, UserStageProgress.create(record as object)]),
    );
    const user = SpeechUser.create({ userId, annotations, stages: records });
    act(() => void store.dispatch({ type: 'SpeechUserSet', user }));
  };
  store.dispatch({
    type: 'SpeechListSet',
    categories: [],
    exercises,
    tracks: [TrackStages.create({ name: 'T', stages })],
  });
  show('ada', 0);
  const onPlace = vi.fn();
  render(
    <Provider store={store}>
      <MovingPath ref={createRef()} onPlace={onPlace} />
    </Provider>,
  );
  show('ada', 3, { [SPEECH_ANNOTATION_SKIPPED_LEVELS]: '3' });
  show('ben', 1);
  // Practice alone does not move the path under a finger.
  show('ben', 2);
  expect(onPlace.mock.calls).toEqual([[starts[0]], [starts[3]], [starts[1]]]);
});
