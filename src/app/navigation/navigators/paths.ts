import { parseAddress } from '../address.ts';
import { activeOf, type State, type Step, start } from './moves.ts';
import { innerOf, type Navigator } from './table.ts';

const split = (path: string) => path.split('/').filter(Boolean);

/** Where the navigators stand, without a slash before it. */
export function pathOf(navigator: Navigator, state: State): string {
  const { name, params = {}, state: within } = activeOf(state);
  const own = split(navigator.routes[name]?.path ?? '').map((word) =>
    word.startsWith(':') ? encodeURIComponent(params[word.slice(1)] ?? '') : word,
  );
  const inner = innerOf(navigator, name);
  const further = inner ? pathOf(inner, within ?? start(inner)) : '';
  return [...own, further].filter(Boolean).join('/');
}

function decode(word: string): string {
  try {
    return decodeURIComponent(word);
  } catch {
    return word;
  }
}

/** What the start of the path gives to the route's parameters. Nothing when it is another's. */
function read(pattern: string[], words: string[]): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  for (const [at, part] of pattern.entries()) {
    const word = words[at];
    if (word === undefined) return undefined;
    if (part.startsWith(':')) params[part.slice(1)] = decode(word);
    else if (part !== word) return undefined;
  }
  return params;
}

function resolve(navigator: Navigator, words: string[]): Step[] | undefined {
  const { first, routes } = navigator;
  for (const [name, { path, linkAddsPage }] of Object.entries(routes)) {
    if (path === undefined || (words.length === 0 && name !== first)) continue;
    const pattern = split(path);
    const params = read(pattern, words);
    if (!params) continue;
    const rest = words.slice(pattern.length);
    const inner = innerOf(navigator, name);
    const further = inner ? resolve(inner, rest) : rest.length === 0 && [];
    if (further) return [{ name, params, addsPage: linkAddsPage }, ...further];
  }
  // A navigator stands where its own path ends, even if its first page has a longer one.
  return words.length === 0 ? [] : undefined;
}

/** The way to the page of a path. The keys of its query become parameters of that page. */
export function stepsToPath(navigator: Navigator, address: string): Step[] | undefined {
  const { path, query } = parseAddress(address);
  const steps = resolve(navigator, split(path));
  const last = steps?.at(-1);
  if (last) last.params = { ...query, ...last.params };
  return steps;
}
