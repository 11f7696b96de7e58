import { app, markAccountLeft } from '#sdk/app.ts';
import { modules } from '#sdk/native/modules.ts';
import { accountExits, logout } from '#sdk/session/index.ts';

/** The caller must reset the store and leave the page. */
export async function signOut(shouldKeepData = false): Promise<true> {
  markAccountLeft();
  const { store, userScope } = app();
  store.dispatch({ type: 'AuthChange', group: userScope, active: false });
  await logout(shouldKeepData);
  await modules.AccountModule?.logout();
  return true;
}

/**
 * Returns whether the account has been removed from the device. The user didn't ask to sign out
 * here, so the data stays until another account signs in.
 */
export const signOutIfRemoved = async (email: string): Promise<boolean> =>
  (await accountExits(email)) ? false : signOut(true);
