import { updateCloudData } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { announceMaintenance } from '#common/maintenance.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { config, staticData } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { Discovery } from '#sdk/rpc/clients.ts';
import { updateServiceAddresses } from '#sdk/rpc/transport.ts';
import { restoreCloudConfig, saveCloudConfig } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';

const logger = createLogger('bootstrap.cloudconfig');
/** The app must start even if the service accepts the request and never responds. */
const RESPONSE_TIMEOUT_MS = 10_000;

const applyServices = ({ services }: KavuniServices) =>
  updateServiceAddresses(config().discovery, services);

async function fetchConfig(): Promise<KavuniServices> {
  const { discovery, environment } = config();
  const { appVersion, bundleId, deviceCountry } = deviceinfo;
  const remoteConfig = await new Discovery(discovery).get({
    environment,
    sdkVersion: appVersion,
    osName: OPERATING_SYSTEM,
    countryCode: deviceCountry,
    appBundleId: bundleId,
    appBundleVersion: appVersion,
  });
  if (remoteConfig.inMaintenance) announceMaintenance();
  // A cached configuration without an issuer would sign everybody out at each start.
  if (!remoteConfig.issuer) throw new Error('the configuration has no issuer');
  applyServices(remoteConfig);
  store.dispatch(updateCloudData(remoteConfig));
  saveCloudConfig(remoteConfig);
  return remoteConfig;
}

/**
 * Calls back once. If there is a cached configuration, passes it at once. Otherwise passes the
 * fetched one, or the built-in one if the request fails or takes too long. Always fetches a new
 * configuration.
 */
export function getRemoteConfig(callback: (remoteConfig: KavuniServices) => void): void {
  let hasCalledBack = false;
  const callBackOnce = (remoteConfig: KavuniServices) => {
    if (hasCalledBack) return;
    hasCalledBack = true;
    clearTimeout(timer);
    callback(remoteConfig);
  };
  const callBackWithBuiltIn = () => {
    if (hasCalledBack) return;
    const remoteConfig = staticData();
    applyServices(remoteConfig);
    callBackOnce(remoteConfig);
  };
  const cachedConfig = tryRead(restoreCloudConfig);
  const timer = cachedConfig ? undefined : setTimeout(callBackWithBuiltIn, RESPONSE_TIMEOUT_MS);
  updateServiceAddresses(config().discovery, cachedConfig?.services);
  if (cachedConfig) callBackOnce(cachedConfig);

  fetchConfig().then(
    (remoteConfig) => {
      if (cachedConfig) logger.info('getting lazy remote config completed');
      callBackOnce(remoteConfig);
    },
    ({ code, message }) => {
      logger.info(
        cachedConfig ? 'failed to get remote config' : 'discovery get failed',
        code,
        message,
      );
      callBackWithBuiltIn();
    },
  );
}
