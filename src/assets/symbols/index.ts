import cards from './cards.ts';
import named from './named.ts';

/** One outline: the properties of a `Path`. */
export interface SymbolPath {
  d: string;
  fill: string;
  fillRule?: 'evenodd';
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: 'round';
  strokeLinejoin?: 'round';
}
export type SymbolDrawing = readonly SymbolPath[];
export type SymbolLoader = () => SymbolDrawing;

/** The square that all symbols are drawn on. */
export const SYMBOL_VIEW_BOX = '0 0 640 640';

/** "#ffcc00 M…" is filled, "#ffcc00! M…" by the even-odd rule, "#ffcc00/40 M…" is a line 40 wide. */
function readPath(text: string): SymbolPath {
  const space = text.indexOf(' ');
  const paint = text.slice(0, space);
  const d = text.slice(space + 1);
  const [stroke, width] = paint.split('/');
  if (width) {
    return {
      d,
      fill: 'none',
      stroke,
      strokeWidth: Number(width),
      strokeLinecap: 'round',
      strokeLinejoin: 'round',
    };
  }
  return paint.endsWith('!')
    ? { d, fill: paint.slice(0, -1), fillRule: 'evenodd' }
    : { d, fill: paint };
}

/** Reads a drawing when it is first asked for, and once. */
function loader(text: string): SymbolLoader {
  let drawing: SymbolDrawing | undefined;
  return () => {
    drawing ??= text.split('\n').map(readPath);
    return drawing;
  };
}

/** Without a prototype: an address like "constructor" names nothing. */
function loaders(drawings: Record<string, string>, prefix = ''): Record<string, SymbolLoader> {
  const table: Record<string, SymbolLoader> = Object.create(null);
  for (const name in drawings) table[prefix + name] = loader(drawings[name]);
  return table;
}

const ADDRESS = 'aac/symbols/';

/** Drawings that the boards' own screens name. */
export const namedSymbols = loaders(named);

/** The pictures of the boards' words by their address, "aac/symbols/apple". */
export const KavuniAacMediaCacheNames = loaders(cards, ADDRESS);
