import type { Init } from '#account/delegate.ts';
import { initAccount } from '#account/setUp/account.ts';
import { clearDevice } from '#account/switchAccount.ts';
import { initialData } from '#app/actions.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { sendWaiting } from '#common/waiting.ts';
import { t } from '#i18n/lookup.ts';
import { cachedProfile } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';

/**
 * Loads the account that has just signed in. An account without children is fine; one without any
 * data would only be sent back to the boarding screen, so that is a failure to tell the parent of.
 */
export const initFamilyAccount: Init = async (session, cloud, isNewLogin) => {
  // An account that could not be started, or was ended elsewhere, is still in the app's own data.
  const left = readable(cachedProfile);
  if (left && left.id !== session.profileID) {
    clearDevice(cloud);
    store.dispatch(initialData());
  }
  const hasChildren = await initAccount(session, cloud, isNewLogin);
  if (!hasChildren && !hasAuthorizationOf(AUTHORIZATION_USER))
    throw Object.assign(new Error(t('boarding.noInternetError')), { code: 'networkError' });
  // The account may have been ended elsewhere while something of it still waited here.
  sendWaiting();
};
