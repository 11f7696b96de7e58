import { app } from '#sdk/app.ts';
import { modules } from '#sdk/native/modules.ts';
import { accountExits, logout } from '#sdk/session/index.ts';

/** The caller resets the store and leaves the page. */
export async function signOut(): Promise<true> {
  const { store, userScope } = app();
  store.dispatch({ type: 'AuthChange', group: userScope, active: false });
  await logout();
  await modules.AccountModule?.logout();
  return true;
}

/** True when the device no longer holds the account, which is then signed out here too. */
export const signOutIfRemoved = async (email: string): Promise<boolean> =>
  (await accountExits(email)) ? false : signOut();
