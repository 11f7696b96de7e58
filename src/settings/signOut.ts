import { Alert } from 'react-native';
import { hasAddress } from '#account/address.ts';
import { forgetAccount, openBoarding } from '#app/actions.ts';
import { App, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { startAgain } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { failureText } from '#common/failure.ts';
import { sendFeedback } from '#common/support/sendFeedback.ts';
import { isWaiting, sendBeforeLeaving } from '#common/waiting.ts';
import { t } from '#i18n/lookup.ts';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { signOut } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { removePictures } from '#sdk/familyPictures.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('settings.signOut');
const REMOVAL_REQUEST = 'Please remove this account and all of its data within 30 days.';

const ask = (title: string, message: string | undefined, onYes: () => void) =>
  Alert.alert(title, message, [
    { text: t('boarding.yes'), onPress: onYes },
    { text: t('boarding.no'), style: 'cancel' },
  ]);

const forget = () => store.dispatch(forgetAccount());
const open = () => store.dispatch(openBoarding('settings'));
/** The family app's page is held by the store; the speech app's pages close before they lose it. */
const leave = App.select({ speech: [open, forget], default: [forget, open] });

const askToLose = (): Promise<boolean> =>
  new Promise((resolve) =>
    Alert.alert(t('notAllSaved'), t('notAllSavedReason'), [
      { text: t('staySignedIn'), style: 'cancel', onPress: () => resolve(false) },
      { text: t('signOut'), style: 'destructive', onPress: () => resolve(true) },
    ]),
  );

const setLeaving = (isLeaving: boolean) => store.dispatch({ type: 'ConfigLeaving', isLeaving });

/** Whether nothing is lost by leaving, or the parent agrees, as with an account that is lost itself. */
async function isReadyToLeave(): Promise<boolean> {
  if (!hasAddress() || !isWaiting()) return true;
  setLeaving(true);
  return (await sendBeforeLeaving()) || askToLose();
}

let isSigningOut = false;

async function signOutOnce(isReady: () => Promise<boolean>): Promise<void> {
  if (isSigningOut) return;
  isSigningOut = true;
  try {
    const hasLeft = watchAccount();
    if (!(await isReady())) return;
    // The session may have been ended elsewhere in the meantime, and another family have signed in.
    if (hasLeft() && store.getState().config.session) return;
    await signOut();
    KavuniStreakNotifications.cleanStreakNotifications().catch((error) =>
      logger.warn('the reminders were not cancelled', error),
    );
    FlowNotifications.clear();
    for (const step of leave) step();
    // Only now: what it puts into the store must outlive the reset.
    if (IS_FAMILY_APP) startAgain();
  } catch (error) {
    Alert.alert(t('boarding.generalFailLogoutMessage'), failureText(error));
  } finally {
    isSigningOut = false;
    setLeaving(false);
  }
}

/** Leaves nothing of the family behind that another could see, and goes back to the sign-in. */
export const signOutAndReset = (): Promise<void> => signOutOnce(isReadyToLeave);

export function askToSignOut(): void {
  event('settings:sign-out:click');
  ask(t('wantToSignOut'), hasAddress() ? undefined : t('signOutLosesAll'), signOutAndReset);
}

async function requestRemoval(): Promise<void> {
  try {
    await sendFeedback(TicketType.REMOVE_ACCOUNT, REMOVAL_REQUEST);
  } catch (error) {
    alertFailure(error);
    return;
  }
  Alert.alert(t('removeAccountResult'));
  // Nothing is left to save for, and nobody comes back.
  removePictures();
  await signOutOnce(async () => true);
}

/** The partner's users ask the support team to remove their account. */
export const askToRemoveAccount = (): void =>
  ask(t('askRemoveAccount'), t('askRemoveAccountMessage'), requestRemoval);
