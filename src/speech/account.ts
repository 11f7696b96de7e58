import { checkAbTestsFromRemote, checkAbTestsInPlace } from '#account/setUp/abStatus.ts';
import { bootstrap } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { ProfileActions } from '#common/profileActions.ts';
import { sendWaiting } from '#common/waiting.ts';
import { initLocalization, Languages } from '#i18n/language.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { syncLeaveNotification } from '#progress/reminders/leaveNotice.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { event, setUserInfo } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT, ofThisAccount, watchAccount } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { inTime } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import type { Session } from '#sdk/session/index.ts';
import { FlowNotifications } from './flowNotifications.ts';
import { downloadExercises } from './media.ts';
import { hasSettled } from './pages/home/startUrl.ts';
import { setup as setUpReminders } from './reminders.ts';
import { activeUserOf, batchedSpeechData, type SpeechData } from './speechData.ts';
import { getUsers, updateUser } from './users.ts';

const logger = createLogger('bootstrap.account');
const DEFAULT_TRACK = 'Default_2';
const REGISTERED_JUST_NOW = 30_000;
/** The app can do without a learning path for now, but not without a first page. */
const TRACK_LIMIT = 10_000;

/**
 * Gives the active user a learning path, which the test groups may choose. Tells whether these have
 * been asked for on the way.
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
  const stageTrack = store.getState().config.data['lp-track'] || DEFAULT_TRACK;
  result.speechUser = await updateUser(['stage_track'], { userId, stageTrack });
  return true;
}

function noteSignIn({ id, createdAt }: Profile): void {
  event('app:newlogin');
  if (Date.now() - unsafeLongAsNumber(createdAt) < REGISTERED_JUST_NOW)
    event('app:register', { userid: id });
}

/** Brings what was shown from the cache up to date, beside whatever page is open. */
async function silentRefresh(api: AccountApi, profileId: string): Promise<void> {
  const user = await ofThisAccount(async () => {
    const { result } = await batchedSpeechData(profileId, api);
    // A message for the parents must not lie over the exercise that a link is about to open.
    await hasSettled();
    return result.user;
  });
  if (user) ProfileActions.checkStartUpActions(user);
}

/**
 * Loads the account of a session that the store already holds, and starts what goes on behind it.
 * Fails when there is neither an answer from the services nor a cache of this account.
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
  if (isNewLogin) noteSignIn(profile);
  store.dispatch({ type: 'AuthBulkChange', auth: { [AUTHORIZATION_USER]: true } });

  const hasTestGroups = inTime(ensureStageTrack(session, data), TRACK_LIMIT).catch((error) =>
    logger.error('the learning path was not chosen', error),
  );
  // What the device knows is shown at once.
  if (!data.isCached) await hasTestGroups;
  const hasLeft = watchAccount(profileID);
  if (hasLeft()) throw new Error(ACCOUNT_LEFT);
  // The welcome's notice asks to sign in.
  FlowNotifications.clear();
  // Not for an account that has been left in the meantime.
  const later = (delay: number, work: () => unknown) =>
    setTimeout(() => hasLeft() || work(), delay);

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

  // The first page comes first.
  later(1000, () => {
    sendWaiting();
    hasTestGroups.then((has) => {
      if (!has && !hasLeft()) checkAbTestsFromRemote(session);
    });
    downloadExercises(data.result.exercises).catch((error) =>
      logger.warn('the exercises are not all on the phone', error),
    );
    syncLeaveNotification();
    setUpReminders(Languages.en).catch((error) =>
      logger.warn('the reminders were not set up', error),
    );
  });
  if (data.isCached) later(1500, () => silentRefresh(api, profileID).catch(() => {}));
  return true;
}
