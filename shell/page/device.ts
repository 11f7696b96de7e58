import { moveClock } from '../clock.ts';
import type { PageSetup } from '../modules/bridge.ts';
import { remoteHost } from '../modules/host.ts';
import { connect } from './connection.ts';

/** Runs before any of the app's modules, which read the device's constants while they load. */
const setup: PageSetup = JSON.parse(document.getElementById('setup')?.textContent ?? '{}');
moveClock(setup.ahead);
const bridge = connect(setup);

const showLanguage = (language: string) => {
  document.documentElement.lang = language;
};
showLanguage(setup.device.language);

/** Loaded by the first game: it stands on the app's modules, which may not load yet. */
let loaded: Promise<typeof import('../games/runner.ts')> | undefined;
const runner = () => {
  loaded ??= import('../games/runner.ts');
  return loaded;
};

const exerciseScreen = () => import('../practice/exerciseScreen.tsx');

globalThis.kavuniShell = {
  device: setup.device,
  info: setup.info,
  settings: setup.settings,
  silent: setup.silent,
  bridge,
  showLanguage,
  games: {
    open: (...game) => runner().then(({ open }) => open(...game)),
    addToQueue: (message) => runner().then(({ addToQueue }) => addToQueue(message)),
  },
  exercises: {
    start: (message) => exerciseScreen().then(({ start }) => start(message)),
    next: (message) => exerciseScreen().then(({ next }) => next(message)),
  },
  asked: [],
};
Object.assign(globalThis, { $kavuni: remoteHost(bridge, setup.systemdb) });
