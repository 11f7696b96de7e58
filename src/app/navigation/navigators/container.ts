import {
  CommonActions,
  type NavigationContainerRefWithCurrent,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createLogger } from '#sdk/logger.ts';
import { activeOf, leave, navigate, only, open, type State } from './moves.ts';
import { pathOf, stepsToPath } from './paths.ts';
import { innerOf, type Navigator, type Params } from './table.ts';

const logger = createLogger('navigation');

/** Moves the screens of one container. */
export interface ContainerHandle {
  /** Returns to the route if it is open, with these parameters merged into its own. */
  navigate(name: string, params?: Params): void;
  /** To a route inside of another, where its name alone could mean two. */
  navigateInside(name: string, inner: string, params?: Params): void;
  /** Opens a further page, even of a route that is open. */
  push(name: string, params?: Params): void;
  replace(name: string, params?: Params): void;
  /** Leaves nothing open but these, one inside the other. */
  reset(names: string[], params?: Params): void;
  goBack(): void;
  /** Closes one page, by its key, wherever it stands; nothing when it has gone. */
  leave(key: string): void;
  popToTop(): void;
  /** Opens the page of a path; false when there is none. */
  openPath(path: string): boolean;
  getPath(): string;
}

/** The key of the innermost stack on screen. */
function stackOnScreen(navigator: Navigator, state: State): string | undefined {
  const { name, state: within } = activeOf(state);
  const inner = innerOf(navigator, name);
  const own = navigator.kind === 'stack' ? (state as NavigationState).key : undefined;
  return (inner && within && stackOnScreen(inner, within)) ?? own;
}

export function handleOf(
  navigator: Navigator,
  container: NavigationContainerRefWithCurrent<ParamListBase>,
): ContainerHandle {
  const current = () => container.getRootState() as State;
  const change = (state: State | undefined, names: string[]) => {
    if (state) container.resetRoot(state as NavigationState);
    else logger.warn('no such route:', names.join(' / '));
  };
  const go = (names: string[], params?: Params) =>
    change(navigate(navigator, current(), names, params), names);
  /** A page keeps its ways to move, and may get an answer after its whole root has closed. */
  const whileOpen =
    <Given extends unknown[]>(move: (...given: Given) => void) =>
    (...given: Given) => {
      if (container.current) move(...given);
    };

  return {
    navigate: whileOpen((name, params) => go([name], params)),
    navigateInside: whileOpen((name, inner, params) => go([name, inner], params)),
    push: whileOpen((name, params) => container.dispatch(StackActions.push(name, params))),
    replace: whileOpen((name, params) => container.dispatch(StackActions.replace(name, params))),
    reset: whileOpen((names, params) => change(only(navigator, names, params), names)),
    goBack: whileOpen(() => {
      if (container.canGoBack()) container.dispatch(CommonActions.goBack());
    }),
    leave: whileOpen((key) => {
      const state = leave(navigator, current(), key);
      if (state) container.resetRoot(state as NavigationState);
    }),
    popToTop: whileOpen(() =>
      container.dispatch({
        ...StackActions.popToTop(),
        target: stackOnScreen(navigator, current()),
      }),
    ),
    openPath(path) {
      const steps = stepsToPath(navigator, path);
      if (steps) change(open(navigator, current(), steps), []);
      return Boolean(steps);
    },
    getPath: () => pathOf(navigator, current()),
  };
}
