import { store } from '#app/store/index.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';
import { getItem, HasSignInMethodKey, setItem } from '#sdk/storage/index.ts';

/**
 * Saves that the account now has a sign-in method. Until the next refresh, the access token may still
 * contain the anonymous e-mail address.
 */
export const markSignInMethodAdded = (): void => setItem(HasSignInMethodKey, 'true');

/** Whether the parent can sign in to the account again after a sign-out: not if it is anonymous. */
export const hasSignInMethod = (): boolean =>
  !isAnonymous(store.getState().config.session?.email ?? '') ||
  getItem(HasSignInMethodKey) !== null;
