import { clearAccountState, completeBoarding, setSession } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { alertParent } from '#common/alertParent.ts';
import { failureText } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deleteAccountData, type Session } from '#sdk/session/index.ts';
import { saveCloudConfig } from '#sdk/storage/index.ts';
import type { Delegate, LoadAccount, LoginResult } from './delegate.ts';
import { initAccount } from './setUp/account.ts';

const logger = createLogger('sdk.boarding');
const REF = 'switch-account';
const TEXT_PREFIX = 'kavuni.speech.boarding.shadowLogin_tsx';

export function confirmAccountSwitch(): Promise<boolean> {
  return new Promise((resolve) => {
    const cancel = () => resolve(false);
    alertParent(
      t(`${TEXT_PREFIX}.switchAccounts`),
      t(
        `${TEXT_PREFIX}.thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount`,
      ),
      [
        { text: t('cancel'), style: 'cancel', onPress: cancel },
        { text: t(`${TEXT_PREFIX}.switchAccounts`), onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: cancel },
    );
  });
}

/**
 * Sets the label by which the service knows that nobody uses the account any more, or clears it
 * with ''. Returns whether that succeeded.
 */
async function saveHeadlessLabel(
  delegate: Delegate,
  id: string,
  headless: 'true' | '',
): Promise<boolean> {
  try {
    await delegate.api.updateProfile({ id, labels: { headless } }, ['labels.headless']);
    return true;
  } catch (error) {
    logger.warn('failed to save the headless label:', failureText(error));
    return false;
  }
}

/** Clears the stored account data and the reminders, and stores the remote configuration again. */
export function clearDevice(remoteConfig: KavuniServices): void {
  try {
    deleteAccountData();
  } catch (error) {
    logError('switch-account', error);
  }
  KavuniStreakNotifications.cleanStreakNotifications().catch((error) =>
    logger.warn('failed to cancel the reminders:', failureText(error)),
  );
  saveCloudConfig(remoteConfig);
}

/** Replaces the old account with that of `session`, on the phone and in the store. */
export function replaceAccount(session: Session, remoteConfig: KavuniServices): void {
  clearDevice(remoteConfig);
  session.save();
  store.dispatch(clearAccountState());
  store.dispatch(setSession(session));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
}

/** The speech app replaces this function. */
let openNewAccount: LoadAccount = async (session, remoteConfig, isNewLogin) => {
  try {
    await initAccount(session, remoteConfig, isNewLogin);
  } catch (error) {
    logError('switch-account', error);
  }
  // The page that opens now loads what is still missing.
  store.dispatch(completeBoarding(REF));
};

/** `open` has to handle all errors itself. */
export function setAccountOpener(open: LoadAccount): void {
  openNewAccount = open;
}

const replaceAndOpen: LoadAccount = (session, remoteConfig, isNewLogin) => {
  replaceAccount(session, remoteConfig);
  return openNewAccount(session, remoteConfig, isNewLogin);
};

/**
 * Replaces the signed-in account with the one that `signIn` signs in to, and labels the old account as
 * abandoned. If the sign-in fails, keeps the old account signed in and requests the label's removal.
 */
export async function switchAccount(
  delegate: Delegate,
  signIn: (loadAccount: LoadAccount) => Promise<LoginResult>,
): Promise<LoginResult> {
  const { session } = store.getState().config;
  const id = session?.profileID ?? '';
  // Wait for the response. Otherwise, if the sign-in fails, the service could process this request
  // after the one below, and the label would stay on an account that is still used.
  const isMarked = await saveHeadlessLabel(delegate, id, 'true');
  try {
    return await signIn(replaceAndOpen);
  } finally {
    const isStillUsed = store.getState().config.session === session;
    // Clear the label even if setting it seemed to fail: perhaps only the response was lost. Don't
    // wait in that case, since the network may be down.
    const unmarking = isStillUsed && saveHeadlessLabel(delegate, id, '');
    if (isMarked) await unmarking;
  }
}
