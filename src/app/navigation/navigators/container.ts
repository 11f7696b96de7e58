import {
  CommonActions,
  type NavigationContainerRefWithCurrent,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createLogger } from '#sdk/logger.ts';
import {
  closePage,
  createResetState,
  followSteps,
  getActiveRoute,
  navigate,
  type State,
} from './moves.ts';
import { findStepsToPath, pathOf } from './paths.ts';
import { getInnerNavigator, type Navigator, type Params } from './table.ts';

const logger = createLogger('navigation');

/** Navigates within one `AppContainer`. */
export interface ContainerHandle {
  /**
   * Opens the route. If it is already open, returns to it and merges `params` into its parameters.
   */
  navigate(name: string, params?: Params): void;
  /** Opens the route `inner` inside `name`, in case several navigators have a route `inner`. */
  navigateInside(name: string, inner: string, params?: Params): void;
  /** Opens a new page, even if the route is already open. */
  push(name: string, params?: Params): void;
  replace(name: string, params?: Params): void;
  /** Closes everything and opens these routes, each inside the previous one. */
  reset(names: string[], params?: Params): void;
  goBack(): void;
  /**
   * Closes the page with this key, even below another one. Does nothing if it is already closed or
   * can't be closed, such as the first page of a stack with others on top.
   */
  closePage(key: string): void;
  popToTop(): void;
  /** Returns `false` if no page has this path. */
  openPath(path: string): boolean;
  getPath(): string;
}

/** Returns the key of the innermost stack on screen. */
function findActiveStackKey(navigator: Navigator, state: State): string | undefined {
  const { name, state: innerState } = getActiveRoute(state);
  const inner = getInnerNavigator(navigator, name);
  const stackKey = navigator.kind === 'stack' ? (state as NavigationState).key : undefined;
  return (inner && innerState && findActiveStackKey(inner, innerState)) ?? stackKey;
}

export function createHandle(
  navigator: Navigator,
  container: NavigationContainerRefWithCurrent<ParamListBase>,
): ContainerHandle {
  const getState = () => container.getRootState() as State;
  const applyState = (state: State | undefined, names: string[]) => {
    if (state) container.resetRoot(state);
    else logger.warn('no such route:', names.join(' / '));
  };
  const navigateTo = (names: string[], params?: Params) =>
    applyState(navigate(navigator, getState(), names, params), names);
  /** A late response may make a page navigate after its container was unmounted. */
  const ifMounted =
    <Args extends unknown[]>(run: (...args: Args) => void) =>
    (...args: Args) => {
      if (container.current) run(...args);
    };

  return {
    navigate: ifMounted((name, params) => navigateTo([name], params)),
    navigateInside: ifMounted((name, inner, params) => navigateTo([name, inner], params)),
    push: ifMounted((name, params) => container.dispatch(StackActions.push(name, params))),
    replace: ifMounted((name, params) => container.dispatch(StackActions.replace(name, params))),
    reset: ifMounted((names, params) =>
      applyState(createResetState(navigator, names, params), names),
    ),
    goBack: ifMounted(() => {
      if (container.canGoBack()) container.dispatch(CommonActions.goBack());
    }),
    closePage: ifMounted((key) => {
      const state = closePage(navigator, getState(), key);
      if (state) container.resetRoot(state);
    }),
    popToTop: ifMounted(() =>
      container.dispatch({
        ...StackActions.popToTop(),
        target: findActiveStackKey(navigator, getState()),
      }),
    ),
    openPath(path) {
      const stepsToPage = findStepsToPath(navigator, path);
      if (stepsToPage) applyState(followSteps(navigator, getState(), stepsToPage), []);
      return Boolean(stepsToPage);
    },
    getPath: () => pathOf(navigator, getState()),
  };
}
