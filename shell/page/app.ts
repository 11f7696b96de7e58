import './app.css';
import './focus.css';
import './fonts.css';
import './dragToScroll.ts';
import './stillViews.ts';
import '../../index.js';
import { AppRegistry } from 'react-native';
import { type Shell, shell } from '../modules/bridge.ts';
import { emit } from '../modules/events.ts';
import { setHomePressed } from './appState.ts';
import { pressBack } from './backHandler.ts';
import { receiveLink } from './linking.ts';

declare global {
  interface Window {
    /** What the phone around the app may do to it. */
    kavuniApp: {
      shell: Shell;
      pressBack(): void;
      setHomePressed(pressed: boolean): void;
      receiveLink(url: string): void;
    };
  }
}

window.kavuniApp = { shell: shell(), pressBack, setHomePressed, receiveLink };
shell().bridge.subscribe(emit);

AppRegistry.runApplication('kavuni', { rootTag: document.getElementById('root') });
