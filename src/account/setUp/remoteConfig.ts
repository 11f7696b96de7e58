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
import { readable } from '#sdk/storage/readable.ts';

const logger = createLogger('bootstrap.cloudconfig');
/** A service that takes the call and never answers must not keep the app from starting. */
const ANSWER_LIMIT = 10_000;

const use = ({ services }: KavuniServices) => updateServiceAddresses(config().discovery, services);

async function fetchConfig(): Promise<KavuniServices> {
  const { discovery, environment } = config();
  const { appVersion, bundleId, deviceCountry } = deviceinfo;
  const cloud = await new Discovery(discovery).get({
    environment,
    sdkVersion: appVersion,
    osName: OPERATING_SYSTEM,
    countryCode: deviceCountry,
    appBundleId: bundleId,
    appBundleVersion: appVersion,
  });
  if (cloud.inMaintenance) announceMaintenance();
  // Kept, such an answer would sign everybody out at each start.
  if (!cloud.issuer) throw new Error('a configuration without an issuer');
  use(cloud);
  store.dispatch(updateCloudData(cloud));
  saveCloudConfig(cloud);
  return cloud;
}

/**
 * Calls back once: with the configuration of an earlier run at once, else with a fetched one, else
 * with the one that the app was built with. It is fetched anew in any case.
 */
export function getRemoteConfig(callback: (cloud: KavuniServices) => void): void {
  let isAnswered = false;
  const answer = (cloud: KavuniServices) => {
    if (isAnswered) return;
    isAnswered = true;
    clearTimeout(timer);
    callback(cloud);
  };
  const answerBuiltIn = () => {
    if (isAnswered) return;
    const cloud = staticData();
    use(cloud);
    answer(cloud);
  };
  const cached = readable(restoreCloudConfig);
  const timer = cached ? undefined : setTimeout(answerBuiltIn, ANSWER_LIMIT);
  updateServiceAddresses(config().discovery, cached?.services);
  if (cached) answer(cached);

  fetchConfig().then(
    (cloud) => {
      if (cached) logger.info('getting lazy remote config completed');
      answer(cloud);
    },
    ({ code, message }) => {
      logger.info(cached ? 'failed to get remote config' : 'discovery get failed', code, message);
      answerBuiltIn();
    },
  );
}
