import { readdirSync, readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';
import { textOf, type View } from '../view.ts';

export interface TextStyle {
  fontFamily?: string;
  fontSize?: number;
  fontWeight?: string;
  letterSpacing?: number;
  lineHeight?: number;
  textTransform?: string;
  color?: unknown;
}

/** Text in a single style. */
export interface Run {
  text: string;
  style: TextStyle;
}

/** A line of text, without the spaces at its end. */
export interface Line {
  runs: Run[];
  width: number;
  height: number;
}

const FONTS_FOLDER = 'src/assets/fonts';
const fonts = new Map(
  readdirSync(FONTS_FOLDER)
    .filter((file) => file.endsWith('.ttf'))
    .map((file) => [
      file.replace('.ttf', ''),
      create(readFileSync(`${FONTS_FOLDER}/${file}`)) as Font,
    ]),
);
const widths = new Map<string, number>();

/** System fonts are measured as Nunito, which is about as wide. */
export function fontOf({ fontFamily = '', fontWeight = '' }: TextStyle): string {
  const family = fonts.has(fontFamily) ? fontFamily : 'Nunito-Regular';
  const isBold = fontWeight === 'bold' || Number(fontWeight) >= 600;
  return isBold && family === 'Nunito-Regular' ? 'Nunito-Bold' : family;
}

const metricsOf = (style: TextStyle) => fonts.get(fontOf(style)) as Font;
export const sizeOf = ({ fontSize = 14 }: TextStyle) => fontSize;

function widthOf({ text, style }: Run): number {
  const key = `${fontOf(style)} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    const font = metricsOf(style);
    width = font.layout(text).advanceWidth / font.unitsPerEm;
    widths.set(key, width);
  }
  return width * sizeOf(style) + text.length * (style.letterSpacing ?? 0);
}

function heightOf({ style }: Run): number {
  const { ascent, descent, lineGap, unitsPerEm } = metricsOf(style);
  return style.lineHeight ?? ((ascent - descent + lineGap) / unitsPerEm) * sizeOf(style);
}

/** Nested texts inherit the style of the outer one. */
export function runsOf(view: View, inheritedStyle: TextStyle = {}): Run[] {
  const ownStyle = Object.entries(view.props).filter(([, value]) => value != null);
  const style: TextStyle = { ...inheritedStyle, ...Object.fromEntries(ownStyle) };
  return view.children.flatMap((child): Run[] => {
    if (child.name === 'RCTVirtualText') return runsOf(child, style);
    const text = textOf(child);
    return [{ text: style.textTransform === 'uppercase' ? text.toUpperCase() : text, style }];
  });
}

const isBlank = ({ text }: Run) => /^[^\S\u00a0]+$/.test(text);

/** Splits a text where lines may break: into words, each with its hyphen, and the spaces between. */
function wordsOf(runs: Run[]): Run[][] {
  const words: Run[][] = [];
  for (const run of runs)
    for (const text of run.text.match(/\n|[^\S\n\u00a0]+|[^\s-]*-+|(?:[^\s-]|\u00a0)+/g) ?? []) {
      const part = { ...run, text };
      const previousRun = words.at(-1)?.at(-1);
      const continuesWord =
        previousRun && !isBlank(previousRun) && !isBlank(part) && !previousRun.text.endsWith('-');
      if (continuesWord) words.at(-1)?.push(part);
      else words.push([part]);
    }
  return words;
}

const sum = (sizes: number[]) => sizes.reduce((all, size) => all + size, 0);

/** Breaks a text into lines as phones do: at spaces, hyphens, and inside words longer than a line. */
export function linesOf(runs: Run[], maxWidth = Number.POSITIVE_INFINITY): Line[] {
  const lines: Run[][] = [[]];
  let usedWidth = 0;
  const isFull = (width: number) => usedWidth > 0 && usedWidth + width > maxWidth + 0.01;
  function startLine(): void {
    lines.push([]);
    usedWidth = 0;
  }
  function addWord(word: Run[], width = sum(word.map(widthOf))): void {
    if (isFull(width) && !isBlank(word[0])) startLine();
    lines.at(-1)?.push(...word);
    usedWidth += width;
  }
  for (const word of wordsOf(runs)) {
    const width = sum(word.map(widthOf));
    if (word[0].text === '\n') startLine();
    else if (width <= maxWidth || isBlank(word[0])) addWord(word, width);
    else {
      if (usedWidth) startLine();
      for (const run of word) for (const text of run.text) addWord([{ ...run, text }]);
    }
  }
  return lines.map((line) => {
    const visibleRuns = line.slice(0, line.findLastIndex((run) => !isBlank(run)) + 1);
    const measuredRuns = line.length ? line : runs.slice(-1);
    return {
      runs: visibleRuns,
      width: sum(visibleRuns.map(widthOf)),
      height: Math.max(0, ...measuredRuns.map(heightOf)),
    };
  });
}
