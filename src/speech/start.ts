import { setAccountOpener } from '#account/switchAccount.ts';
import { setSession } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { store } from '#app/store/index.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { createLogger } from '#sdk/logger.ts';
import type { Session } from '#sdk/session/index.ts';
import { cachedProfile, clearReadAhead } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { initAccount } from './account.ts';
import { alertOpeningFailure, openSwitchedAccount } from './boarding/account.ts';
import { addPhotoOwners } from './photos.ts';

const logger = createLogger('bootstrap');

const setSignedIn = (active: boolean) =>
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active });

/** Opens the home page of the account that is signed in, or the welcome screen. */
export async function startSpeech(
  session: Session | undefined,
  cloud: KavuniServices,
): Promise<void> {
  setAccountOpener(openSwitchedAccount);
  addPhotoOwners(session?.profileID ?? tryRead(cachedProfile)?.id);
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
    // A sign-in or sign-out in the meantime has already opened its own page.
    if (store.getState().config.session !== session) return;
    // Links must not lead from the welcome screen to pages that need an account.
    if (failure) setSignedIn(false);
  }
  clearReadAhead();
  setFirstPage({ name });
  if (failure) alertOpeningFailure(failure);
  logger.info('first page', name);
}
