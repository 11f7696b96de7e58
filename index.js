import { AppRegistry } from 'react-native';
import { StartupRoot } from '#app/start/StartupRoot.tsx';

AppRegistry.registerComponent('kavuni', () => StartupRoot);
