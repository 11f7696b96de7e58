/** A phone may make a text so many times larger. At an iPhone's largest sizes dialogs would lose their buttons. */
export const LARGEST_TEXT = 2;

/** Of a letter's height, in the app's bold fonts. */
const LETTER_WIDTH = 0.6;
/** Over a whole text, narrow letters make up for wide ones. */
const MEAN_LETTER_WIDTH = 0.55;
const SPACE_WIDTH = 0.25;

/** The font size at which a text's longest word stays whole in a line; at the most `size`. */
export function wordSize(text: string, width: number, size: number): number {
  const longest = Math.max(1, ...text.split(/[\s-]+/).map((word) => word.length));
  return width > 0 ? Math.min(size, width / (longest * LETTER_WIDTH)) : size;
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
