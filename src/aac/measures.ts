import { StyleSheet, useWindowDimensions } from 'react-native';
import { IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { BorderWidth } from '#messages/generated/kavuni/aac/v1/aac.ts';

export const navBarHeight = 54;
export const inputBarHeight = IS_IPAD ? 128 : 80;

/** In points. */
export const BorderWidthCoversion: Record<BorderWidth, number> = {
  [BorderWidth.HAIRLINE]: StyleSheet.hairlineWidth,
  [BorderWidth.THIN]: 2,
  [BorderWidth.NORMAL]: 3,
  [BorderWidth.THICK]: 4,
  [BorderWidth.VERY_THICK]: 5,
};

/** Shares of a cell's width. */
export const ButtonSpacingCoversion: Record<string, number> = {
  veryCompact: 0.01,
  compact: 0.03,
  medium: 0.05,
  wide: 0.08,
  veryWide: 0.1,
};

export const spacingOf = (name: string | undefined) =>
  ButtonSpacingCoversion[name ?? ''] ?? ButtonSpacingCoversion.medium;

const between = (low: number, value: number, high: number) => Math.max(low, Math.min(value, high));

export const calculateFontSize = (displayType: string, length: number): number =>
  displayType === 'Label' ? between(8, length / 5.78, 18) : between(8, length / 7.85, 20);

/** Of the cards' font at size 1, a little on the safe side. Other letters are 0.62 wide. */
const WIDTHS = new Map(
  Object.entries({
    " '.,!iıjlIİ": 0.32,
    'Jftr-': 0.41,
    '?cçsşvyz': 0.54,
    ACDGHNOÖUÜV: 0.79,
    mwM: 0.9,
    W: 1.14,
  }).flatMap(([letters, width]) => [...letters].map((letter) => [letter, width])),
);
const SMALLEST = 7;

const widthOf = (text: string) =>
  [...text].reduce((sum, letter) => sum + (WIDTHS.get(letter) ?? 0.62), 0);

/** How many lines a text takes, as it is broken between its words. */
function linesOf(words: readonly number[], width: number): number {
  let lines = 1;
  let used = -widthOf(' ');
  for (const word of words) {
    if (word > width) return Number.POSITIVE_INFINITY;
    used += widthOf(' ') + word;
    if (used <= width) continue;
    lines += 1;
    used = word;
  }
  return lines;
}

/** The size, or a smaller one where the text would not fit into its lines. */
export function fitFontSize(text: string, size: number, width: number, lines: number): number {
  const words = text.split(/\s+/).map(widthOf);
  let fitting = size;
  while (fitting > SMALLEST && linesOf(words, width / fitting) > lines) fitting -= 0.5;
  return Math.max(SMALLEST, fitting);
}

/** Of the labels, in font sizes. */
export const LINE = 1.2;

/** On a low card: one line, or two where these are larger and still fit below each other. */
export const fitLowFontSize = (text: string, size: number, width: number, height: number) =>
  Math.max(
    ...[1, 2].map((lines) =>
      fitFontSize(text, Math.min(size, height / lines / LINE), width, lines),
    ),
  );

const clear = {
  landscape: { marginHorizontal: 40, marginBottom: 16 },
  portrait: { marginBottom: 32 },
};

/** Keeps the grids off the rounded corners and the notch. */
export function useClearance() {
  const isLandscape = useIsLandscape();
  return IS_X ? clear[isLandscape ? 'landscape' : 'portrait'] : undefined;
}

export function useIsLandscape(): boolean {
  const { width, height } = useWindowDimensions();
  return width > height;
}
