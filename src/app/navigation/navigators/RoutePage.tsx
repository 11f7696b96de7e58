import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
} from '@react-navigation/native';
import { createContext, useCallback, useContext, useMemo, useSyncExternalStore } from 'react';
import { goBack } from '../service.ts';
import type { ContainerHandle } from './container.ts';
import type { Params, Screen } from './table.ts';

export const ContainerContext = createContext<ContainerHandle | null>(null);

const PageContext = createContext<Navigation | null>(null);

/**
 * Returns a function that closes the page around the component. Outside of a page, it goes back.
 */
export const useLeavePage = (): (() => void) => useContext(PageContext)?.goBack ?? goBack;

const EVENTS = { didFocus: 'focus', didBlur: 'blur' } as const;

export interface Navigation
  extends Pick<ContainerHandle, 'navigate' | 'push' | 'replace' | 'popToTop'> {
  /**
   * Closes this page, not the one on screen: a late response may call it after another page has
   * opened. If this is the only page of a stack, closes the stack.
   */
  goBack(): void;
  /** Merges `params` into the page's parameters. */
  setParams(params: Params): void;
  isFocused(): boolean;
  addListener(event: keyof typeof EVENTS, listener: () => void): () => void;
}

/**
 * Returns `true` outside of a page. React Navigation may detach the views of pages without focus.
 * On iOS, a dialog can't open from a detached view.
 */
export function useIsPageFocused(): boolean {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (notify: () => void) => {
      const unsubscribers = Object.values(EVENTS).map((event) => page?.addListener(event, notify));
      return () => {
        for (const unsubscribe of unsubscribers) unsubscribe?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}

export interface ScreenProps<OwnParams extends object = object> {
  navigation: Navigation;
  params: OwnParams;
}

export interface RoutePageProps {
  screen: Screen;
  navigation: NavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

/** Renders a screen with a `Navigation` instead of React Navigation's own object. */
export function RoutePage({ screen: Page, navigation: baseNavigation, route }: RoutePageProps) {
  const container = useContext(ContainerContext);
  const navigation = useMemo<Navigation>(() => {
    if (!container) throw new Error('A screen must be rendered inside an AppContainer.');
    const { navigate, push, replace, popToTop } = container;
    return {
      navigate,
      push,
      replace,
      popToTop,
      goBack: () => container.closePage(route.key),
      setParams: (params) => baseNavigation.setParams(params),
      isFocused: () => baseNavigation.isFocused(),
      addListener: (event, listener) => baseNavigation.addListener(EVENTS[event], () => listener()),
    };
  }, [container, baseNavigation, route.key]);
  return (
    <PageContext.Provider value={navigation}>
      <Page navigation={navigation} params={route.params ?? {}} />
    </PageContext.Provider>
  );
}
