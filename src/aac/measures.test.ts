import { expect, test } from 'vitest';
import { fitFontSize, fitLowFontSize, LINE } from './measures.ts';

test.each([
  ['go', 90, 1, 16],
  // As wide as 5.6 letters of its size, which leaves room for 12.5
  ['homework', 70, 1, 12.5],
  ['what are you doing?', 90, 2, 16],
  ['what are you doing?', 90, 1, 8.5],
  ['kahverengi', 20, 1, 7],
])('%s on %i points and %i lines', (text, width, lines, size) => {
  expect(Math.abs(fitFontSize(text, 16, width, lines) - size)).toBeLessThanOrEqual(0.5);
});

test('one or two lines on a low card stay inside it', () => {
  const size = fitLowFontSize('small talk', 15, 55, 28);
  expect(2 * LINE * size).toBeLessThan(28.1);
  expect(size).toBeGreaterThan(fitFontSize('small talk', 15, 55, 1));
  expect(LINE * fitLowFontSize('food', 15, 55, 12)).toBeLessThan(12.1);
});
