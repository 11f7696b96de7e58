import { expect, it } from 'vitest';
import {
  alpha,
  components,
  darken,
  emphasize,
  getContrastRatio,
  getLuminance,
  lighten,
  recomposeColor,
} from './colorMath.ts';
import { colors } from './colors.ts';

it.each([
  ['white', 1],
  ['black', 0],
  [colors.brand.blue, 0.37],
  ['no colour at all', 0],
])('calculates the luminance of %s', (color, luminance) => {
  expect(getLuminance(color)).toBe(luminance);
});

it('calculates the same contrast for two colours in either order', () => {
  expect(getContrastRatio('white', 'black')).toBe(21);
  expect(getContrastRatio('black', 'white')).toBe(21);
  expect(getContrastRatio('#123456', '#123456')).toBe(1);
});

it.each([
  [darken('white', 0.05), 'rgb(242.25, 242.25, 242.25)'],
  [darken('white', 2), 'rgb(0, 0, 0)'],
  [lighten(colors.brand.blue, 0.75), 'rgb(191.25, 234.5, 254.75)'],
  [lighten(colors.brand.blue, -1), 'rgb(0, 173, 254)'],
  [emphasize('white', 1), 'rgb(0, 0, 0)'],
  [emphasize('black', 1), 'rgb(255, 255, 255)'],
  // #bcbcbc has a luminance of 0.503, #bbbbbb of 0.497
  [emphasize('#bcbcbc', 1), 'rgb(0, 0, 0)'],
  [emphasize('#bbbbbb', 1), 'rgb(255, 255, 255)'],
  [alpha(emphasize('white', 1), 0.4), 'rgba(0, 0, 0, 0.4)'],
  [alpha('red', 7), 'rgba(255, 0, 0, 1)'],
  [recomposeColor([10, 11, 12], 'hex'), '#0a0b0c'],
  [recomposeColor([1, 2, 3], 'rgba'), 'rgba(1, 2, 3, 1)'],
  [recomposeColor([255, 255, 255, 255], 'rgba'), 'rgba(255, 255, 255, 1)'],
  [recomposeColor([1, 2, 3], 'hsl'), undefined],
])('converts a colour to %s', (color, expected) => {
  expect(color).toBe(expected);
});

it("returns the same RGBA channels for Android's signed and iOS's unsigned colour numbers", () => {
  expect(components(0xff102030 | 0)).toEqual([16, 32, 48, 255]);
  expect(components(0xff102030)).toEqual([16, 32, 48, 255]);
  expect(components(undefined)).toEqual([0, 0, 0, 1]);
});
