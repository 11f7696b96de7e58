import { Alert } from 'react-native';
import { Delegate, type LoadAccount } from '#account/delegate.ts';
import { replaceAccount } from '#account/switchAccount.ts';
import { clearAccountState } from '#app/actions.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { failureCode, failureText, hasStatus, isOffline } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';
import { isAnonymous, signOut } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cachedProfile } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { initAccount } from '../account.ts';
import { cleanAllReminders } from '../reminders.ts';

const logger = createLogger('boarding');

/** Shows an alert that the account could not be opened, since the welcome screen does not say so. */
export const alertOpeningFailure = (error: unknown): void =>
  Alert.alert(
    t(isOffline(failureText(error)) ? 'boarding.noInternetError' : 'boarding.loginError'),
  );

/** Loads the account that a user has just signed in to. */
export const enterAccount: LoadAccount = async (session, cloud, isNewLogin) => {
  // The previous account's data is still here if that account failed to load or was signed out elsewhere.
  const previousProfile = tryRead(cachedProfile);
  if (previousProfile && previousProfile.id !== session.profileID) replaceAccount(session, cloud);
  await initAccount(session, cloud, isNewLogin);
};

export const openPreflight = (unsubscribeEmails = false) =>
  reset('Preflight', { unsubscribeEmails });

/** Signs out and clears the account's data, on the device and in the store. */
async function leaveAccount(): Promise<void> {
  try {
    await signOut();
  } catch (error) {
    logError('sign-out', error);
  }
  cleanAllReminders().catch((error) =>
    logger.warn('failed to cancel the reminders:', failureText(error)),
  );
  reset('Boarding');
  store.dispatch(clearAccountState());
}

/** Opens an account that a signed-in user has switched to. If it can't be loaded, signs out. */
export const openSwitchedAccount: LoadAccount = async (session, cloud, isNewLogin) => {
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
    // Reopen this anonymous account instead of creating another: nobody could sign in to the old one again,
    // and its progress would be lost.
    try {
      await delegate.startWithSession('kavuni', session, enterAccount);
      return;
    } catch (error) {
      if (!hasStatus(error, 'UNAUTHENTICATED', 'NOT_FOUND')) throw error;
    }
  }
  await delegate.shadowRegister(enterAccount);
}

/** Opens an anonymous account, or creates one. If that fails, shows an alert on the welcome screen. */
export async function startAnonymously(): Promise<void> {
  try {
    await enterAnonymously();
    openPreflight();
  } catch (error) {
    logger.warn('shadow registration failed:', failureText(error));
    logError('shadow_register', failureCode(error));
    reset('Boarding');
    alertOpeningFailure(error);
  }
}
