import { calculateUserConfigStatus } from '#app/actions.ts';
import { App } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { initLocalization, Languages } from '#i18n/language.ts';
import { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { runForAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { ABService } from '#sdk/rpc/clients.ts';
import type { Session } from '#sdk/session/index.ts';
import { getBlobDecoded, setBlob } from '#sdk/storage/index.ts';

const logger = createLogger('bootstrap.ab');
export const STATUS_KEY = 'ABTEST_USER_STATUS';

export const storedStatus = (): UserStatus | undefined => getBlobDecoded(STATUS_KEY, UserStatus);

/** Applies the user's A/B test groups, which select remote settings and texts. */
export function applyStatus(testStatus: UserStatus): void {
  store.dispatch({ type: 'ConfigTestStatusUpdate', testStatus });
  store.dispatch(calculateUserConfigStatus(testStatus));
  store.dispatch({ type: 'ConfigABTestApplied' });
  // The speech app is in English, whatever language the family has chosen.
  const fixedLanguage = App.select({ speech: Languages.en });
  initLocalization(fixedLanguage ?? store.getState().common.language, testStatus);
}

function applyAndStore(status: UserStatus): void {
  applyStatus(status);
  setBlob(STATUS_KEY, status, UserStatus);
}

function applyStoredStatus(): void {
  try {
    const status = storedStatus();
    if (status) applyStatus(status);
  } catch (error) {
    logger.info('failed to parse abtest status object', error);
  }
}

export function checkAbTests({ result }: { result: { userConfig?: UserStatus } }): void {
  if (result.userConfig) applyAndStore(result.userConfig);
}

const requestStatus = ({ profileID }: Session, extraFields?: { os: string }): Promise<UserStatus> =>
  runForAccount(() =>
    new ABService().statusOfUser({
      userId: profileID,
      appId: deviceinfo.bundleId,
      appVersion: deviceinfo.appVersion,
      country: deviceinfo.deviceCountry,
      ...extraFields,
    }),
  );

/** Requests and applies the user's test groups. If that fails, the stored ones stay in use. */
export async function checkAbTestsFromRemote(session: Session): Promise<void> {
  applyStoredStatus();
  try {
    applyAndStore(await requestStatus(session));
  } catch (error) {
    logger.info('failed to get user abtest status, using last cache:', error);
    store.dispatch({ type: 'ConfigABTestApplied' });
  }
}

/** Like `checkAbTestsFromRemote`, but rejects if the request fails. */
export async function checkAbTestsInPlace(session: Session): Promise<void> {
  applyStoredStatus();
  applyAndStore(await requestStatus(session, { os: OPERATING_SYSTEM }));
}
