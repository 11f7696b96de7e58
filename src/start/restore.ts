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

let openOwnApp: OpenApp | undefined;

/** For an app that has no pages by URL, and links of its own. */
export function connectOwnApp(open: OpenApp | undefined): void {
  openOwnApp = open;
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
  // Whoever has changed the session in the meantime has chosen a page too.
  if (store.getState().config.session !== session) return;
  open(page);
  sendWaiting();
}

async function restoreSession(cloud: KavuniServices, hasChanged: () => boolean): Promise<void> {
  const launch = launches;
  logger.info('cloud issuer', cloud.issuer);
  const session = await previousSessionIfExist(cloud.issuer);
  startAnalytics(cloud.services.listener ?? '');
  if (openOwnApp) {
    await openOwnApp(session, cloud);
    return;
  }
  const path = store.getState().navigation?.url.path;
  // Before there is a page nobody can have chosen one.
  const isOpen = path !== undefined && path !== '/';
  if (isOpen && hasChanged()) forgetReadAhead();
  else if (session) await resume(session, cloud);
  else {
    logger.info("device don't have older session, need to login");
    // After a sign-out the next sign-in may have begun: its form must not close.
    if (path === '/boarding') forgetReadAhead();
    else open(changePage('boarding', REF));
    if (IS_FAMILY_APP) prefetchGames(cloud);
  }
  // Only now: a link must not race the choice of the first page, nor that of a later launch.
  if (launch !== launches) return;
  logger.info('init applink helper');
  openLinks(store);
}

/**
 * Goes on with the account that the device knows, or to the sign-in. Whoever signs in or out before
 * the configuration is there keeps their page. `done` does not wait for the page.
 */
export function softStart(done?: () => void): void {
  const hasChanged = watchAccount();
  getRemoteConfig((cloud) => {
    store.dispatch(updateCloudData(cloud));
    restoreSession(cloud, hasChanged);
    done?.();
  });
}
