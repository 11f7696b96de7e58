import { config, staticData } from '#sdk/config.ts';
import { hidePictures } from '#sdk/familyPictures.ts';
import { createLogger } from '#sdk/logger.ts';
import { onDeviceEvent, type Tokens } from '#sdk/native/events.ts';
import { GoogleSignin } from '#sdk/native/google.ts';
import { modules, type SavedSession } from '#sdk/native/modules.ts';
import { forgot } from '#sdk/native/notifications.ts';
import {
  deleteSession,
  offlineSession,
  removeAll_DoNotCallOrYouWillBeFired,
} from '#sdk/storage/index.ts';

const logger = createLogger('session');
const manager = modules.KavuniAccountManager;
const REFRESH_TIMEOUT_MS = 60_000;

export const saveSession = (session: SavedSession): void => manager.saveSession(session);

export async function previousSessionDataIfExist(): Promise<SavedSession | undefined> {
  const { clientID, environment } = config();
  manager.prepare(staticData().accounts, clientID, environment);
  try {
    const session = await manager.getSession();
    logger.info('KavuniAccountManager.getSession complete');
    return session;
  } catch {
    const session = offlineSession();
    if (session?.email && session.jwt && session.profileid) saveSession(session);
    return session;
  }
}

/** Whether an account is saved on the phone, whatever its e-mail address. */
export const accountExits = (_email?: string): Promise<boolean> =>
  manager.getSession().then(
    () => true,
    () => false,
  );

/** Deletes the data and settings of all accounts from the device. Hides the pictures that it keeps. */
export function deleteAccountData(): void {
  hidePictures();
  const result = removeAll_DoNotCallOrYouWillBeFired();
  if (!result.is_ok) throw new Error(`failed to delete the account's data: ${result.error}`);
}

function signOutOfGoogle(): void {
  GoogleSignin?.signOut().catch(() => {});
}

/**
 * Removes the account from this device. If a step fails, the others still run, and the first error is
 * thrown at the end.
 */
export async function logout(shouldKeepData = false): Promise<true> {
  const failures: unknown[] = [];
  const deleteData = shouldKeepData ? deleteSession : deleteAccountData;
  for (const step of [manager.removeAccounts, deleteData, signOutOfGoogle, forgot]) {
    try {
      step.call(manager);
    } catch (error) {
      failures.push(error);
    }
  }
  if (failures.length) throw failures[0];
  return true;
}

export function refreshToken(accounts: string, clientID: string): Promise<Tokens> {
  return new Promise((resolve, reject) => {
    const stopWaiting = () => {
      clearTimeout(timer);
      subscription.remove();
    };
    const subscription = onDeviceEvent('KavuniTokenRefreshed', (tokens) => {
      const { jwt, tokentype, refresh } = tokens ?? {};
      stopWaiting();
      if (jwt && refresh) resolve({ jwt, tokentype, refresh });
      else reject(new Error('failed to refresh the tokens'));
    });
    const timer = setTimeout(() => {
      stopWaiting();
      reject(new Error('refreshing the tokens took too long'));
    }, REFRESH_TIMEOUT_MS);
    manager.refreshToken(accounts, clientID);
  });
}
