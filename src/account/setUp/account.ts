import { bootstrap } from '#app/actions.ts';
import { checkChildModes } from '#app/common/childModes.ts';
import { Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { HANDED_OVER_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { wikiSuccess } from '#blog/actions.ts';
import { cachedItems } from '#blog/cachedPosts.ts';
import { updateGameActiveStatuses } from '#games/actions.ts';
import { Manager } from '#games/manager.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { initLocalization } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { DEFAULT_GOAL } from '#progress/goalTiers.ts';
import { FlowNotifications, ScheduledFlowNotifications } from '#progress/reminders/flow.ts';
import { syncLeaveNotification } from '#progress/reminders/leaveNotice.ts';
import { KavuniStreakNotifications, playTimeKeys } from '#progress/reminders/streak.ts';
import { loadCachedStreakData } from '#progress/streak.ts';
import { event, setUserInfo } from '#sdk/analytics/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import type { Session } from '#sdk/session/index.ts';
import { cacheGames, getItem, readAhead, streakKey } from '#sdk/storage/index.ts';
import { keepReminders } from './reminders.ts';
import { languageFor, settleLanguage } from './settleLanguage.ts';
import { silentRefresh } from './silentRefresh.ts';
import { batchedData, isSignedIn } from './startupData.ts';

const logger = createLogger('bootstrap.account');
const SIGN_IN_RETRIES = 5;
const REGISTERED_JUST_NOW = 30_000;

function runManager(cloud: KavuniServices): void {
  new Manager(cloud, store)
    .run()
    .catch((error) => logger.info('failed to execute manager.run', error));
}

/** A child that has just been added gets the games of its language. */
export function childCreated({ language }: Child): void {
  // They were loaded before there was a child, and the next start may have no network.
  cacheGames(store.getState().games._games);
  store.dispatch(updateGameActiveStatuses(language, true));
  runManager(store.getState().common.cloud);
}

export function initCachedWiki(): void {
  store.dispatch({ type: 'WikiReadPrepare' });
  const posts = cachedItems();
  if (posts.length) store.dispatch(wikiSuccess(posts));
}

function noteSignIn({ id, createdAt }: Profile): void {
  event('app:newlogin');
  if (Date.now() - unsafeLongAsNumber(createdAt) < REGISTERED_JUST_NOW)
    event('app:register', { userid: id });
  FlowNotifications.clear();
}

/** The phone may still count for the family before. */
function tellPlayTime(childId: string): void {
  if (!IS_ANDROID || Edition.select({ school: true })) return;
  modules.DontGoNotification.updateGameTime(
    KavuniStreakNotifications.getGamePlayDuration(childId),
    store.getState().common.activeGoal || DEFAULT_GOAL,
  );
}

interface FamilyStart {
  child?: Child;
  children: Child[];
  cloud: KavuniServices;
  isNewLogin: boolean;
  later: (delay: number, work: () => void) => void;
}

function startFamilyFeatures({ child, children, cloud, isNewLogin, later }: FamilyStart): void {
  // The blog is never the first page.
  later(0, initCachedWiki);
  syncLeaveNotification();
  if (child) tellPlayTime(child.id);
  if (!isNewLogin) {
    later(10_000, keepReminders);
    if (!Edition.select({ school: true }) && children.length === 1)
      later(10_000, () => ScheduledFlowNotifications.checkSentNotifications());
  }
  later(3000, () => runManager(cloud));
  modules.KavuniGame.expandProvisioner().catch((error) =>
    logger.info('the game runner was not prepared', error),
  );
}

/**
 * Loads the account of a session that the store already holds, and starts what goes on behind it.
 * Tells whether the account has children. Without an answer from the services a new sign-in gets
 * false too, and no scope.
 */
export async function initAccount(
  session: Session,
  configuration: KavuniServices,
  isNewLogin = false,
): Promise<boolean> {
  const { profileID } = session;
  logger.info('init account of', profileID, configuration.issuer);
  session.setAuthHeaderToGrpc();
  const known = store.getState().common.cloud;
  const { result, isCached } = await batchedData(profileID, true, isNewLogin ? SIGN_IN_RETRIES : 0);
  logger.info('init account profile and child fetched');
  const { user, children, child, userConfig } = result;
  if (!user) return false;
  // A fresh one may have come while the account was loading.
  const latest = store.getState().common.cloud;
  const cloud = latest === known ? configuration : latest;

  const language = languageFor(user);
  initLocalization(language, userConfig);
  if (isNewLogin) noteSignIn(user);
  // Who signs in is a grown-up; who starts the app may be the student that holds it.
  const isTeacher = Edition.select({ school: true }) && (isNewLogin || !getItem(HANDED_OVER_KEY));
  store.dispatch({
    type: 'AuthBulkChange',
    auth: { [AUTHORIZATION_USER]: true, ...(isTeacher && { [AUTHORIZATION_PARENT]: true }) },
  });
  store.dispatch(
    bootstrap({
      appId: deviceinfo.bundleId,
      language,
      cloud,
      child,
      childId: child?.id,
      children,
      profileId: profileID,
      environment: config().environment,
      profile: user,
      buildNumber: deviceinfo.buildNumber,
      version: deviceinfo.appVersion,
    }),
  );
  if (child) {
    readAhead([...playTimeKeys(child.id), streakKey(child.id)]);
    loadCachedStreakData(child.id);
    // After a start from the cache the silent refresh does it, so that the first page comes first.
    if (IS_FAMILY_APP && !isCached && checkChildModes(cloud.configs).includes('lp'))
      learningPathData(child.id)
        .sync()
        .catch((error) => logger.warn('the learning path was not synchronised', error));
  }
  setUserInfo(user.email, user.id, child?.id ?? '');

  // Not for an account that has been left in the meantime.
  const later = (delay: number, work: () => void) =>
    setTimeout(() => isSignedIn(profileID) && work(), delay);
  if (child) later(1500, isCached ? () => silentRefresh(profileID, cloud) : settleLanguage);
  const present = children.filter(({ active }) => active);
  if (IS_FAMILY_APP) startFamilyFeatures({ child, children: present, cloud, isNewLogin, later });
  return present.length > 0;
}
