import { app, noteSignOut } from '#sdk/app.ts';
import { modules } from '#sdk/native/modules.ts';
import { accountExits, logout } from '#sdk/session/index.ts';

/** The caller resets the store and leaves the page. */
export async function signOut(keepsData = false): Promise<true> {
  noteSignOut();
  const { store, userScope } = app();
  store.dispatch({ type: 'AuthChange', group: userScope, active: false });
  await logout(keepsData);
  await modules.AccountModule?.logout();
  return true;
}

/**
 * True when the device no longer holds the account, which is then signed out here too. Nobody here has
 * chosen that: its data waits for it to come back, and is deleted when another account signs in.
 */
export const signOutIfRemoved = async (email: string): Promise<boolean> =>
  (await accountExits(email)) ? false : signOut(true);
