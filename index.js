/*
 * Registers the root component under the name by which the native app starts it.
 */
import { AppRegistry } from 'react-native';
import { StartupRoot } from '#root/StartupRoot.tsx';

AppRegistry.registerComponent('kavuni', () => StartupRoot);
