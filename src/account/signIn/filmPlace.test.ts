import { expect, test } from 'vitest';
import { filmPlace, isFamilyUnder } from './filmPlace.ts';

test.each([
  ['an upright phone', 390, 800, 330],
  ['an upright tablet', 768, 1024, 440],
  ['a tablet held sideways', 1024, 768, 175],
  ['a wide tablet held sideways', 1280, 800, 205],
  ['a tablet with few buttons', 1024, 768, 380],
])('%s shows the whole family', (_device, width, height, textTop) => {
  const { side, left, top } = filmPlace({ width, height }, textTop);
  const heads = top + 0.36 * side;
  const feet = top + 0.59 * side;
  const isLeftOfText = left + 0.65 * side < 0.75 * width - 200;
  expect(heads).toBeGreaterThan(0);
  expect(feet).toBeLessThan(isLeftOfText ? height : textTop);
  expect(left).toBeLessThanOrEqual(0);
  expect(left + side).toBeGreaterThanOrEqual(width);
});

test.each([
  ['a small phone with a title of two lines', 320, 520, 110, true],
  ['a small phone with a title of one line', 320, 520, 170, false],
  ['an upright phone', 390, 800, 330, false],
  // As high as the button there, but far from it.
  ['a tablet held sideways', 1140, 820, 380, false],
])(
  'on %s it is known whether "Sign in" lies across the family',
  (_device, width, height, textTop, isUnder) => {
    expect(isFamilyUnder({ width: 166, height: 80 }, { width, height }, textTop)).toBe(isUnder);
  },
);
