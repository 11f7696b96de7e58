import { expect, test } from 'vitest';
import { fitFontSize, fitLowFontSize, LINE_HEIGHT } from './measures.ts';

test.each([
  ['go', 90, 1, 16],
  ['homework', 70, 1, 12.5],
  ['what are you doing?', 90, 2, 16],
  ['what are you doing?', 90, 1, 8.5],
  ['kahverengi', 20, 1, 7],
])('fits "%s" into %i points and %i lines with font size %s', (text, width, lines, fontSize) => {
  expect(Math.abs(fitFontSize(text, 16, width, lines) - fontSize)).toBeLessThanOrEqual(0.5);
});

test('keeps a label of one or two lines inside a low card', () => {
  const fontSize = fitLowFontSize('small talk', 15, 55, 28);
  expect(2 * LINE_HEIGHT * fontSize).toBeLessThan(28.1);
  expect(fontSize).toBeGreaterThan(fitFontSize('small talk', 15, 55, 1));
  expect(LINE_HEIGHT * fitLowFontSize('food', 15, 55, 12)).toBeLessThan(12.1);
});
