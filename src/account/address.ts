import { store } from '#app/store/index.ts';
import { isAnonymous } from '#sdk/accounts/index.ts';
import { getItem, HasAddressKey, setItem } from '#sdk/storage/index.ts';

/** The account has just got a way to sign in to it. Its tokens tell of that once they are renewed. */
export const noteAddress = (): void => setItem(HasAddressKey, 'true');

/** Without an address nobody could ever sign in to the account again. */
export const hasAddress = (): boolean =>
  !isAnonymous(store.getState().config.session?.email ?? '') || getItem(HasAddressKey) !== null;
