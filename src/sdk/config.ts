import { fromBase64, toBase64 } from '#messages/base64.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { readText } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { findHost } from '#sdk/native/host.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import {
  ACCOUNTS,
  CLOUD,
  DISCOVERY,
  GAME_CONTENT,
  GOOGLE_CLIENT_ID,
  ISSUER,
} from '#sdk/settings.ts';

interface BuildConfig {
  clientID: string;
  /** Host and port of the services' gateway. */
  discovery: string;
  environment: string;
  google: string;
  /** Initial value of the remote configuration: a `KavuniServices` message as base64. */
  cloud: string;
  gameProxy?: GameProxy;
}

const ENVIRONMENT = 'production';

function builtInCloudConfig(): string {
  return toBase64(
    KavuniServices.encode({
      environment: ENVIRONMENT,
      isProduction: true,
      useTls: true,
      issuer: ISSUER,
      accounts: ACCOUNTS,
      gameContent: GAME_CONTENT,
      // Analytics need this entry. Services without an entry are called at the same address.
      services: { listener: DISCOVERY },
    }),
  );
}

type GameProxy = Record<'android' | 'ios', Partial<Record<string, string>>>;

// Files from these URLs run as code, so an unencrypted URL is only allowed for loopback.
const proxyRoots = { staging: `${GAME_CONTENT}/s/`, production: `${GAME_CONTENT}/p/` };

/** Where the local game server gets files that the device lacks, by platform and environment. */
export const gameProxy: GameProxy = { android: proxyRoots, ios: proxyRoots };

const buildConfig: BuildConfig = {
  clientID: 'wkrtbuvexqa81d7756ja@kavuni',
  discovery: DISCOVERY,
  environment: ENVIRONMENT,
  google: GOOGLE_CLIENT_ID,
  cloud: CLOUD || builtInCloudConfig(),
};

let configOverride: BuildConfig | undefined;

function readConfigOverride(): void {
  const file = readText(`${deviceinfo.mainBundleDirectory}/kavuni_config.json`);
  if (!file.is_ok || !file.value) return;
  try {
    configOverride = JSON.parse(file.value);
  } catch {
    createLogger('sdk.config').error(
      'kavuni_config.json is not valid JSON, using the built-in values',
    );
  }
}

if (IS_IOS) {
  // The host object may only appear just after this script has started.
  if (findHost()) readConfigOverride();
  else setTimeout(readConfigOverride, 16);
}

export const config = (): BuildConfig => configOverride ?? buildConfig;

/** Returns the service URLs and settings built into the app. The store has those fetched later. */
export const staticData = (): KavuniServices =>
  KavuniServices.decode(fromBase64(config().cloud ?? ''));
