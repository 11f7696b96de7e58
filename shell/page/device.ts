import type { PageSetup } from '../modules/bridge.ts';
import { remoteHost } from '../modules/host.ts';
import { connect } from './connection.ts';

/** Runs before any of the app's modules, which read the device's constants while they load. */
const setup: PageSetup = JSON.parse(document.getElementById('setup')?.textContent ?? '{}');
const bridge = connect(setup);

const showLanguage = (language: string) => {
  document.documentElement.lang = language;
};
showLanguage(setup.device.language);

globalThis.kavuniShell = {
  device: setup.device,
  info: { ...setup.info, timezoneOffset: -new Date().getTimezoneOffset() * 60_000 },
  settings: setup.settings,
  silent: setup.silent,
  bridge,
  showLanguage,
  asked: [],
};
Object.assign(globalThis, { $kavuni: remoteHost(bridge, setup.systemdb) });
