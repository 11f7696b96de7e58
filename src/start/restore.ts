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
import { atLaunch } from '#app/launch.ts';
import { openLinks } from '#app/navigation/appLinks.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { sendWaiting } from '#common/waiting.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { start as startAnalytics } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { previousSessionIfExist, type Session } from '#sdk/session/index.ts';
import { forgetReadAhead } from '#sdk/storage/index.ts';
import { prefetchGames } from './prefetchGames.ts';

const logger = createLogger('bootstrap');
const REF = 'bootstrap';

let launches = 0;
atLaunch(() => {
  launches += 1;
});

/** Loads the account of the session, if there is one, and opens the first page. */
export type OpenApp = (session: Session | undefined, cloud: KavuniServices) => Promise<void>;

let openFirstPage: OpenApp | undefined;

/** Registers the callback that opens the first page in the speech app, which has no URL routes. */
export function connectFirstPageOpener(open: OpenApp | undefined): void {
  openFirstPage = open;
}

const firstPage = () =>
  Edition.select({ school: true })
    ? openClassroom(REF)
    : changePage(Edition.select({ corvanta: 'appselect', default: 'lp_prepare' }), REF);

function open(page: AppThunk): void {
  forgetReadAhead();
  store.dispatch(page);
  logger.info('first page', store.getState().navigation?.url.path);
}

async function resume(session: Session, cloud: KavuniServices): Promise<void> {
  logger.info('device has older session');
  store.dispatch(setSession(session));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  const page = await initAccount(session, cloud).then(
    (hasChildren) => (hasChildren ? firstPage() : completeBoarding(REF)),
    (error) => {
      logger.error(error);
      return changePage('boarding', REF);
    },
  );
  // A sign-in, sign-out or later restore that changed the session meanwhile opens its own page.
  if (store.getState().config.session !== session) return;
  open(page);
  sendWaiting();
}

async function restoreSession(cloud: KavuniServices, hasChanged: () => boolean): Promise<void> {
  const launch = launches;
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
  if (hasPage && hasChanged()) forgetReadAhead();
  else if (session) await resume(session, cloud);
  else {
    logger.info("device don't have older session, need to login");
    // After a sign-out, somebody may already be filling in the sign-in form: leave it open.
    if (path === '/boarding') forgetReadAhead();
    else open(changePage('boarding', REF));
    if (IS_FAMILY_APP) prefetchGames(cloud);
  }
  // Handle deep links after the first page has opened, or it would replace the linked page. After a
  // relaunch, the new launch handles them.
  if (launch !== launches) return;
  logger.info('init applink helper');
  openLinks(store);
}

/**
 * Restores the saved session, or opens the sign-in. If somebody signs in or out before the
 * configuration is loaded, their page stays open. `done` is called before the first page opens.
 */
export function softStart(done?: () => void): void {
  const hasChanged = watchAccount();
  getRemoteConfig((cloud) => {
    store.dispatch(updateCloudData(cloud));
    restoreSession(cloud, hasChanged);
    done?.();
  });
}
