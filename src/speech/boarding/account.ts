import { Alert } from 'react-native';
import { Delegate, type Init } from '#account/delegate.ts';
import { takeOver } from '#account/switchAccount.ts';
import { forgetAccount } from '#app/actions.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { failureCode, failureText, isOffline, isRefusedAs } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';
import { isAnonymous, signOut } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cachedProfile } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { initAccount } from '../account.ts';
import { cleanAllReminders } from '../reminders.ts';

const logger = createLogger('boarding');

/** The welcome comes back without a word of its own. */
export const alertFailedEntry = (error: unknown): void =>
  Alert.alert(
    t(isOffline(failureText(error)) ? 'boarding.noInternetError' : 'boarding.loginError'),
  );

/** Loads the account that has just signed in. */
export const enterAccount: Init = async (session, cloud, isNewLogin) => {
  // One that could not be started, or was ended elsewhere, is still on the device.
  const left = readable(cachedProfile);
  if (left && left.id !== session.profileID) takeOver(session, cloud);
  await initAccount(session, cloud, isNewLogin);
};

export const openPreflight = (unsubscribeEmails = false) =>
  reset('Preflight', { unsubscribeEmails });

/** Leaves nothing of the account, neither on the device nor in the store. */
export async function leaveAccount(): Promise<void> {
  try {
    await signOut();
  } catch (error) {
    logError('sign-out', error);
  }
  cleanAllReminders().catch((error) =>
    logger.warn('the reminders were not cancelled', failureText(error)),
  );
  reset('Boarding');
  store.dispatch(forgetAccount());
}

/** Goes on in the account that somebody has changed to from inside of another. */
export const openSwitchedAccount: Init = async (session, cloud, isNewLogin) => {
  try {
    await initAccount(session, cloud, isNewLogin);
    openPreflight();
  } catch (error) {
    logError('switch-account', error);
    Alert.alert(t('boarding.loginError'));
    await leaveAccount();
  }
};

async function enterAnonymously(): Promise<void> {
  const delegate = new Delegate();
  const { session } = store.getState().config;
  if (session && isAnonymous(session.email)) {
    // Nobody could ever sign in to it again, so its progress would be lost with it.
    try {
      await delegate.startWithSession('kavuni', session, enterAccount);
      return;
    } catch (error) {
      if (!isRefusedAs(error, 'UNAUTHENTICATED', 'NOT_FOUND')) throw error;
    }
  }
  await delegate.shadowRegister(enterAccount);
}

/** An account without credentials. The page that asks for it is left in any case. */
export async function startAnonymously(): Promise<void> {
  try {
    await enterAnonymously();
    openPreflight();
  } catch (error) {
    logger.warn('shadow registration failed:', failureText(error));
    logError('shadow_register', failureCode(error));
    reset('Boarding');
    alertFailedEntry(error);
  }
}
