import { navigationPush } from '#app/actions.ts';
import { App, Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { launchAnew } from '#app/launch.ts';
import { url } from '#app/navigation/address.ts';
import { connectRestart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { setAsideLeftPictures } from '#common/ownChildren.ts';
import { followChild } from '#games/followChild.ts';
import { registerStarEvents } from '#games/gameEvents.ts';
import { setLocale } from '#i18n/language.ts';
import { takeOverProgress } from '#progress/takeOver.ts';
import { findHost } from '#sdk/native/host.ts';
import { rememberHandOver } from './handedOver.ts';
import { registerToEvents } from './nativeEvents.ts';
import { readStartAhead } from './readAhead.ts';
import { connectOwnApp, type OpenApp, softStart } from './restore.ts';
import { watchReturns } from './returns.ts';
import { keepSessionFresh } from './sessionKeeper.ts';

const FRAME = 16;
let hasStarEvents = false;
let isOpened = false;

export function _start(onReady: () => void): void {
  readStartAhead();
  takeOverProgress();
  if (IS_FAMILY_APP) setAsideLeftPictures();
  registerToEvents();
  if (!hasStarEvents) {
    hasStarEvents = true;
    registerStarEvents();
  }
  keepSessionFresh();
  watchReturns();
  // The boards' own app opens without an account, which would bring its language
  if (App.select({ aac: true })) setLocale(store.getState().common.language);
  if (IS_FAMILY_APP) {
    rememberHandOver();
    followChild();
  }
  onReady();
  softStart();
}

/** Nobody comes back to the page that was left, nor past the gate without its number. */
function forgetPlace(): void {
  launchAnew();
  // Not a reset: until there is a first page, the earlier ones tell that a child may have the device.
  store.dispatch(navigationPush(url('/'), 'launch'));
  // Who holds a school's device is known across starts.
  if (!Edition.select({ school: true }))
    store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: false });
}

/** For the root of each window: Android may open several, one after another, around the same script. */
export function launch(onReady: () => void, openOwnApp?: OpenApp): void {
  if (isOpened) forgetPlace();
  isOpened = true;
  start(onReady, openOwnApp);
}

/** Brings the app up, and once more after a sign-out. */
export async function start(onReady: () => void, openOwnApp?: OpenApp): Promise<void> {
  connectOwnApp(openOwnApp);
  connectRestart({ start: () => start(() => {}, openOwnApp), softStart });
  // The phone's shell installs the host shortly after the script has started.
  while (!findHost()) await new Promise((resolve) => setTimeout(resolve, FRAME));
  _start(onReady);
}
