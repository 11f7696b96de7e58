import { getRemoteConfig } from '#account/setUp/remoteConfig.ts';
import { connectRestart } from '#app/restart.ts';
import { registerStarEvents } from '#games/gameEvents.ts';
import { findHost } from '#sdk/native/host.ts';
import { registerToEvents } from './nativeEvents.ts';
import { readStartAhead } from './readAhead.ts';
import { connectOwnApp, type OpenApp, onConfiguration, softStart } from './restore.ts';
import { keepSessionFresh } from './sessionKeeper.ts';

const FRAME = 16;
let hasStarEvents = false;

export function _start(onReady: () => void): void {
  readStartAhead();
  registerToEvents();
  if (!hasStarEvents) {
    hasStarEvents = true;
    registerStarEvents();
  }
  keepSessionFresh();
  onReady();
  getRemoteConfig(onConfiguration);
}

/** Brings the app up, and once more after a sign-out. */
export async function start(onReady: () => void, openOwnApp?: OpenApp): Promise<void> {
  connectOwnApp(openOwnApp);
  connectRestart({ start: () => start(() => {}, openOwnApp), softStart });
  // The phone's shell installs the host shortly after the script has started.
  while (!findHost()) await new Promise((resolve) => setTimeout(resolve, FRAME));
  _start(onReady);
}
