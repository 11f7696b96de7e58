import { expect, test } from 'vitest';
import { Exercise, Stage } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getSkippedStages, getSkipping } from './levelSkipping.ts';

test.each([
  [['age.12'], 0, false],
  [['age.24', 'sl.verbal', 'hmw.20'], 3, true],
  [['age.48', 'hmw.20'], 5, true],
  [['age.48', 'sl.verbal'], -1, false],
  [['age.48', 'hmw.5'], 3, true],
  [['age.12', 'hmw.1'], 3, true],
  [['sl.verbal', 'age.72', 'age.36'], 9, true],
  [['age.72', 'delay.dev'], 3, true],
  [['age.72', 'hmw.1', 'sl.nonVerbal'], 0, false],
  [['improve.p'], -1, false],
])(
  'a child with the test tags %s begins at stage %i (-1: unknown); skips silent exercises: %s',
  (tags, level, isSilentSkipped) => {
    expect(getSkipping(tags)).toEqual({ level, isSilentSkipped });
  },
);

test('skips unneeded exercises in early stages, and silent exercises also in later ones', () => {
  const exercises = Object.entries({
    p: ' improve.p ,, ',
    r: 'improve.r',
    kiss: 'silent',
    plain: '',
  }).map(([id, lp]) => Exercise.create({ id, annotations: lp ? { lp } : {} }));
  const stageOf = (index: number, ids: string[]) =>
    Stage.create({ id: `s${index}`, index, exercises: ids.map((exerciseId) => ({ exerciseId })) });
  const stages = [
    ['p', 'kiss'],
    ['p', 'r', 'kiss', 'plain', 'gone'],
    ['plain'],
    ['r', 'kiss'],
    ['r'],
  ];
  const skippedStages = getSkippedStages(
    ['age.24', 'improve.p'],
    { level: 3, isSilentSkipped: true },
    stages.map((ids, index) => stageOf(index, ids)),
    exercises,
  );
  expect(skippedStages).toEqual({
    s0: { skipStage: true, skippedItems: [] },
    s1: { skipStage: false, skippedItems: ['r', 'kiss', 'kiss'] },
    s2: { skipStage: true, skippedItems: [] },
    s3: { skipStage: false, skippedItems: ['kiss'] },
  });
});
