import './app.css';
import './focus.css';
import './fonts.css';
import './dragToScroll.ts';
import './stillViews.ts';
import '../../index.js';
// Sends the reports of earlier games that are still queued. The game runner itself is loaded with the first
// game.
import '../games/outbox.ts';
import { AppRegistry } from 'react-native';
import { moveClock } from '../clock.ts';
import type { PhoneNotification } from '../frame/notices.ts';
import { type Shell, shell } from '../modules/bridge.ts';
import { emit } from '../modules/events.ts';
import { canNotify } from '../modules/permission.ts';
import { setSimulatedSound } from '../practice/microphone.ts';
import { setHomePressed } from './appState.ts';
import { pressBack } from './backHandler.ts';
import { receiveLink, setLaunchLink } from './linking.ts';

declare global {
  interface Window {
    /** Controls the app from the page that draws the phone around it, and from tests. */
    kavuniApp: {
      shell: Shell;
      pressBack(): void;
      setHomePressed(pressed: boolean): void;
      receiveLink(url: string): void;
      /** Reopens the app after Back has closed it. As on Android, the script has kept running. */
      openAnew(link?: string): void;
      moveClock(ahead: number): void;
      /** Simulates a voice in the microphone, until it is called without an argument. */
      speak: typeof setSimulatedSound;
      /** Returns each notification only once. */
      takeDueNotifications(): Promise<PhoneNotification[]>;
    };
  }
}

async function takeDueNotifications(): Promise<PhoneNotification[]> {
  const dueNotifications = (await shell().bridge.request(
    'notifications.due',
    [],
  )) as PhoneNotification[];
  return dueNotifications.filter(({ content }) => canNotify(content.category));
}

const renderApp = () =>
  AppRegistry.runApplication('kavuni', { rootTag: document.getElementById('root') }) as unknown;
let renderedApp: unknown;

function openAnew(link?: string): void {
  // In react-native-web, this function takes the value returned by `runApplication`, not the root tag.
  AppRegistry.unmountApplicationComponentAtRootTag(renderedApp as number);
  setLaunchLink(link ?? null);
  renderedApp = renderApp();
}

window.kavuniApp = {
  shell: shell(),
  pressBack,
  setHomePressed,
  receiveLink,
  openAnew,
  moveClock,
  speak: setSimulatedSound,
  takeDueNotifications,
};
shell().bridge.subscribe(emit);

// Reload the page if a screen's code can't be loaded, for example because a new build has replaced it.
addEventListener('vite:preloadError', () => location.reload());

renderedApp = renderApp();
