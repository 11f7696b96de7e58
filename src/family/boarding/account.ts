import type { Init } from '#account/delegate.ts';
import { initAccount } from '#account/setUp/account.ts';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { t } from '#i18n/lookup.ts';

/**
 * Loads the account that has just signed in. An account without children is fine; one without any
 * data would only be sent back to the boarding screen, so that is a failure to tell the parent of.
 */
export const initFamilyAccount: Init = async (session, cloud, isNewLogin) => {
  const hasChildren = await initAccount(session, cloud, isNewLogin);
  if (!hasChildren && !hasAuthorizationOf(AUTHORIZATION_USER))
    throw Object.assign(new Error(t('boarding.noInternetError')), { code: 'networkError' });
};
