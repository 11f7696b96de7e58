import './app.css';
import './focus.css';
import './fonts.css';
import './dragToScroll.ts';
import './stillViews.ts';
import '../../index.js';
// Its own code is loaded by the first game, but what it has kept is sent from the start.
import '../games/outbox.ts';
import { AppRegistry } from 'react-native';
import { moveClock } from '../clock.ts';
import type { Notice } from '../frame/notices.ts';
import { type Shell, shell } from '../modules/bridge.ts';
import { emit } from '../modules/events.ts';
import { mayShow } from '../modules/permission.ts';
import { speak } from '../practice/microphone.ts';
import { setHomePressed } from './appState.ts';
import { pressBack } from './backHandler.ts';
import { receiveLink, setLaunchLink } from './linking.ts';

declare global {
  interface Window {
    /** What the phone around the app may do to it. */
    kavuniApp: {
      shell: Shell;
      pressBack(): void;
      setHomePressed(pressed: boolean): void;
      receiveLink(url: string): void;
      /** Android, after Back has closed the app's window: another one begins in the same script. */
      openAnew(link?: string): void;
      moveClock(ahead: number): void;
      /** Speaks in the child's place until it is called with nothing. */
      speak: typeof speak;
      /** Notifications whose time has come, each given once. */
      dueNotices(): Promise<Notice[]>;
    };
  }
}

async function dueNotices(): Promise<Notice[]> {
  const due = (await shell().bridge.request('notifications.due', [])) as Notice[];
  return due.filter(({ content }) => mayShow(content.category));
}

const draw = () =>
  AppRegistry.runApplication('kavuni', { rootTag: document.getElementById('root') }) as unknown;
let drawn: unknown;

function openAnew(link?: string): void {
  // In a browser this takes what the start has given, not the tag.
  AppRegistry.unmountApplicationComponentAtRootTag(drawn as number);
  setLaunchLink(link ?? null);
  drawn = draw();
}

window.kavuniApp = {
  shell: shell(),
  pressBack,
  setHomePressed,
  receiveLink,
  openAnew,
  moveClock,
  speak,
  dueNotices,
};
shell().bridge.subscribe(emit);

// A phone has all of its app, but a page's code may be gone here after a build, or fail to arrive.
addEventListener('vite:preloadError', () => location.reload());

drawn = draw();
