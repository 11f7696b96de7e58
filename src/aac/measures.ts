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

/** About as wide as a letter is at size 1. */
const LETTER = 0.58;

/** Smaller where the longest word would not fit into a line. */
export function fitFontSize(text: string, size: number, width: number): number {
  const longest = Math.max(1, ...text.split(/\s+/).map((word) => word.length));
  return Math.max(7, Math.min(size, width / (longest * LETTER)));
}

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
