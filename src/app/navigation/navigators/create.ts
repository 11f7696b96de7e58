import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import type { StackNavigationOptions } from '@react-navigation/stack';
import {
  type Navigator,
  type NavigatorOptions,
  navigatorOf,
  type Routes,
  type StackOptions,
  type TabOptions,
} from './table.ts';

/** Pages over pages. */
export const createStackNavigator = (
  routes: Routes<StackNavigationOptions>,
  { mode = 'card', defaults, ...options }: StackOptions = {},
): Navigator =>
  navigatorOf('stack', routes, {
    ...options,
    defaults: { presentation: mode, animation: 'default', ...defaults },
  });

/** Pages side by side. Back leads to the first. */
export const createBottomTabNavigator = (
  routes: Routes<BottomTabNavigationOptions>,
  options: TabOptions = {},
): Navigator => navigatorOf('tabs', routes, options);

/** One page at a time, with no way back among them. */
export const createSwitchNavigator = (
  routes: Routes,
  options: NavigatorOptions<object> = {},
): Navigator => navigatorOf('switch', routes, options);
