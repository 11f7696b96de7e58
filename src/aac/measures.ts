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

/** Space around a card as a fraction of its cell's width. Phones use half of it. */
export const ButtonSpacingCoversion: Record<string, number> = {
  veryCompact: 0.01,
  compact: 0.03,
  medium: 0.05,
  wide: 0.08,
  veryWide: 0.1,
};

export const spacingOf = (name: string | undefined) =>
  ButtonSpacingCoversion[name ?? ''] ?? ButtonSpacingCoversion.medium;

const clamp = (min: number, value: number, max: number) => Math.max(min, Math.min(value, max));

export const calculateFontSize = (displayType: string, height: number): number =>
  displayType === 'Label' ? clamp(8, height / 5.78, 18) : clamp(8, height / 7.85, 20);

/** Approximate letter widths of the cards' font at size 1. Other letters count as 0.62. */
const LETTER_WIDTHS = new Map(
  Object.entries({
    " '.,!iıjlIİ": 0.32,
    'Jftr-': 0.41,
    '?cçsşvyz': 0.54,
    ACDGHNOÖUÜV: 0.79,
    mwM: 0.9,
    W: 1.14,
  }).flatMap(([letters, width]) => [...letters].map((letter) => [letter, width])),
);
const MIN_FONT_SIZE = 7;

const widthOf = (text: string) =>
  [...text].reduce((sum, letter) => sum + (LETTER_WIDTHS.get(letter) ?? 0.62), 0);

/** Returns infinity if a word is wider than a line. */
function countLines(wordWidths: readonly number[], width: number): number {
  let lines = 1;
  let usedWidth = -widthOf(' ');
  for (const word of wordWidths) {
    if (word > width) return Number.POSITIVE_INFINITY;
    usedWidth += widthOf(' ') + word;
    if (usedWidth <= width) continue;
    lines += 1;
    usedWidth = word;
  }
  return lines;
}

/** Reduces `maxFontSize` until the text fits into `maxLines`, but not below `MIN_FONT_SIZE`. */
export function fitFontSize(
  text: string,
  maxFontSize: number,
  width: number,
  maxLines: number,
): number {
  const wordWidths = text.split(/\s+/).map(widthOf);
  let fontSize = maxFontSize;
  while (fontSize > MIN_FONT_SIZE && countLines(wordWidths, width / fontSize) > maxLines)
    fontSize -= 0.5;
  return Math.max(MIN_FONT_SIZE, fontSize);
}

/** As a multiple of the font size. */
export const LINE_HEIGHT = 1.2;

/** For labels of low cards. Uses one line or two, whichever allows larger letters. */
export const fitLowFontSize = (text: string, maxFontSize: number, width: number, height: number) =>
  Math.max(
    ...[1, 2].map((lines) =>
      fitFontSize(text, Math.min(maxFontSize, height / lines / LINE_HEIGHT), width, lines),
    ),
  );

const notchMargins = {
  landscape: { marginHorizontal: 40, marginBottom: 16 },
  portrait: { marginBottom: 32 },
};

/** Keeps a grid clear of the notch and the screen's rounded corners. */
export function useNotchMargins() {
  const isLandscape = useIsLandscape();
  return IS_X ? notchMargins[isLandscape ? 'landscape' : 'portrait'] : undefined;
}

export function useIsLandscape(): boolean {
  const { width, height } = useWindowDimensions();
  return width > height;
}
