import { getInnerNavigator, type Navigator, type Params } from './table.ts';

/** A navigator's state in React Navigation. Until it is rendered, it may have only these fields. */
export interface State {
  index?: number;
  routes: OpenRoute[];
}

interface OpenRoute {
  key: string;
  name: string;
  params?: Params;
  state?: State;
}

/** A route to open. The next step is a route inside it. */
export interface Step {
  name: string;
  params?: Params;
  /** The route's `linkAddsPage`. */
  addsPage?: boolean;
}

let routeCount = 0;
const createRoute = (name: string): OpenRoute => ({ key: `${name}-${++routeCount}`, name });

export const createInitialState = ({ initialRouteName }: Navigator): State => ({
  index: 0,
  routes: [createRoute(initialRouteName)],
});

export const getActiveRoute = ({ index, routes }: State): OpenRoute =>
  routes[index ?? routes.length - 1];

/** Replaces the open route with the same key, if any. */
function showRoute(navigator: Navigator, state: State, route: OpenRoute): State {
  const existingIndex = state.routes.findIndex(({ key }) => key === route.key);
  const index = existingIndex < 0 ? state.routes.length : existingIndex;
  const earlierRoutes = state.routes.slice(0, index);
  if (navigator.kind === 'stack') return { ...state, index, routes: [...earlierRoutes, route] };

  const otherRoutes = [...earlierRoutes, ...state.routes.slice(index + 1)];
  // A switch discards the parameters and the state of pages that are not on screen.
  const inactiveRoutes =
    navigator.kind === 'switch' ? otherRoutes.map(({ key, name }) => ({ key, name })) : otherRoutes;
  const firstTab =
    navigator.kind === 'tabs' &&
    otherRoutes.find(({ name }) => name === navigator.initialRouteName);
  const history = [...(firstTab ? [firstTab] : []), route].map(({ key }) => ({
    type: 'route',
    key,
  }));
  return {
    ...state,
    index,
    routes: [...inactiveRoutes.slice(0, index), route, ...inactiveRoutes.slice(index)],
    ...{ history },
  };
}

const changesParams = (currentParams: Params = {}, newParams: Params = {}) =>
  Object.entries(newParams).some(([key, value]) => currentParams[key] !== value);

/**
 * Opens the routes of the steps, each inside the previous one, and returns the new state. Returns to
 * routes that are already open, unless a step adds a page.
 */
export function followSteps(
  navigator: Navigator,
  state: State,
  [step, ...innerSteps]: Step[],
): State {
  if (!step) return state;
  const { name, params, addsPage } = step;
  const openRoute = state.routes.findLast((route) => route.name === name);
  const needsNewPage =
    addsPage && openRoute === getActiveRoute(state) && changesParams(openRoute.params, params);
  const route = (!needsNewPage && openRoute) || createRoute(name);
  const inner = innerSteps.length > 0 && getInnerNavigator(navigator, name);
  return showRoute(navigator, state, {
    ...route,
    ...(params && { params: { ...route.params, ...params } }),
    ...(inner && {
      state: followSteps(inner, route.state ?? createInitialState(inner), innerSteps),
    }),
  });
}

/**
 * Returns the names of the nested routes that lead to a route, such as `['Main', 'Wiki', 'Page']`.
 * If several routes have this name, finds the least nested one.
 */
function findNamesTo(navigator: Navigator, name: string): string[] | undefined {
  let level: { parent: Navigator; names: string[] }[] = [{ parent: navigator, names: [] }];
  while (level.length > 0) {
    const parentEntry = level.find(({ parent }) => Object.hasOwn(parent.routes, name));
    if (parentEntry) return [...parentEntry.names, name];
    level = level.flatMap(({ parent, names }) =>
      Object.keys(parent.routes).flatMap((route) => {
        const inner = getInnerNavigator(parent, route);
        return inner ? [{ parent: inner, names: [...names, route] }] : [];
      }),
    );
  }
  return undefined;
}

/**
 * Returns the steps that open the named routes, each somewhere inside the previous one, or
 * `undefined` if there is no such route.
 */
function createSteps(navigator: Navigator, names: string[], params?: Params): Step[] | undefined {
  const steps: Step[] = [];
  let innerNavigator: Navigator | undefined = navigator;
  for (const name of names) {
    const routeNames: string[] | undefined = innerNavigator && findNamesTo(innerNavigator, name);
    if (!routeNames) return undefined;
    for (const routeName of routeNames) {
      steps.push({ name: routeName });
      innerNavigator = innerNavigator && getInnerNavigator(innerNavigator, routeName);
    }
  }
  return steps.map((step, index) => (index === steps.length - 1 ? { ...step, params } : step));
}

/**
 * Returns `undefined` if there is no such route. Searches from the innermost navigator on screen
 * outwards, so that the nearest route with the name opens.
 */
export function navigate(
  navigator: Navigator,
  state: State,
  names: string[],
  params?: Params,
): State | undefined {
  const activeRoute = getActiveRoute(state);
  const inner = getInnerNavigator(navigator, activeRoute.name);
  const innerState =
    inner && navigate(inner, activeRoute.state ?? createInitialState(inner), names, params);
  if (innerState) return showRoute(navigator, state, { ...activeRoute, state: innerState });
  const steps = createSteps(navigator, names, params);
  return steps && followSteps(navigator, state, steps);
}

function createStateOf(navigator: Navigator, [step, ...innerSteps]: Step[]): State {
  if (!step) return createInitialState(navigator);
  const inner = innerSteps.length > 0 && getInnerNavigator(navigator, step.name);
  const route = { ...createRoute(step.name), params: step.params };
  return {
    index: 0,
    routes: [inner ? { ...route, state: createStateOf(inner, innerSteps) } : route],
  };
}

/** Returns a state in which only these routes are open, each inside the previous one. */
export function createResetState(
  navigator: Navigator,
  names: string[],
  params?: Params,
): State | undefined {
  const steps = createSteps(navigator, names, params);
  return steps && createStateOf(navigator, steps);
}

const NAVIGATOR_CLOSED = Symbol('closed');

function closeRoute(
  navigator: Navigator,
  state: State,
  index: number,
): State | typeof NAVIGATOR_CLOSED | null {
  const { kind, initialRouteName } = navigator;
  if (kind === 'stack') {
    if (state.routes.length === 1) return NAVIGATOR_CLOSED;
    // The first page of a stack stays, so that the pages on top can go back to it.
    if (index === 0) return null;
    const routes = state.routes.filter((_, i) => i !== index);
    return { ...state, index: routes.length - 1, routes };
  }
  const route = state.routes[index];
  if (route !== getActiveRoute(state)) return null;
  if (kind === 'switch' || route.name === initialRouteName) return NAVIGATOR_CLOSED;
  const initialRoute = state.routes.find(({ name }) => name === initialRouteName);
  return initialRoute ? showRoute(navigator, state, initialRoute) : NAVIGATOR_CLOSED;
}

/** Returns `null` if the page can't be closed, and `undefined` if it isn't in this navigator. */
function closeByKey(
  navigator: Navigator,
  state: State,
  key: string,
): State | typeof NAVIGATOR_CLOSED | null | undefined {
  for (const [index, route] of state.routes.entries()) {
    if (route.key === key) return closeRoute(navigator, state, index);
    const inner = getInnerNavigator(navigator, route.name);
    const result = inner && route.state && closeByKey(inner, route.state, key);
    if (result === undefined) continue;
    if (result === NAVIGATOR_CLOSED) return closeRoute(navigator, state, index);
    return result && { ...state, routes: state.routes.with(index, { ...route, state: result }) };
  }
  return undefined;
}

/**
 * Returns `undefined` if the page can't be closed. If its navigator has no page to go back to, the
 * navigator closes too.
 */
export function closePage(navigator: Navigator, state: State, key: string): State | undefined {
  const result = closeByKey(navigator, state, key);
  return result === NAVIGATOR_CLOSED ? undefined : (result ?? undefined);
}
