import { moveClock } from '../clock.ts';
import type { PageSetup } from '../modules/bridge.ts';
import { createRemoteHost } from '../modules/host.ts';
import { connect } from './connection.ts';

/** This module has to run before the app's modules, which read the device's constants while they load. */
const setup: PageSetup = JSON.parse(document.getElementById('setup')?.textContent ?? '{}');
moveClock(setup.ahead);
const bridge = connect(setup);

const setPageLanguage = (language: string) => {
  document.documentElement.lang = language;
};
setPageLanguage(setup.device.language);

/** The game runner imports the app's modules, which must not load yet. */
let runnerModule: Promise<typeof import('../games/runner.ts')> | undefined;
const loadRunner = () => {
  runnerModule ??= import('../games/runner.ts');
  return runnerModule;
};

const loadExerciseScreen = () => import('../practice/exerciseScreen.tsx');

globalThis.kavuniShell = {
  device: setup.device,
  info: setup.info,
  settings: setup.settings,
  silent: setup.silent,
  bridge,
  setPageLanguage,
  games: {
    open: (...game) => loadRunner().then(({ open }) => open(...game)),
    addToQueue: (message) => loadRunner().then(({ addToQueue }) => addToQueue(message)),
  },
  exercises: {
    start: (message) => loadExerciseScreen().then(({ start }) => start(message)),
    next: (message) => loadExerciseScreen().then(({ next }) => next(message)),
  },
  deviceCalls: [],
};
Object.assign(globalThis, { $kavuni: createRemoteHost(bridge, setup.systemdb) });
