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

export interface BuildConfig {
  clientID: string;
  /** Host and port of the services' gateway. */
  discovery: string;
  environment: string;
  google: string;
  /** Base64 of the remote configuration that holds until one was fetched. */
  cloud: string;
  gameProxy?: GameProxy;
}

const ENVIRONMENT = 'production';

function builtInCloud(): string {
  return toBase64(
    KavuniServices.encode({
      environment: ENVIRONMENT,
      isProduction: true,
      useTls: true,
      issuer: ISSUER,
      accounts: ACCOUNTS,
      gameContent: GAME_CONTENT,
      // Whatever is not named here is reached through the gateway.
      services: { listener: DISCOVERY },
    }),
  );
}

type GameProxy = Record<'android' | 'ios', Partial<Record<string, string>>>;

// What comes from here is run as code: an address without encryption is for loopback only.
const proxyRoots = { staging: `${GAME_CONTENT}/s/`, production: `${GAME_CONTENT}/p/` };

/** Where the local game server finds what is not on the device, by system and environment. */
export const gameProxy: GameProxy = { android: proxyRoots, ios: proxyRoots };

const buildConfig: BuildConfig = {
  clientID: 'wkrtbuvexqa81d7756ja@kavuni',
  discovery: DISCOVERY,
  environment: ENVIRONMENT,
  google: GOOGLE_CLIENT_ID,
  cloud: CLOUD || builtInCloud(),
};

let override: BuildConfig | undefined;

function readOverride(): void {
  const file = readText(`${deviceinfo.mainBundleDirectory}/kavuni_config.json`);
  if (!file.is_ok || !file.value) return;
  try {
    override = JSON.parse(file.value);
  } catch {
    createLogger('sdk.config').error('kavuni_config.json is no JSON; the built-in values hold');
  }
}

if (IS_IOS) {
  if (findHost()) readOverride();
  else setTimeout(readOverride, 16);
}

export const config = (): BuildConfig => override ?? buildConfig;

/** The remote configuration that the app was built with. */
export const staticData = (): KavuniServices =>
  KavuniServices.decode(fromBase64(config().cloud ?? ''));
