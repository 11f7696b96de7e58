import { parseUrl } from '../address.ts';
import { createInitialState, getActiveRoute, type State, type Step } from './moves.ts';
import { getInnerNavigator, type Navigator } from './table.ts';

const split = (path: string) => path.split('/').filter(Boolean);

/** Returns the path of the page on screen, without a leading slash. */
export function pathOf(navigator: Navigator, state: State): string {
  const { name, params = {}, state: innerState } = getActiveRoute(state);
  const ownSegments = split(navigator.routes[name]?.path ?? '').map((segment) =>
    segment.startsWith(':') ? encodeURIComponent(params[segment.slice(1)] ?? '') : segment,
  );
  const inner = getInnerNavigator(navigator, name);
  const innerPath = inner ? pathOf(inner, innerState ?? createInitialState(inner)) : '';
  return [...ownSegments, innerPath].filter(Boolean).join('/');
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** Returns `undefined` if the path doesn't begin with the pattern. */
function readParams(pattern: string[], segments: string[]): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  for (const [index, part] of pattern.entries()) {
    const segment = segments[index];
    if (segment === undefined) return undefined;
    if (part.startsWith(':')) params[part.slice(1)] = decode(segment);
    else if (part !== segment) return undefined;
  }
  return params;
}

function findSteps(navigator: Navigator, segments: string[]): Step[] | undefined {
  const { initialRouteName, routes } = navigator;
  for (const [name, { path, linkAddsPage }] of Object.entries(routes)) {
    if (path === undefined || (segments.length === 0 && name !== initialRouteName)) continue;
    const pattern = split(path);
    const params = readParams(pattern, segments);
    if (!params) continue;
    const otherSegments = segments.slice(pattern.length);
    const inner = getInnerNavigator(navigator, name);
    const innerSteps = inner ? findSteps(inner, otherSegments) : otherSegments.length === 0 && [];
    if (innerSteps) return [{ name, params, addsPage: linkAddsPage }, ...innerSteps];
  }
  // The path ends at this navigator: open its initial page, even if that has a path of its own.
  return segments.length === 0 ? [] : undefined;
}

/** The URL's query becomes parameters of the page. */
export function findStepsToPath(navigator: Navigator, url: string): Step[] | undefined {
  const { path, query } = parseUrl(url);
  const steps = findSteps(navigator, split(path));
  const lastStep = steps?.at(-1);
  if (lastStep) lastStep.params = { ...query, ...lastStep.params };
  return steps;
}
