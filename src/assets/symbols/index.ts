import cards from './cards.ts';
import named from './named.ts';

/** Properties of a `Path` from react-native-svg. */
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

/** scripts/assets/symbols.mjs scales all symbols to this size. */
export const SYMBOL_VIEW_BOX = '0 0 640 640';

/**
 * Parses a colour and path data. "#ffcc00 M…" is a filled path, "#ffcc00! M…" is filled by the
 * even-odd rule, and "#ffcc00/40 M…" is a line with a width of 40.
 */
function parsePath(encodedPath: string): SymbolPath {
  const spaceIndex = encodedPath.indexOf(' ');
  const paint = encodedPath.slice(0, spaceIndex);
  const d = encodedPath.slice(spaceIndex + 1);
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

/** Returns a function that parses the symbol when it is first called, and caches the result. */
function createLoader(encodedSymbol: string): SymbolLoader {
  let drawing: SymbolDrawing | undefined;
  return () => {
    drawing ??= encodedSymbol.split('\n').map(parsePath);
    return drawing;
  };
}

function createLoaders(
  encodedSymbols: Record<string, string>,
  prefix = '',
): Record<string, SymbolLoader> {
  // Without a prototype, so that a lookup of "constructor" finds nothing.
  const loaders: Record<string, SymbolLoader> = Object.create(null);
  for (const name in encodedSymbols) loaders[prefix + name] = createLoader(encodedSymbols[name]);
  return loaders;
}

const PATH_PREFIX = 'aac/symbols/';

/** Symbols by name, such as "arrow-next". */
export const namedSymbols = createLoaders(named);

/** Symbols of the boards' words and folders by path, such as "aac/symbols/apple". */
export const KavuniAacMediaCacheNames = createLoaders(cards, PATH_PREFIX);
