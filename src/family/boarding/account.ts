import type { LoadAccount } from '#account/delegate.ts';
import { initAccount } from '#account/setUp/account.ts';
import { clearDevice } from '#account/switchAccount.ts';
import { initialData } from '#app/actions.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { sendUnsent } from '#common/unsentData.ts';
import { t } from '#i18n/lookup.ts';
import { cachedProfile } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';

/**
 * Loads the account that has just signed in. Throws if its profile can't be loaded: otherwise the app
 * would return to the boarding screen without a message. An account without children is no error.
 */
export const initFamilyAccount: LoadAccount = async (session, cloud, isNewLogin) => {
  // The app may still store another account, which failed to load or was removed from the phone.
  const storedProfile = tryRead(cachedProfile);
  if (storedProfile && storedProfile.id !== session.profileID) {
    clearDevice(cloud);
    store.dispatch(initialData());
  }
  const hasChildren = await initAccount(session, cloud, isNewLogin);
  if (!hasChildren && !hasAuthorizationOf(AUTHORIZATION_USER))
    throw Object.assign(new Error(t('boarding.noInternetError')), { code: 'networkError' });
  // If the account was removed from the phone earlier, the app may still have its unsent data.
  sendUnsent();
};
