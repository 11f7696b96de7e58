import { Alert } from 'react-native';
import { hasSignInMethod } from '#account/signInMethod.ts';
import { clearAccountState, openBoarding } from '#app/actions.ts';
import { App, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { restartApp } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { failureText } from '#common/failure.ts';
import { sendFeedback } from '#common/support/sendFeedback.ts';
import { hasUnsent, sendBeforeSignOut } from '#common/unsentData.ts';
import { t } from '#i18n/lookup.ts';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { signOut } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { deletePictures } from '#sdk/familyPictures.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('settings.signOut');
const REMOVAL_REQUEST = 'Please remove this account and all of its data within 30 days.';

const askYesNo = (title: string, message: string | undefined, onYes: () => void) =>
  Alert.alert(title, message, [
    { text: t('boarding.yes'), onPress: onYes },
    { text: t('boarding.no'), style: 'cancel' },
  ]);

const clearStore = () => store.dispatch(clearAccountState());
const openSignIn = () => store.dispatch(openBoarding('settings'));
/**
 * Clearing the store also resets which page the family app shows, so the sign-in opens after that.
 * In the speech app, the open pages have to close before they lose their data.
 */
const leaveSteps = App.select({
  speech: [openSignIn, clearStore],
  default: [clearStore, openSignIn],
});

const confirmDataLoss = (): Promise<boolean> =>
  new Promise((resolve) =>
    Alert.alert(t('notAllSaved'), t('notAllSavedReason'), [
      { text: t('staySignedIn'), style: 'cancel', onPress: () => resolve(false) },
      { text: t('signOut'), style: 'destructive', onPress: () => resolve(true) },
    ]),
  );

/** Without the cover, the sign-out would interrupt what the user has started meanwhile. */
const setAppCovered = (isLeaving: boolean) => store.dispatch({ type: 'ConfigLeaving', isLeaving });

/**
 * Sends unsent data before a sign-out. Returns false if some could not be sent and the parent
 * prefers to stay signed in. An anonymous account is lost at the sign-out, so its data isn't sent.
 */
async function prepareSignOut(): Promise<boolean> {
  if (!hasSignInMethod() || !hasUnsent()) return true;
  setAppCovered(true);
  return (await sendBeforeSignOut()) || confirmDataLoss();
}

let isSigningOut = false;

async function signOutOnce(prepare: () => Promise<boolean>): Promise<void> {
  if (isSigningOut) return;
  isSigningOut = true;
  try {
    const hasLeftAccount = watchAccount();
    if (!(await prepare())) return;
    // The session may have ended meanwhile. Don't sign out another family that has signed in since.
    if (hasLeftAccount() && store.getState().config.session) return;
    await signOut();
    KavuniStreakNotifications.cleanStreakNotifications().catch((error) =>
      logger.warn('failed to cancel the reminders:', error),
    );
    FlowNotifications.clear();
    for (const step of leaveSteps) step();
    // Restart after clearing the store, which would remove what the restart puts into it.
    if (IS_FAMILY_APP) restartApp();
  } catch (error) {
    Alert.alert(t('boarding.generalFailLogoutMessage'), failureText(error));
  } finally {
    isSigningOut = false;
    setAppCovered(false);
  }
}

/**
 * Sends unsent data, signs out and opens the sign-in page. If some data can't be sent, the parent
 * may choose to stay signed in.
 */
export const signOutAndReset = (): Promise<void> => signOutOnce(prepareSignOut);

export function askToSignOut(): void {
  event('settings:sign-out:click');
  askYesNo(
    t('wantToSignOut'),
    hasSignInMethod() ? undefined : t('signOutLosesAll'),
    signOutAndReset,
  );
}

async function requestRemoval(): Promise<void> {
  try {
    await sendFeedback(TicketType.REMOVE_ACCOUNT, REMOVAL_REQUEST);
  } catch (error) {
    alertFailure(error);
    return;
  }
  Alert.alert(t('removeAccountResult'));
  // Nobody will sign in to this account again, so delete its pictures and send no unsent data.
  deletePictures();
  await signOutOnce(async () => true);
}

/** Lets users of the partner's edition ask the support team to remove their account. */
export const askToRemoveAccount = (): void =>
  askYesNo(t('askRemoveAccount'), t('askRemoveAccountMessage'), requestRemoval);
