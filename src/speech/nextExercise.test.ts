import { expect, test } from 'vitest';
import { Exercise, SpeechUser, Stage } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getNextCategoryExercise, getNextStageExercise } from './nextExercise.ts';

const createExercises = (indices: number[]) =>
  indices.map((index) => Exercise.create({ id: `e${index}`, categoryId: 'c', index }));

test.each([
  [[3, 1, 2], 1, 'e2'],
  [[1, 2, 3], 3, 'e1'],
  [[0, 1], 1, 'e0'],
  [[1], 1, 'e1'],
  [[4, 5], 5, undefined],
])('if exercises have the indices %o, the one after index %i is %s', (indices, index, expected) => {
  const exercises = [
    Exercise.create({ id: 'other', categoryId: 'd', index: index + 1 }),
    ...createExercises(indices),
  ];
  expect(getNextCategoryExercise({ categoryId: 'c', index }, exercises)?.id).toBe(expected);
});

const stages = [
  Stage.create({
    id: 'second',
    index: 1,
    exercises: ['e', 'f'].map((exerciseId, index) => ({ index, exerciseId })),
  }),
  Stage.create({
    id: 'first',
    index: 0,
    // A phone may lack some of a stage's exercises
    exercises: ['a', 'b', 'c', 'd', 'unknown'].map((exerciseId, index) => ({
      index,
      exerciseId,
      requiredCompletion: 4,
    })),
  }),
];
const exercises = ['a', 'b', 'c', 'd', 'e', 'f'].map((id) => Exercise.create({ id }));

type Items = Record<string, { stars?: number; currentProgress?: number; skipped?: boolean }>;
const star = { stars: 1 };
const completedItems = (...ids: string[]): Items => Object.fromEntries(ids.map((id) => [id, star]));

test.each<[string, string, string, Items, Items | undefined, string]>([
  ['the least advanced later exercise', 'first', 'b', { c: { currentProgress: 2 } }, {}, 'd'],
  ['the earlier of two new exercises', 'first', 'b', {}, {}, 'c'],
  [
    'an earlier exercise if only that one has no star',
    'first',
    'b',
    completedItems('b', 'c', 'd'),
    {},
    'a',
  ],
  [
    'a skipped exercise if all others are completed',
    'first',
    'a',
    { ...completedItems('a', 'b', 'c'), d: { skipped: true } },
    {},
    'd',
  ],
  [
    'a completed exercise if only the current one was skipped',
    'first',
    'd',
    { ...completedItems('a', 'b', 'c'), d: { skipped: true } },
    {},
    'a',
  ],
  [
    'the next stage if this one is completed',
    'first',
    'd',
    { ...completedItems('a', 'b', 'c', 'd'), unknown: {} },
    {},
    'e',
  ],
  [
    'the uncompleted exercise of an earlier stage',
    'second',
    'f',
    completedItems('a', 'c', 'd'),
    completedItems('e', 'f'),
    'b',
  ],
  [
    'a completed exercise if all are completed',
    'first',
    'b',
    completedItems('a', 'b', 'c', 'd'),
    completedItems('e', 'f'),
    'c',
  ],
])('continues the learning path with %s', (_, stageId, id, first, second, expected) => {
  const record = (items: Items = {}) => ({
    items,
    completed:
      Object.values(items).filter(({ stars }) => stars).length === Object.keys(items).length,
  });
  const user = SpeechUser.create({ stages: { first: record(first), second: record(second) } });
  const next = getNextStageExercise({ id }, stageId, stages, exercises, user);
  expect(next.exercise?.id).toBe(expected);
  expect(stages.find((stage) => stage.id === next.stageId)?.exercises).toContainEqual(
    expect.objectContaining({ exerciseId: expected }),
  );
});

test.each<[string, Items, string]>([
  ['itself if it is new', {}, 'a'],
  ['itself until it has a star', { a: { currentProgress: 3 } }, 'a'],
  ['the next stage when it has a star', completedItems('a'), 'e'],
])("a stage's only available exercise is followed by %s", (_, items, expected) => {
  const availableExercises = exercises.filter(({ id }) => !['b', 'c', 'd'].includes(id));
  const user = SpeechUser.create({ stages: { first: { items } } });
  expect(
    getNextStageExercise({ id: 'a' }, 'first', stages, availableExercises, user).exercise?.id,
  ).toBe(expected);
});
