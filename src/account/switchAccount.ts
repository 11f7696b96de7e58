import { completeBoarding, forgetAccount, setSession } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { failureText } from '#common/failure.ts';
import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { forgetAccountData, type Session } from '#sdk/session/index.ts';
import { saveCloudConfig } from '#sdk/storage/index.ts';
import type { Delegate, Init, LoginResult } from './delegate.ts';
import { initAccount } from './setUp/account.ts';

const logger = createLogger('sdk.boarding');
const REF = 'switch-account';
const TEXTS = 'kavuni.speech.boarding.shadowLogin_tsx';

export function askToSwitch(): Promise<boolean> {
  return new Promise((resolve) => {
    const cancel = () => resolve(false);
    tellGrownUp(
      t(`${TEXTS}.switchAccounts`),
      t(
        `${TEXTS}.thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount`,
      ),
      [
        { text: t('cancel'), style: 'cancel', onPress: cancel },
        { text: t(`${TEXTS}.switchAccounts`), onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: cancel },
    );
  });
}

/** Tells the service whether anybody still uses the account. */
async function markAbandoned(
  delegate: Delegate,
  id: string,
  headless: 'true' | '',
): Promise<boolean> {
  try {
    await delegate.api.updateProfile({ id, labels: { headless } }, ['labels.headless']);
    return true;
  } catch (error) {
    logger.warn('the account was not marked', failureText(error));
    return false;
  }
}

/** Leaves nothing of any account on the device; what is known of the services stays. */
export function clearDevice(cloud: KavuniServices): void {
  try {
    forgetAccountData();
  } catch (error) {
    logError('switch-account', error);
  }
  KavuniStreakNotifications.cleanStreakNotifications().catch((error) =>
    logger.warn('the reminders were not cancelled', failureText(error)),
  );
  saveCloudConfig(cloud);
}

/** Leaves nothing of the old account, neither on the device nor in the store. */
export function takeOver(session: Session, cloud: KavuniServices): void {
  clearDevice(cloud);
  session.save();
  store.dispatch(forgetAccount());
  store.dispatch(setSession(session));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
}

/** The family app's way to go on in the new account. */
let openAccount: Init = async (session, cloud, isNewLogin) => {
  try {
    await initAccount(session, cloud, isNewLogin);
  } catch (error) {
    logError('switch-account', error);
  }
  // What has not been loaded by now, the first page asks for again.
  store.dispatch(completeBoarding(REF));
};

/** Another app says at its start how it goes on. It has to settle all failures by itself. */
export function openSwitchedAccountBy(open: Init): void {
  openAccount = open;
}

const startOver: Init = (session, cloud, isNewLogin) => {
  takeOver(session, cloud);
  return openAccount(session, cloud, isNewLogin);
};

/**
 * Leaves the signed-in account for good and goes on with the one that `signIn` opens. When that
 * fails the old account stays as it was.
 */
export async function switchAccount(
  delegate: Delegate,
  signIn: (init: Init) => Promise<LoginResult>,
): Promise<LoginResult> {
  const { session } = store.getState().config;
  const id = session?.profileID ?? '';
  // Awaited, as its answer would otherwise put the old profile over the new account's.
  const isMarked = await markAbandoned(delegate, id, 'true');
  try {
    return await signIn(startOver);
  } finally {
    const isStillUsed = store.getState().config.session === session;
    // Perhaps only the answer to the mark was lost; a dead network is not waited for once more.
    const unmarked = isStillUsed && markAbandoned(delegate, id, '');
    if (isMarked) await unmarked;
  }
}
