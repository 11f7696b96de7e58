/**
 * Limits how much the phone's text size setting enlarges texts. With the largest sizes of iOS,
 * dialogs would have no space for their buttons.
 */
export const MAX_FONT_SCALE = 2;

/** Widths of letters in the app's bold fonts, as a part of the font size. All are upper limits. */
const LETTER_WIDTHS: readonly (readonly [letters: RegExp, width: number])[] = [
  [/[ijlıíîïIİ.,:!']/, 0.33],
  [/[frt]/, 0.42],
  [/[csz]/, 0.5],
  [/[mwM]/, 0.9],
  [/W/, 1.12],
];
const SMALL_LETTER_WIDTH = 0.6;
const CAPITAL_WIDTH = 0.75;
/** Used for whole texts, in which narrow and wide letters balance each other. */
const MEAN_LETTER_WIDTH = 0.55;
const SPACE_WIDTH = 0.25;

const widthOf = (letter: string): number =>
  LETTER_WIDTHS.find(([letters]) => letters.test(letter))?.[1] ??
  (letter === letter.toLowerCase() ? SMALL_LETTER_WIDTH : CAPITAL_WIDTH);

/** Returns the largest font size up to `size` at which the longest word fits into a line. */
export function fitWords(text: string, width: number, size: number): number {
  const widths = text
    .split(/[\s-]+/)
    .map((word) => [...word].reduce((sum, letter) => sum + widthOf(letter), 0));
  return width > 0 ? Math.min(size, width / Math.max(...widths)) : size;
}

/** Returns the font size, at most `size`, at which a text in the regular font fits into one line. */
export function fitLine(text: string, width: number, size: number): number {
  const letterCount = text.replaceAll(' ', '').length;
  const ems = letterCount * MEAN_LETTER_WIDTH + (text.length - letterCount) * SPACE_WIDTH;
  return width > 0 ? Math.min(size, width / ems) : size;
}

export function estimateLines(text: string, width: number, size: number): number {
  const lettersPerLine = width / (size * MEAN_LETTER_WIDTH);
  let lines = 1;
  let usedLetters = -1;
  for (const { length } of text.split(/\s+/)) {
    const isNewLine = usedLetters > 0 && usedLetters + 1 + length > lettersPerLine;
    if (isNewLine) lines++;
    usedLetters = isNewLine ? length : usedLetters + 1 + length;
  }
  return lines;
}
