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

/** For parts of a page: leaves that page, or what is on screen when they stand in none. */
export const useLeavePage = (): (() => void) => useContext(PageContext)?.goBack ?? goBack;

const EVENTS = { didFocus: 'focus', didBlur: 'blur' } as const;

export interface Navigation
  extends Pick<ContainerHandle, 'navigate' | 'push' | 'replace' | 'popToTop'> {
  /** Leaves this page, and no other: a late answer may ask. The only page of a stack closes it. */
  goBack(): void;
  /** Merges into the page's own. */
  setParams(params: Params): void;
  isFocused(): boolean;
  /** Gives the way to end the subscription. */
  addListener(event: keyof typeof EVENTS, listener: () => void): () => void;
}

/** Whether no other page covers the one around, if there is any: a covered one is taken off the screen. */
export function usePageInView(): boolean {
  const page = useContext(NavigationContext);
  const listen = useCallback(
    (tell: () => void) => {
      const ends = Object.values(EVENTS).map((event) => page?.addListener(event, tell));
      return () => {
        for (const end of ends) end?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(listen, () => page?.isFocused() ?? true);
}

/** What every screen of a route table gets. */
export interface ScreenProps<Own extends object = object> {
  navigation: Navigation;
  params: Own;
}

export interface RoutePageProps {
  screen: Screen;
  navigation: NavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

/** Gives a screen its own `navigation` in the place of React Navigation's. */
export function RoutePage({ screen: Page, navigation: own, route }: RoutePageProps) {
  const container = useContext(ContainerContext);
  const navigation = useMemo<Navigation>(() => {
    if (!container) throw new Error('A route is drawn outside of its container.');
    const { navigate, push, replace, popToTop } = container;
    return {
      navigate,
      push,
      replace,
      popToTop,
      goBack: () => container.leave(route.key),
      setParams: (params) => own.setParams(params),
      isFocused: () => own.isFocused(),
      addListener: (event, listener) => own.addListener(EVENTS[event], () => listener()),
    };
  }, [container, own, route.key]);
  return (
    <PageContext.Provider value={navigation}>
      <Page navigation={navigation} params={route.params ?? {}} />
    </PageContext.Provider>
  );
}
