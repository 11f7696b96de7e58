import { openSwitchedAccountBy } from '#account/switchAccount.ts';
import { setSession } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { store } from '#app/store/index.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { createLogger } from '#sdk/logger.ts';
import type { Session } from '#sdk/session/index.ts';
import { cachedProfile, forgetReadAhead } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { initAccount } from './account.ts';
import { alertFailedEntry, openSwitchedAccount } from './boarding/account.ts';
import { nameOldPhotos } from './photos.ts';

const logger = createLogger('bootstrap');

const setSignedIn = (active: boolean) =>
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active });

/** Goes on with the account that the device knows, or to the welcome. */
export async function startSpeech(
  session: Session | undefined,
  cloud: KavuniServices,
): Promise<void> {
  openSwitchedAccountBy(openSwitchedAccount);
  nameOldPhotos(session?.profileID ?? readable(cachedProfile)?.id);
  let name = 'Boarding';
  let failure: unknown;
  if (session) {
    store.dispatch(setSession(session));
    setSignedIn(true);
    try {
      await initAccount(session, cloud);
      name = 'Home';
    } catch (error) {
      logger.error(error);
      failure = error;
    }
    // Whoever has changed the session in the meantime has chosen a page too.
    if (store.getState().config.session !== session) return;
    // No link leads from the welcome to pages that need the account.
    if (failure) setSignedIn(false);
  }
  forgetReadAhead();
  setFirstPage({ name });
  if (failure) alertFailedEntry(failure);
  logger.info('first page', name);
}
