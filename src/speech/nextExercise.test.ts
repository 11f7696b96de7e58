import { expect, test } from 'vitest';
import { Exercise, SpeechUser, Stage } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getNextCategoryExercise, getNextStageExercise } from './nextExercise.ts';

const inCategory = (indices: number[]) =>
  indices.map((index) => Exercise.create({ id: `e${index}`, categoryId: 'c', index }));

test.each([
  [[3, 1, 2], 1, 'e2'],
  [[1, 2, 3], 3, 'e1'],
  [[0, 1], 1, 'e0'],
  [[1], 1, 'e1'],
  [[4, 5], 5, undefined],
])('in a category of %o, %i is followed by %s', (indices, index, expected) => {
  const exercises = [
    Exercise.create({ id: 'other', categoryId: 'd', index: index + 1 }),
    ...inCategory(indices),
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
    // Not all are known on every phone.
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
const all = (...ids: string[]): Items => Object.fromEntries(ids.map((id) => [id, star]));

test.each<[string, string, string, Items, Items | undefined, string]>([
  ['the least advanced one after it', 'first', 'b', { c: { currentProgress: 2 } }, {}, 'd'],
  ['at a tie the earlier one', 'first', 'b', {}, {}, 'c'],
  ['an open one before it', 'first', 'b', all('b', 'c', 'd'), {}, 'a'],
  [
    'what was skipped when nothing else is left',
    'first',
    'a',
    { ...all('a', 'b', 'c'), d: { skipped: true } },
    {},
    'd',
  ],
  [
    'another one than the last, which was skipped',
    'first',
    'd',
    { ...all('a', 'b', 'c'), d: { skipped: true } },
    {},
    'a',
  ],
  ['the next stage', 'first', 'd', { ...all('a', 'b', 'c', 'd'), unknown: {} }, {}, 'e'],
  ['an open one of an earlier stage', 'second', 'f', all('a', 'c', 'd'), all('e', 'f'), 'b'],
  ['practice anew when all is done', 'first', 'b', all('a', 'b', 'c', 'd'), all('e', 'f'), 'c'],
])('along the path comes %s', (_, stageId, id, first, second, expected) => {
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
  ['comes again', {}, 'a'],
  ['comes again until it has its star', { a: { currentProgress: 3 } }, 'a'],
  ['gives way to the next stage', all('a'), 'e'],
])('the only exercise left of a stage %s', (_, items, expected) => {
  const left = exercises.filter(({ id }) => !['b', 'c', 'd'].includes(id));
  const user = SpeechUser.create({ stages: { first: { items } } });
  expect(getNextStageExercise({ id: 'a' }, 'first', stages, left, user).exercise?.id).toBe(
    expected,
  );
});
