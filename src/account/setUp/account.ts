import { bootstrap } from '#app/actions.ts';
import { checkChildModes } from '#app/common/childModes.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { CHILD_HAS_DEVICE_KEY } from '#app/constants/storageKeys.ts';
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
import { DEFAULT_GOAL_SECONDS } from '#progress/goalTiers.ts';
import { FlowNotifications, ScheduledFlowNotifications } from '#progress/reminders/flow.ts';
import { syncLeaveNotification } from '#progress/reminders/leaveNotice.ts';
import { KavuniStreakNotifications, playTimeKeys } from '#progress/reminders/streak.ts';
import { loadCachedStreakData } from '#progress/streak.ts';
import { event, setUserInfo } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import type { Session } from '#sdk/session/index.ts';
import { cacheGames, getItem, readAhead, streakKey } from '#sdk/storage/index.ts';
import { keepRemindersUpdated } from './reminders.ts';
import { silentRefresh } from './silentRefresh.ts';
import { batchedData } from './startupData.ts';
import { languageFor, syncLanguage } from './syncLanguage.ts';

const logger = createLogger('bootstrap.account');
const SIGN_IN_RETRIES = 5;
/** A sign-in to an account that is newer than this is also reported as a registration. */
const NEW_ACCOUNT_MS = 30_000;

function downloadGames(remoteConfig: KavuniServices): void {
  new Manager(remoteConfig, store)
    .run()
    .catch((error) => logger.info('failed to execute manager.run', error));
}

/** Prepares and downloads the games for a child that was just added or found. */
export function childCreated({ language }: Child): void {
  // Games loaded before there was a child may not be cached, and the next start may be offline.
  cacheGames(store.getState().games._games);
  store.dispatch(updateGameActiveStatuses(language, true));
  downloadGames(store.getState().common.cloud);
}

export function initCachedWiki(): void {
  store.dispatch({ type: 'WikiReadPrepare' });
  const posts = cachedItems();
  if (posts.length) store.dispatch(wikiSuccess(posts));
}

function onNewLogin({ id, createdAt }: Profile): void {
  event('app:newlogin');
  if (Date.now() - unsafeLongAsNumber(createdAt) < NEW_ACCOUNT_MS)
    event('app:register', { userid: id });
  FlowNotifications.clear();
}

/** The native side may still have the play time of the previous family. */
function updateNativePlayTime(childId: string): void {
  if (!IS_ANDROID || deviceinfo.edition === 'school') return;
  modules.DontGoNotification.updateGameTime(
    KavuniStreakNotifications.getGamePlayDuration(childId),
    store.getState().common.activeGoal || DEFAULT_GOAL_SECONDS,
  );
}

interface FamilyStart {
  child?: Child;
  children: Child[];
  remoteConfig: KavuniServices;
  isNewLogin: boolean;
  runLater: (delay: number, work: () => void) => void;
}

function startFamilyFeatures({
  child,
  children,
  remoteConfig,
  isNewLogin,
  runLater,
}: FamilyStart): void {
  // This can wait until the first page has opened, which is never the blog.
  runLater(0, initCachedWiki);
  syncLeaveNotification();
  if (child) updateNativePlayTime(child.id);
  if (!isNewLogin) {
    runLater(10_000, keepRemindersUpdated);
    if (deviceinfo.edition !== 'school' && children.length === 1)
      runLater(10_000, () => ScheduledFlowNotifications.checkSentNotifications());
  }
  runLater(3000, () => downloadGames(remoteConfig));
  modules.KavuniGame.expandProvisioner().catch((error) =>
    logger.info('failed to prepare the game runner:', error),
  );
}

/**
 * Loads the account of a session that is already in the store, and starts background work such as
 * reminders and game downloads. Returns whether the account has active children. If no profile can
 * be loaded, returns false and grants no authorization scope.
 */
export async function initAccount(
  session: Session,
  configuration: KavuniServices,
  isNewLogin = false,
): Promise<boolean> {
  const { profileID } = session;
  logger.info('init account of', profileID, configuration.issuer);
  session.setAuthHeaderToGrpc();
  const previousConfig = store.getState().common.cloud;
  const { result, isCached } = await batchedData(profileID, true, isNewLogin ? SIGN_IN_RETRIES : 0);
  logger.info('init account profile and child fetched');
  const { user, children, child, userConfig } = result;
  if (!user) return false;
  // `getRemoteConfig` may have loaded a newer configuration meanwhile.
  const currentConfig = store.getState().common.cloud;
  const remoteConfig = currentConfig === previousConfig ? configuration : currentConfig;

  const language = languageFor(user);
  initLocalization(language, userConfig);
  if (isNewLogin) onNewLogin(user);
  // In the school edition only teachers sign in. At a restart, a student may be holding the device.
  const isTeacher =
    deviceinfo.edition === 'school' && (isNewLogin || !getItem(CHILD_HAS_DEVICE_KEY));
  store.dispatch({
    type: 'AuthBulkChange',
    auth: { [AUTHORIZATION_USER]: true, ...(isTeacher && { [AUTHORIZATION_PARENT]: true }) },
  });
  store.dispatch(
    bootstrap({
      appId: deviceinfo.bundleId,
      language,
      cloud: remoteConfig,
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
    // After a start from the cache, `silentRefresh` does this later: the first page has priority.
    if (IS_FAMILY_APP && !isCached && checkChildModes(remoteConfig.configs).includes('lp'))
      learningPathData(child.id)
        .sync()
        .catch((error) => logger.warn('failed to sync the learning path:', error));
  }
  setUserInfo(user.email, user.id, child?.id ?? '');

  const hasLeftAccount = watchAccount(profileID);
  const runLater = (delay: number, work: () => void) =>
    setTimeout(() => hasLeftAccount() || work(), delay);
  if (child) runLater(1500, isCached ? () => silentRefresh(profileID, remoteConfig) : syncLanguage);
  const activeChildren = children.filter(({ active }) => active);
  if (IS_FAMILY_APP)
    startFamilyFeatures({
      child,
      children: activeChildren,
      remoteConfig,
      isNewLogin,
      runLater,
    });
  return activeChildren.length > 0;
}
