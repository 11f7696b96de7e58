/** Of a letter's height, in the app's bold fonts. */
const LETTER_WIDTH = 0.6;

/** The font size at which a text's longest word stays whole in a line; at the most `size`. */
export function wordSize(text: string, width: number, size: number): number {
  const longest = Math.max(1, ...text.split(/[\s-]+/).map((word) => word.length));
  return width > 0 ? Math.min(size, width / (longest * LETTER_WIDTH)) : size;
}
