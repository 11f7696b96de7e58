import { readdirSync, readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';
import { textOf, type View } from '../view.ts';

/** What letters look like, as far as it changes their size. */
export interface Look {
  fontFamily?: string;
  fontSize?: number;
  fontWeight?: string;
  letterSpacing?: number;
  lineHeight?: number;
  textTransform?: string;
  color?: unknown;
}

/** Letters of one look. */
export interface Run {
  text: string;
  look: Look;
}

/** Without the blanks at its end. */
export interface Line {
  runs: Run[];
  width: number;
  height: number;
}

const FOLDER = 'src/assets/fonts';
const fonts = new Map(
  readdirSync(FOLDER)
    .filter((file) => file.endsWith('.ttf'))
    .map((file) => [file.replace('.ttf', ''), create(readFileSync(`${FOLDER}/${file}`)) as Font]),
);
const widths = new Map<string, number>();

/** The phones' own fonts are about as wide as the app's. */
export function fontOf({ fontFamily = '', fontWeight = '' }: Look): string {
  const known = fonts.has(fontFamily) ? fontFamily : 'Nunito-Regular';
  const isBold = fontWeight === 'bold' || Number(fontWeight) >= 600;
  return isBold && known === 'Nunito-Regular' ? 'Nunito-Bold' : known;
}

const metricsOf = (look: Look) => fonts.get(fontOf(look)) as Font;
export const sizeOf = ({ fontSize = 14 }: Look) => fontSize;

function widthOf({ text, look }: Run): number {
  const key = `${fontOf(look)} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    const font = metricsOf(look);
    width = font.layout(text).advanceWidth / font.unitsPerEm;
    widths.set(key, width);
  }
  return width * sizeOf(look) + text.length * (look.letterSpacing ?? 0);
}

function heightOf({ look }: Run): number {
  const { ascent, descent, lineGap, unitsPerEm } = metricsOf(look);
  return look.lineHeight ?? ((ascent - descent + lineGap) / unitsPerEm) * sizeOf(look);
}

/** The letters in a text, each with the look of the innermost part that gives one. */
export function runsOf(view: View, around: Look = {}): Run[] {
  const given = Object.entries(view.props).filter(([, value]) => value != null);
  const look: Look = { ...around, ...Object.fromEntries(given) };
  return view.children.flatMap((child): Run[] => {
    if (child.name === 'RCTVirtualText') return runsOf(child, look);
    const text = textOf(child);
    return [{ text: look.textTransform === 'uppercase' ? text.toUpperCase() : text, look }];
  });
}

const isBlank = ({ text }: Run) => /^[^\S\u00a0]+$/.test(text);

/** What stays together on a line: a word with its hyphen, or the blanks between two. */
function wordsOf(runs: Run[]): Run[][] {
  const words: Run[][] = [];
  for (const run of runs)
    for (const text of run.text.match(/\n|[^\S\n\u00a0]+|[^\s-]*-+|(?:[^\s-]|\u00a0)+/g) ?? []) {
      const part = { ...run, text };
      const before = words.at(-1)?.at(-1);
      const isSame = before && !isBlank(before) && !isBlank(part) && !before.text.endsWith('-');
      if (isSame) words.at(-1)?.push(part);
      else words.push([part]);
    }
  return words;
}

const sum = (sizes: number[]) => sizes.reduce((all, size) => all + size, 0);

/** Breaks a text as phones do: at blanks and hyphens, and a word that is too long for a line anywhere. */
export function linesOf(runs: Run[], room = Number.POSITIVE_INFINITY): Line[] {
  const lines: Run[][] = [[]];
  let used = 0;
  const isFull = (width: number) => used > 0 && used + width > room + 0.01;
  function begin(): void {
    lines.push([]);
    used = 0;
  }
  function add(word: Run[], width = sum(word.map(widthOf))): void {
    if (isFull(width) && !isBlank(word[0])) begin();
    lines.at(-1)?.push(...word);
    used += width;
  }
  for (const word of wordsOf(runs)) {
    const width = sum(word.map(widthOf));
    if (word[0].text === '\n') begin();
    else if (width <= room || isBlank(word[0])) add(word, width);
    else {
      if (used) begin();
      for (const run of word) for (const text of run.text) add([{ ...run, text }]);
    }
  }
  return lines.map((line) => {
    const seen = line.slice(0, line.findLastIndex((run) => !isBlank(run)) + 1);
    const tall = line.length ? line : runs.slice(-1);
    return {
      runs: seen,
      width: sum(seen.map(widthOf)),
      height: Math.max(0, ...tall.map(heightOf)),
    };
  });
}
