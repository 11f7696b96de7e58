import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { enableScreens } from 'react-native-screens';
import { createStackNavigator } from './navigators/index.ts';

const nativeOptions: StackNavigationOptions = { animation: 'default' };

const toolkitOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalPresentationIOS,
  cardStyle: { backgroundColor: 'transparent' },
};

/**
 * Creates the stacks of the settings and the speech app. `nativeNavigator` and `toolkitNavigator`
 * affect only stacks that are created later.
 */
export const navigatorFactory = {
  createStackNavigator,
  defaultNavigationOptions: nativeOptions,
  nativeNavigator(): void {
    enableScreens(true);
    navigatorFactory.defaultNavigationOptions = nativeOptions;
  },
  toolkitNavigator(): void {
    enableScreens(false);
    navigatorFactory.defaultNavigationOptions = toolkitOptions;
  },
};
