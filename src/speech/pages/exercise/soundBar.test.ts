import { expect, test } from 'vitest';
import { judgeFrame } from './soundBar.ts';

test.each([
  ['8% for a voice', 0, { power: -30, noise: -55 }, { kind: 'loud', next: 0.08, duration: 400 }],
  [
    '3% for a voice with a low prediction',
    0.5,
    { power: -30, noise: -55, prediction: 0.6 },
    { kind: 'loud', next: 0.53, duration: 400 },
  ],
  ['1% for silence', 0.5, { power: -50, noise: -55 }, { kind: 'quiet', next: 0.51, duration: 400 }],
  [
    '36% for the right sound, even if it is quiet',
    0,
    { power: -70, noise: -55, prediction: 0.9 },
    { kind: 'right', next: 0.36, duration: 400 },
  ],
  [
    '36% in a shorter time when the right sound makes it full',
    0.7,
    { power: -70, noise: -55, prediction: 0.9 },
    { kind: 'right', next: 1.06, duration: 283 },
  ],
])('fills the sound bar by %s', (_, barValue, frame, { kind, next, duration }) => {
  const judgement = judgeFrame(barValue, frame, 'normal');
  expect(judgement.kind).toBe(kind);
  expect(judgement.nextValue).toBeCloseTo(next);
  expect(judgement.duration).toBeCloseTo(duration, 0);
});
