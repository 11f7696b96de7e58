import { line, path } from '../../assets-src/pictures/draw.mjs';

/**
 * Strokes of letters and digits in writing order, about 60 wide and 80 high, around the point 0, 0.
 */
export const glyphs: Record<string, string[]> = {
  A: ['M0 -40L-28 40', 'M0 -40L28 40', 'M-17 12H17'],
  B: ['M-22 -40V40', 'M-22 -40H2C28 -40 28 -2 2 -2H-22', 'M-22 -2H6C34 -2 34 40 6 40H-22'],
  C: ['M26 -26C10 -50 -30 -42 -30 0S10 50 26 26'],
  D: ['M-24 -40V40', 'M-24 -40H-6C40 -40 40 40 -6 40H-24'],
  E: ['M-20 -40V40', 'M-20 -40H22', 'M-20 0H16', 'M-20 40H22'],
  F: ['M-20 -40V40', 'M-20 -40H22', 'M-20 0H14'],
  G: ['M26 -26C10 -50 -30 -42 -30 0S26 50 28 4H6'],
  H: ['M-24 -40V40', 'M24 -40V40', 'M-24 0H24'],
  I: ['M0 -40V40'],
  İ: ['M0 -18V40', 'M0 -40V-37'],
  J: ['M14 -40V18C14 46 -20 46 -22 20'],
  K: ['M-22 -40V40', 'M22 -40L-22 4', 'M-8 -8L24 40'],
  L: ['M-18 -40V40H22'],
  M: ['M-30 40V-40L0 10L30 -40V40'],
  N: ['M-24 40V-40L24 40V-40'],
  O: ['M0 -41C-42 -41 -42 41 0 41S42 -41 0 -41'],
  P: ['M-20 -40V40', 'M-20 -40H4C32 -40 32 4 4 4H-20'],
  Q: ['M0 -41C-42 -41 -42 41 0 41S42 -41 0 -41', 'M8 20L30 44'],
  R: ['M-22 -40V40', 'M-22 -40H2C30 -40 30 0 2 0H-22', 'M0 0L24 40'],
  S: ['M24 -28C10 -48 -26 -42 -24 -18S28 -2 26 20S-10 48 -26 26'],
  T: ['M-28 -40H28', 'M0 -40V40'],
  U: ['M-24 -40V12C-24 50 24 50 24 12V-40'],
  V: ['M-26 -40L0 40L26 -40'],
  W: ['M-32 -40L-16 40L0 -20L16 40L32 -40'],
  X: ['M-24 -40L24 40', 'M24 -40L-24 40'],
  Y: ['M-26 -40L0 2', 'M26 -40L0 2V40'],
  Z: ['M-24 -40H24L-24 40H24'],
  0: ['M0 -41C-36 -41 -36 41 0 41S36 -41 0 -41'],
  1: ['M-14 -24L4 -40V40'],
  2: ['M-22 -22C-20 -50 24 -46 20 -16C18 0 -14 18 -24 40H24'],
  3: ['M-20 -32C-4 -50 24 -38 18 -16C16 -6 4 -2 -4 -2C10 -2 26 6 22 24C16 46 -14 44 -24 28'],
  4: ['M8 -40L-26 18H26', 'M10 -8V40'],
  5: ['M20 -40H-14L-18 -6C0 -18 26 -6 24 16C20 46 -14 44 -24 28'],
  6: ['M16 -40C-12 -26 -28 4 -22 24C-14 50 24 42 24 16C22 -10 -16 -8 -22 16'],
  7: ['M-24 -40H24L-6 40'],
  8: ['M0 -2C-28 -8 -24 -41 0 -41S28 -8 0 -2C-34 4 -30 41 0 41S34 4 0 -2'],
  9: ['M22 -16C18 10 -24 8 -22 -18C-20 -46 24 -48 23 -14C22 10 14 28 -4 40'],
};

export function drawText(text: string, color: string, width = 17) {
  const step = text.length > 1 ? 46 : 0;
  const scale = text.length > 1 ? 0.72 : 1;
  return [...text]
    .map((character, i) => {
      const x = (i - (text.length - 1) / 2) * step;
      return `<g transform="translate(${x} 0) scale(${scale})">${glyphs[character].map((stroke) => line(stroke, color, width)).join('')}</g>`;
    })
    .join('');
}

export const checkMark = (color = '#49c98b') =>
  path('M-56 0A56 56 0 1 1 56 0A56 56 0 1 1 -56 0Z', '#ffffff') +
  path('M-49 0A49 49 0 1 1 49 0A49 49 0 1 1 -49 0Z', color) +
  line('M-22 2L-6 18L24 -16', '#ffffff', 12);

/** Returns the first letter of a word as a key of `glyphs`; `undefined` if `glyphs` lacks it. */
export function letterOf(word: string, language: string): string | undefined {
  // In Turkish, "i" becomes İ and "ı" becomes I.
  const firstLetter = word[0].toLocaleUpperCase(language);
  if (glyphs[firstLetter]) return firstLetter;
  const plain = firstLetter.normalize('NFD')[0];
  // É counts as E, but Ö, Ü, Ş, Ç and Ğ are letters of their own, which `glyphs` lacks.
  return glyphs[plain] && !/[ÖÜŞÇĞ]/.test(firstLetter) ? plain : undefined;
}
