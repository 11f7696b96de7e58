/** A phone may make a text so many times larger. At an iPhone's largest sizes dialogs would lose their buttons. */
export const LARGEST_TEXT = 2;

/** How wide letters are at most, of their height, in the app's bold fonts. */
const LETTER_WIDTHS: readonly (readonly [letters: RegExp, width: number])[] = [
  [/[ijlıíîïIİ.,:!']/, 0.33],
  [/[frt]/, 0.42],
  [/[csz]/, 0.5],
  [/[mwM]/, 0.9],
  [/W/, 1.12],
];
const SMALL_LETTER_WIDTH = 0.6;
const CAPITAL_WIDTH = 0.75;
/** Over a whole text, narrow letters make up for wide ones. */
const MEAN_LETTER_WIDTH = 0.55;
const SPACE_WIDTH = 0.25;

const widthOf = (letter: string): number =>
  LETTER_WIDTHS.find(([letters]) => letters.test(letter))?.[1] ??
  (letter === letter.toLowerCase() ? SMALL_LETTER_WIDTH : CAPITAL_WIDTH);

/** The font size at which a text's longest word stays whole in a line; at the most `size`. */
export function wordSize(text: string, width: number, size: number): number {
  const widths = text
    .split(/[\s-]+/)
    .map((word) => [...word].reduce((sum, letter) => sum + widthOf(letter), 0));
  return width > 0 ? Math.min(size, width / Math.max(...widths)) : size;
}

/** The font size at which a text in the regular font fits into one line; at the most `size`. */
export function lineSize(text: string, width: number, size: number): number {
  const letters = text.replaceAll(' ', '').length;
  const ems = letters * MEAN_LETTER_WIDTH + (text.length - letters) * SPACE_WIDTH;
  return width > 0 ? Math.min(size, width / ems) : size;
}

/** About how many lines a text takes. */
export function linesOf(text: string, width: number, size: number): number {
  const room = width / (size * MEAN_LETTER_WIDTH);
  let lines = 1;
  let used = -1;
  for (const { length } of text.split(/\s+/)) {
    const isNext = used > 0 && used + 1 + length > room;
    if (isNext) lines++;
    used = isNext ? length : used + 1 + length;
  }
  return lines;
}
