import { checkAbTestsFromRemote, checkAbTestsInPlace } from '#account/setUp/abStatus.ts';
import { bootstrap } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { ProfileActions } from '#common/profileActions.ts';
import { sendUnsent } from '#common/unsentData.ts';
import { initLocalization, Languages } from '#i18n/language.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { syncLeaveNotification } from '#progress/reminders/leaveNotice.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { event, setUserInfo } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT, runForAccount, watchAccount } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import type { Session } from '#sdk/session/index.ts';
import { withTimeout } from '#sdk/timeout.ts';
import { FlowNotifications } from './flowNotifications.ts';
import { getDefaultTrack } from './learningPath.ts';
import { downloadExercises } from './media.ts';
import { waitForStartUrl } from './pages/home/startUrl.ts';
import { setup as setUpReminders } from './reminders.ts';
import { activeUserOf, batchedSpeechData, type SpeechData } from './speechData.ts';
import { getUsers, updateUser } from './users.ts';

const logger = createLogger('bootstrap.account');
/** A sign-in this soon after the account was created is logged as a registration. */
const NEW_ACCOUNT_MS = 30_000;
/** How long the first page may wait until a learning path is chosen. */
const TRACK_TIMEOUT_MS = 10_000;

/**
 * Assigns a learning path to the active child if it has none. The account's A/B test groups may decide
 * which one. Returns whether these groups were requested.
 */
async function ensureStageTrack(session: Session, { result, isCached }: SpeechData) {
  const { profileID } = session;
  if (!result.speechUser || result.speechUser.stageTrack) return false;
  if (isCached) {
    result.speechUserList = await getUsers(profileID);
    result.speechUser = activeUserOf(result.speechUserList, profileID);
    if (!result.speechUser || result.speechUser.stageTrack) return false;
  }
  await checkAbTestsInPlace(session);
  const { userId } = result.speechUser;
  const stageTrack = getDefaultTrack();
  result.speechUser = await updateUser(['stage_track'], { userId, stageTrack });
  return true;
}

function logSignIn({ id, createdAt }: Profile): void {
  event('app:newlogin');
  if (Date.now() - unsafeLongAsNumber(createdAt) < NEW_ACCOUNT_MS)
    event('app:register', { userid: id });
}

/** Replaces the cached data by the services' latest, while the app is in use. */
async function silentRefresh(api: AccountApi, profileId: string): Promise<void> {
  const user = await runForAccount(async () => {
    const { result } = await batchedSpeechData(profileId, api);
    // If a link has started the app, wait until its page is open: no alert for parents may cover an exercise.
    await waitForStartUrl();
    return result.user;
  });
  if (user) ProfileActions.checkStartUpActions(user);
}

/**
 * Loads the account of a session that is already in the store, and starts its background work. Throws if
 * neither the cache nor the services have the data, or if the user signs out or switches accounts meanwhile.
 */
export async function initAccount(
  session: Session,
  cloud: KavuniServices,
  isNewLogin = false,
): Promise<true> {
  const { profileID } = session;
  logger.info('init account of', profileID, cloud.issuer);
  session.setAuthHeaderToGrpc();
  const api = new AccountApi(config().clientID, cloud);
  const data = await batchedSpeechData(profileID, api, true);
  const profile = data.result.user;
  if (!profile) throw new Error('the account has no profile');
  logger.info('init account profile fetched');
  initLocalization(Languages.en);
  if (isNewLogin) logSignIn(profile);
  store.dispatch({ type: 'AuthBulkChange', auth: { [AUTHORIZATION_USER]: true } });

  const trackChoice = withTimeout(ensureStageTrack(session, data), TRACK_TIMEOUT_MS).catch(
    (error) => logger.error('failed to choose a learning path:', error),
  );
  // With cached data, the first page does not wait for this choice.
  if (!data.isCached) await trackChoice;
  const hasLeftAccount = watchAccount(profileID);
  if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
  // The welcome screen may have set a notification that asks the parent to sign in.
  FlowNotifications.clear();
  const runAfter = (delay: number, work: () => unknown) =>
    setTimeout(() => hasLeftAccount() || work(), delay);

  store.dispatch(
    bootstrap({
      appId: deviceinfo.bundleId,
      language: profile.language,
      cloud,
      profileId: profileID,
      environment: config().environment,
      profile,
      buildNumber: deviceinfo.buildNumber,
      version: deviceinfo.appVersion,
    }),
  );
  setUserInfo(profile.email, profile.id, '');

  // The first page should open before this work starts.
  runAfter(1000, () => {
    sendUnsent();
    trackChoice.then((hasRequestedAbGroups) => {
      if (!hasRequestedAbGroups && !hasLeftAccount()) checkAbTestsFromRemote(session);
    });
    downloadExercises(data.result.exercises).catch((error) =>
      logger.warn('failed to download the exercises:', error),
    );
    syncLeaveNotification();
    setUpReminders(Languages.en).catch((error) =>
      logger.warn('failed to schedule the reminders:', error),
    );
  });
  if (data.isCached) runAfter(1500, () => silentRefresh(api, profileID).catch(() => {}));
  return true;
}
