import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { enableScreens } from 'react-native-screens';
import { createStackNavigator } from './navigators/index.ts';

const native: StackNavigationOptions = { animation: 'default' };

const toolkit: StackNavigationOptions = {
  ...TransitionPresets.ModalPresentationIOS,
  cardStyle: { backgroundColor: 'transparent' },
};

/** How the stacks of boarding, settings and speech look. A switch holds for those made after it. */
export const navigatorFactory = {
  createStackNavigator,
  defaultNavigationOptions: native,
  nativeNavigator(): void {
    enableScreens(true);
    navigatorFactory.defaultNavigationOptions = native;
  },
  toolkitNavigator(): void {
    enableScreens(false);
    navigatorFactory.defaultNavigationOptions = toolkit;
  },
};
