import { expect, test } from 'vitest';
import { judge } from './soundBar.ts';

test.each([
  ['a voice', 0, { power: -30, noise: -55 }, { kind: 'loud', next: 0.08, duration: 400 }],
  [
    'a voice that resembles the sound a little',
    0.5,
    { power: -30, noise: -55, prediction: 0.6 },
    { kind: 'loud', next: 0.53, duration: 400 },
  ],
  ['silence', 0.5, { power: -50, noise: -55 }, { kind: 'quiet', next: 0.51, duration: 400 }],
  [
    'the right sound, however soft',
    0,
    { power: -70, noise: -55, prediction: 0.9 },
    { kind: 'right', next: 0.36, duration: 400 },
  ],
  [
    'the right sound near the end, which it reaches at the same speed',
    0.7,
    { power: -70, noise: -55, prediction: 0.9 },
    { kind: 'right', next: 1.06, duration: 283 },
  ],
])('%s leads the bar on', (_, bar, frame, { kind, next, duration }) => {
  const attempt = judge(bar, frame, 'normal');
  expect(attempt.kind).toBe(kind);
  expect(attempt.next).toBeCloseTo(next);
  expect(attempt.duration).toBeCloseTo(duration, 0);
});
