import { expect, test } from 'vitest';
import { isFamilyUnderButton, placeFilm } from './filmPlace.ts';

test.each([
  ['a phone in portrait', 390, 800, 330],
  ['a tablet in portrait', 768, 1024, 440],
  ['a tablet in landscape', 1024, 768, 175],
  ['a wide tablet in landscape', 1280, 800, 205],
  ['a tablet in landscape with few buttons', 1024, 768, 380],
])('keeps the family in the background film visible on %s', (_device, width, height, textTop) => {
  const { size, left, top } = placeFilm({ width, height }, textTop);
  const heads = top + 0.36 * size;
  const feet = top + 0.59 * size;
  const isLeftOfText = left + 0.65 * size < 0.75 * width - 200;
  expect(heads).toBeGreaterThan(0);
  expect(feet).toBeLessThan(isLeftOfText ? height : textTop);
  expect(left).toBeLessThanOrEqual(0);
  expect(left + size).toBeGreaterThanOrEqual(width);
});

test.each([
  ['covers faces on a small phone with a two-line title', 320, 520, 110, true],
  ['is above all faces on a small phone with a one-line title', 320, 520, 170, false],
  ['is above all faces on a larger phone', 390, 800, 330, false],
  ['is beside all faces on a tablet in landscape', 1140, 820, 380, false],
])('background film: the "Sign in" button %s', (_device, width, height, textTop, isCovered) => {
  expect(isFamilyUnderButton({ width: 166, height: 80 }, { width, height }, textTop)).toBe(
    isCovered,
  );
});
