import { calculateUserConfigStatus } from '#app/actions.ts';
import { App } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { initLocalization, Languages } from '#i18n/language.ts';
import { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { ofThisAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { ABService } from '#sdk/rpc/clients.ts';
import type { Session } from '#sdk/session/index.ts';
import { getBlobDecoded, setBlob } from '#sdk/storage/index.ts';

const logger = createLogger('bootstrap.ab');
export const STATUS_KEY = 'ABTEST_USER_STATUS';

export const storedStatus = (): UserStatus | undefined => getBlobDecoded(STATUS_KEY, UserStatus);

/** The test groups of the user decide on remote settings and texts. */
export function applyStatus(testStatus: UserStatus): void {
  store.dispatch({ type: 'ConfigTestStatusUpdate', testStatus });
  store.dispatch(calculateUserConfigStatus(testStatus));
  store.dispatch({ type: 'ConfigABTestApplied' });
  // The speech app's pages are in English, whatever the family speaks.
  const own = App.select({ speech: Languages.en });
  initLocalization(own ?? store.getState().common.language, testStatus);
}

function applyNew(status: UserStatus): void {
  applyStatus(status);
  setBlob(STATUS_KEY, status, UserStatus);
}

function applyStored(): void {
  try {
    const status = storedStatus();
    if (status) applyStatus(status);
  } catch (error) {
    logger.info('failed to parse abtest status object', error);
  }
}

/** Applies what came with the start-up data. */
export function checkAbTests({ result }: { result: { userConfig?: UserStatus } }): void {
  if (result.userConfig) applyNew(result.userConfig);
}

const ask = ({ profileID }: Session, more?: { os: string }): Promise<UserStatus> =>
  ofThisAccount(() =>
    new ABService().statusOfUser({
      userId: profileID,
      appId: deviceinfo.bundleId,
      appVersion: deviceinfo.appVersion,
      country: deviceinfo.deviceCountry,
      ...more,
    }),
  );

/** Never fails: without an answer the last status stays. */
export async function checkAbTestsFromRemote(session: Session): Promise<void> {
  applyStored();
  try {
    applyNew(await ask(session));
  } catch (error) {
    logger.info('failed to get user abtest status, using last cache:', error);
    store.dispatch({ type: 'ConfigABTestApplied' });
  }
}

/** Fails when there is no answer. */
export async function checkAbTestsInPlace(session: Session): Promise<void> {
  applyStored();
  applyNew(await ask(session, { os: OPERATING_SYSTEM }));
}
