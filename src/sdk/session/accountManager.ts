import { config, staticData } from '#sdk/config.ts';
import { leavePictures } from '#sdk/familyPictures.ts';
import { createLogger } from '#sdk/logger.ts';
import { onDeviceEvent, type Tokens } from '#sdk/native/events.ts';
import { GoogleSignin } from '#sdk/native/google.ts';
import { modules, type SavedSession } from '#sdk/native/modules.ts';
import { forgot } from '#sdk/native/notifications.ts';
import {
  forgetSession,
  offlineSession,
  removeAll_DoNotCallOrYouWillBeFired,
} from '#sdk/storage/index.ts';

const logger = createLogger('session');
const manager = modules.KavuniAccountManager;
const REFRESH_LIMIT = 60_000;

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

export const accountExits = (_email?: string): Promise<boolean> =>
  manager.getSession().then(
    () => true,
    () => false,
  );

/** Empties what the app has kept of any account, its settings included. Only pictures may wait for it. */
export function forgetAccountData(): void {
  leavePictures();
  const wiped = removeAll_DoNotCallOrYouWillBeFired();
  if (!wiped.is_ok) throw new Error(`the account's data is still on the device: ${wiped.error}`);
}

function signOutOfGoogle(): void {
  GoogleSignin?.signOut().catch(() => {});
}

/**
 * Forgets the account on this device, and unless told otherwise its data. A step that fails does not
 * keep the others from running.
 */
export async function logout(keepsData = false): Promise<true> {
  const failures: unknown[] = [];
  const forgetData = keepsData ? forgetSession : forgetAccountData;
  for (const step of [manager.removeAccounts, forgetData, signOutOfGoogle, forgot]) {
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
    const end = () => {
      clearTimeout(timer);
      subscription.remove();
    };
    const subscription = onDeviceEvent('KavuniTokenRefreshed', (tokens) => {
      const { jwt, tokentype, refresh } = tokens ?? {};
      end();
      if (jwt && refresh) resolve({ jwt, tokentype, refresh });
      else reject(new Error('the tokens could not be refreshed'));
    });
    const timer = setTimeout(() => {
      end();
      reject(new Error('no answer to the refresh of the tokens'));
    }, REFRESH_LIMIT);
    manager.refreshToken(accounts, clientID);
  });
}
