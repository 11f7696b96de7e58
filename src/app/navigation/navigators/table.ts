import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, ReactNode } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: every screen knows its own parameters.
export type Params = Record<string, any>;
// biome-ignore lint/suspicious/noExplicitAny: the same.
export type Screen = ComponentType<any>;

export type Kind = 'stack' | 'tabs' | 'switch';

/** A route with all that its line may say. */
export type Route<Options = object> = Options & {
  /** Relative to the navigator's own; "" adds nothing. Without one, no link leads here. */
  path?: string;
  screen: Screen | Navigator;
  /** A link opens another page over an open one of this route, instead of changing that. */
  linkAddsPage?: boolean;
};

export type Routes<Options = object> = Record<string, Screen | Navigator | Route<Options>>;

export interface LayoutProps {
  /** The name of the route on screen. */
  active: string;
  /** Of the route that holds the navigator. */
  params: Params;
  children: ReactNode;
}

export interface NavigatorOptions<Options> {
  initialRouteName?: string;
  /** For every screen; a route's own options come before these. */
  defaults?: Options;
  /** Drawn around the screens, such as a list beside them. */
  layout?: ComponentType<LayoutProps>;
}

export interface StackOptions extends NavigatorOptions<StackNavigationOptions> {
  /** Screens of a "modal" stack rise from below. */
  mode?: 'card' | 'modal';
}

export interface TabBarProps {
  /** The name of the tab on screen. */
  active: string;
  /** As a press on the tab of this route does; one on the active tab leads back to its first page. */
  press: (name: string) => void;
}

export interface TabOptions extends NavigatorOptions<BottomTabNavigationOptions> {
  /** Takes the place of the usual bar. */
  tabBar?: ComponentType<TabBarProps>;
}

export interface Navigator {
  kind: Kind;
  routes: Record<string, Route>;
  first: string;
  options: NavigatorOptions<object> & Pick<TabOptions, 'tabBar'>;
}

const isRoute = (entry: Routes[string]): entry is Route => 'screen' in entry;

export function navigatorOf<Options>(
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
  return { kind, routes, first: options.initialRouteName ?? Object.keys(routes)[0] ?? '', options };
}

export const isNavigator = (screen: Route['screen']): screen is Navigator => 'routes' in screen;

/** The navigator that a route of this one opens. */
export function innerOf(navigator: Navigator, name: string): Navigator | undefined {
  const screen = navigator.routes[name]?.screen;
  return screen && isNavigator(screen) ? screen : undefined;
}
