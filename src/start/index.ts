import { navigationPush } from '#app/actions.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { runLaunchCallbacks } from '#app/launch.ts';
import { url } from '#app/navigation/address.ts';
import { connectRestart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { setAsideLeftoverPictures } from '#common/ownChildren.ts';
import { registerStarEvents } from '#games/gameEvents.ts';
import { keepGameRecordsCurrent } from '#games/keepGameRecordsCurrent.ts';
import { setLocale } from '#i18n/language.ts';
import { migrateProgress } from '#progress/migrate.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { findHost } from '#sdk/native/host.ts';
import { trackHandOver } from './handedOver.ts';
import { registerToEvents } from './nativeEvents.ts';
import { preloadStoredValues } from './readAhead.ts';
import { connectFirstPageOpener, type FirstPageOpener, softStart } from './restore.ts';
import { keepSessionFresh } from './sessionKeeper.ts';
import { syncOnReturn } from './syncOnReturn.ts';

const HOST_CHECK_MS = 16;
let hasListeners = false;
let hasLaunched = false;

/** Called only once: the listeners also serve the account that signs in after a sign-out. */
function addListeners(): void {
  registerStarEvents();
  keepSessionFresh();
  if (!IS_FAMILY_APP) return;
  syncOnReturn();
  trackHandOver();
  keepGameRecordsCurrent();
}

/** Continues `start` when the native host object exists. */
export function _start(onReady: () => void): void {
  preloadStoredValues();
  migrateProgress();
  if (IS_FAMILY_APP) setAsideLeftoverPictures();
  registerToEvents();
  if (!hasListeners) addListeners();
  hasListeners = true;
  // The standalone board app may have no account to take the language from.
  if (deviceinfo.app === 'aac') setLocale(store.getState().common.language);
  onReady();
  softStart();
}

/**
 * Leaves the page of the previous launch and, except in the school edition, revokes parent
 * permission.
 */
function leavePreviousLaunch(): void {
  runLaunchCallbacks();
  // Push, not reset: `common/withChild.ts` reads the history to know whether a child may have the
  // device.
  store.dispatch(navigationPush(url('/'), 'launch'));
  // The school edition keeps the permission: revoking it would store that a student has the device.
  if (deviceinfo.edition !== 'school')
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: false });
}

/** Starts the app each time a root component mounts. Android may mount several in one process. */
export function launch(onReady: () => void, openFirstPage?: FirstPageOpener): void {
  if (hasLaunched) leavePreviousLaunch();
  hasLaunched = true;
  start(onReady, openFirstPage);
}

/** The family app calls this again after a sign-out. */
export async function start(onReady: () => void, openFirstPage?: FirstPageOpener): Promise<void> {
  connectFirstPageOpener(openFirstPage);
  connectRestart({ start: () => start(() => {}, openFirstPage), softStart });
  // The native shell may install the host object `$kavuni` shortly after the script has started.
  while (!findHost()) await new Promise((resolve) => setTimeout(resolve, HOST_CHECK_MS));
  _start(onReady);
}
