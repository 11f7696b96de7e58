import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import type { StackNavigationOptions } from '@react-navigation/stack';
import {
  createNavigator,
  type Navigator,
  type NavigatorOptions,
  type Routes,
  type StackOptions,
  type TabOptions,
} from './table.ts';

export const createStackNavigator = (
  routes: Routes<StackNavigationOptions>,
  { mode = 'card', defaults, ...options }: StackOptions = {},
): Navigator =>
  createNavigator('stack', routes, {
    ...options,
    defaults: { presentation: mode, animation: 'default', ...defaults },
  });

/** Back leads to the first tab. */
export const createBottomTabNavigator = (
  routes: Routes<BottomTabNavigationOptions>,
  options: TabOptions = {},
): Navigator => createNavigator('tabs', routes, options);

/** Creates a navigator that shows one page at a time. Back doesn't return to the previous one. */
export const createSwitchNavigator = (
  routes: Routes,
  options: NavigatorOptions<object> = {},
): Navigator => createNavigator('switch', routes, options);
