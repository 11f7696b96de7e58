import { initAccount } from '#account/setUp/account.ts';
import { getRemoteConfig } from '#account/setUp/remoteConfig.ts';
import {
  changePage,
  completeBoarding,
  openClassroom,
  setSession,
  updateCloudData,
} from '#app/actions.ts';
import { Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { onEachLaunch } from '#app/launch.ts';
import { startLinkHandling } from '#app/navigation/appLinks.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { sendUnsent } from '#common/unsentData.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { start as startAnalytics } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { previousSessionIfExist, type Session } from '#sdk/session/index.ts';
import { clearReadAhead } from '#sdk/storage/index.ts';
import { prefetchGames } from './prefetchGames.ts';

const logger = createLogger('bootstrap');
const REFERRER = 'bootstrap';

let launchCount = 0;
onEachLaunch(() => {
  launchCount += 1;
});

/** Loads the account of the session, if there is one, and opens the first page. */
export type FirstPageOpener = (
  session: Session | undefined,
  cloud: KavuniServices,
) => Promise<void>;

let openFirstPage: FirstPageOpener | undefined;

/** Registers the callback that opens the first page in the speech app, which has no URL routes. */
export function connectFirstPageOpener(opener: FirstPageOpener | undefined): void {
  openFirstPage = opener;
}

const createFirstPageAction = () =>
  deviceinfo.edition === 'school'
    ? openClassroom(REFERRER)
    : changePage(Edition.select({ corvanta: 'appselect', default: 'lp_prepare' }), REFERRER);

function openPage(pageAction: AppThunk): void {
  clearReadAhead();
  store.dispatch(pageAction);
  logger.info('first page', store.getState().navigation?.url.path);
}

async function restoreAccount(session: Session, cloud: KavuniServices): Promise<void> {
  logger.info('device has older session');
  store.dispatch(setSession(session));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  const pageAction = await initAccount(session, cloud).then(
    (hasChildren) => (hasChildren ? createFirstPageAction() : completeBoarding(REFERRER)),
    (error) => {
      logger.error(error);
      return changePage('boarding', REFERRER);
    },
  );
  // A sign-in, sign-out or later restore that changed the session meanwhile opens its own page.
  if (store.getState().config.session !== session) return;
  openPage(pageAction);
  sendUnsent();
}

async function restoreSession(
  cloud: KavuniServices,
  hasAccountChanged: () => boolean,
): Promise<void> {
  const currentLaunch = launchCount;
  logger.info('cloud issuer', cloud.issuer);
  const session = await previousSessionIfExist(cloud.issuer);
  startAnalytics(cloud.services.listener ?? '');
  if (openFirstPage) {
    await openFirstPage(session, cloud);
    return;
  }
  const path = store.getState().navigation?.url.path;
  // The path is `/` until the first page opens.
  const hasPage = path !== undefined && path !== '/';
  if (hasPage && hasAccountChanged()) clearReadAhead();
  else if (session) await restoreAccount(session, cloud);
  else {
    logger.info("device don't have older session, need to login");
    // After a sign-out, somebody may already be filling in the sign-in form: leave it open.
    if (path === '/boarding') clearReadAhead();
    else openPage(changePage('boarding', REFERRER));
    if (IS_FAMILY_APP) prefetchGames(cloud);
  }
  // If the app was launched again meanwhile, the new launch opens the links.
  if (currentLaunch !== launchCount) return;
  logger.info('init applink helper');
  startLinkHandling(store);
}

/**
 * Restores the saved session and opens the first page, or the sign-in. If somebody signs in or out
 * before the configuration is loaded, their page stays open. Calls `done` when the configuration is
 * loaded, before the first page opens.
 */
export function softStart(done?: () => void): void {
  const hasAccountChanged = watchAccount();
  getRemoteConfig((cloud) => {
    store.dispatch(updateCloudData(cloud));
    restoreSession(cloud, hasAccountChanged);
    done?.();
  });
}
