export { AppContainer } from './AppContainer.tsx';
export type { ContainerHandle } from './container.ts';
export {
  createBottomTabNavigator,
  createStackNavigator,
  createSwitchNavigator,
} from './create.ts';
export { type Navigation, type ScreenProps, useIsPageFocused, useLeavePage } from './RoutePage.tsx';
export type { LayoutProps, Navigator, Routes, Screen, TabBarProps } from './table.ts';
export { useDidFocus } from './useDidFocus.ts';
