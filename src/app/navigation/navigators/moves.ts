import { innerOf, type Navigator, type Params } from './table.ts';

/** React Navigation's state of a navigator. One that is not drawn yet may lack the rest of it. */
export interface State {
  index?: number;
  routes: OpenRoute[];
}

export interface OpenRoute {
  key: string;
  name: string;
  params?: Params;
  state?: State;
}

export interface Step {
  name: string;
  params?: Params;
  addsPage?: boolean;
}

let opened = 0;
const fresh = (name: string): OpenRoute => ({ key: `${name}-${++opened}`, name });

export const start = ({ first }: Navigator): State => ({ index: 0, routes: [fresh(first)] });

export const activeOf = ({ index, routes }: State): OpenRoute =>
  routes[index ?? routes.length - 1] as OpenRoute;

/** The state with this route on screen, in the place of an open one or as a new one. */
function show(navigator: Navigator, state: State, route: OpenRoute): State {
  const found = state.routes.findIndex(({ key }) => key === route.key);
  const index = found < 0 ? state.routes.length : found;
  const before = state.routes.slice(0, index);
  if (navigator.kind === 'stack') return { ...state, index, routes: [...before, route] };

  const others = [...before, ...state.routes.slice(index + 1)];
  // A switch forgets the page that it leaves.
  const kept =
    navigator.kind === 'switch' ? others.map(({ key, name }) => ({ key, name })) : others;
  const back = navigator.kind === 'tabs' && others.find(({ name }) => name === navigator.first);
  const history = [...(back ? [back] : []), route].map(({ key }) => ({ type: 'route', key }));
  return {
    ...state,
    index,
    routes: [...kept.slice(0, index), route, ...kept.slice(index)],
    ...{ history },
  };
}

const differs = (now: Params = {}, next: Params = {}) =>
  Object.entries(next).some(([key, value]) => now[key] !== value);

/** Goes down the steps: opens what is closed, and returns to what is open. */
export function open(navigator: Navigator, state: State, [step, ...further]: Step[]): State {
  if (!step) return state;
  const { name, params, addsPage } = step;
  const last = state.routes.findLast((route) => route.name === name);
  const isOther = addsPage && last === activeOf(state) && differs(last.params, params);
  const route = (!isOther && last) || fresh(name);
  const inner = further.length > 0 && innerOf(navigator, name);
  return show(navigator, state, {
    ...route,
    ...(params && { params: { ...route.params, ...params } }),
    ...(inner && { state: open(inner, route.state ?? start(inner), further) }),
  });
}

/** The names on the way to a route of the navigator or of one inside it, the nearest first. */
export function wayTo(navigator: Navigator, name: string): string[] | undefined {
  let level: { at: Navigator; way: string[] }[] = [{ at: navigator, way: [] }];
  while (level.length > 0) {
    const found = level.find(({ at }) => Object.hasOwn(at.routes, name));
    if (found) return [...found.way, name];
    level = level.flatMap(({ at, way }) =>
      Object.keys(at.routes).flatMap((route) => {
        const inner = innerOf(at, route);
        return inner ? [{ at: inner, way: [...way, route] }] : [];
      }),
    );
  }
  return undefined;
}

/** The steps to a route, and on to one inside it when more names are given. */
export function stepsTo(
  navigator: Navigator,
  names: string[],
  params?: Params,
): Step[] | undefined {
  const steps: Step[] = [];
  let within: Navigator | undefined = navigator;
  for (const name of names) {
    const way: string[] | undefined = within && wayTo(within, name);
    if (!way) return undefined;
    for (const stop of way) {
      steps.push({ name: stop });
      within = within && innerOf(within, stop);
    }
  }
  return steps.map((step, at) => (at === steps.length - 1 ? { ...step, params } : step));
}

/**
 * Finds the route from the innermost navigator on screen outwards, so that of two routes with the
 * same name the nearer one opens. Nothing when there is none.
 */
export function navigate(
  navigator: Navigator,
  state: State,
  names: string[],
  params?: Params,
): State | undefined {
  const active = activeOf(state);
  const inner = innerOf(navigator, active.name);
  const within = inner && navigate(inner, active.state ?? start(inner), names, params);
  if (within) return show(navigator, state, { ...active, state: within });
  const steps = stepsTo(navigator, names, params);
  return steps && open(navigator, state, steps);
}

function alone(navigator: Navigator, [step, ...further]: Step[]): State {
  if (!step) return start(navigator);
  const inner = further.length > 0 && innerOf(navigator, step.name);
  const route = { ...fresh(step.name), params: step.params };
  return { index: 0, routes: [inner ? { ...route, state: alone(inner, further) } : route] };
}

/** These routes, one inside the other, with nothing to go back to. */
export function only(navigator: Navigator, names: string[], params?: Params): State | undefined {
  const steps = stepsTo(navigator, names, params);
  return steps && alone(navigator, steps);
}

const CLOSED = Symbol('closed');

function leaveRoute(navigator: Navigator, state: State, at: number): State | typeof CLOSED | null {
  const { kind, first } = navigator;
  if (kind === 'stack') {
    if (state.routes.length === 1) return CLOSED;
    // What was opened from a stack's first page still needs it below.
    if (at === 0) return null;
    const routes = state.routes.filter((_, place) => place !== at);
    return { ...state, index: routes.length - 1, routes };
  }
  const route = state.routes[at];
  if (route !== activeOf(state)) return null;
  if (kind === 'switch' || route.name === first) return CLOSED;
  const home = state.routes.find(({ name }) => name === first);
  return home ? show(navigator, state, home) : CLOSED;
}

function leaveWithin(
  navigator: Navigator,
  state: State,
  key: string,
): State | typeof CLOSED | null | undefined {
  for (const [at, route] of state.routes.entries()) {
    if (route.key === key) return leaveRoute(navigator, state, at);
    const inner = innerOf(navigator, route.name);
    const left = inner && route.state && leaveWithin(inner, route.state, key);
    if (left === undefined) continue;
    if (left === CLOSED) return leaveRoute(navigator, state, at);
    return left && { ...state, routes: state.routes.with(at, { ...route, state: left }) };
  }
  return undefined;
}

/** Without this page; one that was alone closes what it stood in. Nothing when it can't be left. */
export function leave(navigator: Navigator, state: State, key: string): State | undefined {
  const left = leaveWithin(navigator, state, key);
  return left === CLOSED ? undefined : (left ?? undefined);
}
