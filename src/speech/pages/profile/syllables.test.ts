import { expect, test } from 'vitest';
import { Exercise } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { syllableRows } from './syllables.ts';

test('lists priority sounds first, and counts the completed exercises of each sound', () => {
  const early = { b: ['1'], k: ['2', '1', 'gone'], m: ['3'], g: ['1', '2'] };
  const exercises = ['1', '2', '3'].map((id) => ({
    ...Exercise.create({ id }),
    isCompleted: id === '1',
  }));
  const rows = syllableRows('early', { early, medium: {}, late: {} }, exercises);
  expect(rows.map(({ syllable, completed, total }) => [syllable, completed, total])).toEqual([
    ['k', 1, 3],
    ['g', 1, 2],
    ['b', 1, 1],
    ['m', 0, 1],
  ]);
  expect(syllableRows('late', { early, medium: {}, late: {} }, exercises)).toEqual([]);
});
