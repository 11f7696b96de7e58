import {
  changeOrientation,
  clearAccountState,
  initialData,
  openBoarding,
  setSession,
} from '#app/actions.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { deselectRemovedChild } from '#children/actions.ts';
import { alertParent } from '#common/alertParent.ts';
import { onGameEnd } from '#games/gameEvents.ts';
import { saveGameState } from '#games/outbox.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { t } from '#i18n/lookup.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { signOutIfRemoved } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { type DeviceEvents, onDeviceEvent } from '#sdk/native/events.ts';
import { addOrientationListener } from '#sdk/native/orientation.ts';
import { Session } from '#sdk/session/index.ts';
import { saveSelectedChild } from '#sdk/storage/index.ts';

const logger = createLogger('bootstrap.events');
let hasListeners = false;

async function leaveRemovedAccount({ email }: DeviceEvents['KavuniAccountRemoved']) {
  logger.info('user account removed');
  // The phone may also emit this event after an ordinary sign-out.
  if (!hasAuthorizationOf(AUTHORIZATION_USER)) return;
  try {
    if (!(await signOutIfRemoved(email))) return;
  } catch (error) {
    logger.error('the removed account could not be signed out', error);
    return;
  }
  KavuniStreakNotifications.cleanStreakNotifications().catch((error) =>
    logger.warn('the reminders were not cancelled', error),
  );
  const { child } = store.getState().common;
  // A game may still be open. After the sign-out, its stars are saved for the child stored here.
  if (child) saveSelectedChild(child);
  store.dispatch(clearAccountState());
  store.dispatch(openBoarding('settings'));
  alertParent(t('boarding.signedOut'), t('boarding.signedOutReason'), [{ text: t('ok') }]);
}

function updateSession({ jwt, tokentype, refresh }: DeviceEvents['KavuniTokenUpdated']): void {
  const { session } = store.getState().config;
  if (!session) {
    store.dispatch(setSession(new Session(jwt, tokentype, refresh)));
    return;
  }
  session.load(jwt, tokentype, refresh);
  store.dispatch(setSession(session));
  const { child } = store.getState().common;
  if (!child) return;
  learningPathData(child.id)
    .refresh()
    .catch((error) => logger.warn('the learning path was not refreshed', error));
}

/** Loads settings such as the tutorial state. Registers the listeners once per process. */
export function registerToEvents(): void {
  store.dispatch(initialData());
  if (hasListeners) return;
  hasListeners = true;
  addOrientationListener(({ orientation }) => {
    store.dispatch(changeOrientation(orientation, orientation));
  });
  onDeviceEvent('SaveLocalSettings', ({ game, data }) => {
    saveGameState(game, data ?? '');
  });
  onDeviceEvent('KavuniAccountRemoved', leaveRemovedAccount);
  onDeviceEvent('KavuniGameEnd', (report) => {
    onGameEnd(report);
    store.dispatch(deselectRemovedChild());
  });
  onDeviceEvent('KavuniTokenUpdated', updateSession);
}
