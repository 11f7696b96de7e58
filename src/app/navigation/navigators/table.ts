import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, ReactNode } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each screen has its own parameters.
export type Params = Record<string, any>;
// biome-ignore lint/suspicious/noExplicitAny: each screen has its own parameters.
export type Screen = ComponentType<any>;

type Kind = 'stack' | 'tabs' | 'switch';

type Route<Options = object> = Options & {
  /**
   * Relative to the navigator's path; "" adds nothing. Without a path, no link can open the route.
   */
  path?: string;
  screen: Screen | Navigator;
  /**
   * If this route is on screen, a link to it with other parameters opens a second page on top,
   * instead of changing the open one.
   */
  linkAddsPage?: boolean;
};

export type Routes<Options = object> = Record<string, Screen | Navigator | Route<Options>>;

export interface LayoutProps {
  /** The name of the route on screen. */
  active: string;
  /** Parameters of the route that contains the navigator. */
  params: Params;
  children: ReactNode;
}

export interface NavigatorOptions<Options> {
  initialRouteName?: string;
  /** Options of every screen. A route's own options override them. */
  defaults?: Options;
  /** Wraps the screens, for example to show a list beside them. */
  layout?: ComponentType<LayoutProps>;
}

export interface StackOptions extends NavigatorOptions<StackNavigationOptions> {
  /** Screens of a "modal" stack slide up. */
  mode?: 'card' | 'modal';
}

export interface TabBarProps {
  /** The name of the tab on screen. */
  active: string;
  /** Opens the tab of this route. If it is already active, returns to its first page. */
  press: (name: string) => void;
}

export interface TabOptions extends NavigatorOptions<BottomTabNavigationOptions> {
  /** Replaces React Navigation's tab bar. */
  tabBar?: ComponentType<TabBarProps>;
}

export interface Navigator {
  kind: Kind;
  routes: Record<string, Route>;
  initialRouteName: string;
  options: NavigatorOptions<object> & Pick<TabOptions, 'tabBar'>;
}

const isRoute = (entry: Routes[string]): entry is Route => 'screen' in entry;

export function createNavigator<Options>(
  kind: Kind,
  table: Routes<Options>,
  options: NavigatorOptions<Options & object>,
): Navigator {
  const routes = Object.fromEntries(
    Object.entries(table).map(([name, entry]) => [
      name,
      isRoute(entry) ? entry : { screen: entry },
    ]),
  );
  return {
    kind,
    routes,
    initialRouteName: options.initialRouteName ?? Object.keys(routes)[0] ?? '',
    options,
  };
}

export const isNavigator = (screen: Route['screen']): screen is Navigator => 'routes' in screen;

export function getInnerNavigator(navigator: Navigator, name: string): Navigator | undefined {
  const screen = navigator.routes[name]?.screen;
  return screen && isNavigator(screen) ? screen : undefined;
}
