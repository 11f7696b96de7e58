import { APP_HOST } from '#sdk/settings.ts';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

export const deviceinfo = modules.DeviceInfo;

/** UTC offset. Don't cache it: the family may travel while the app is open. */
export const timezoneSeconds = (): number => -new Date().getTimezoneOffset() * 60;

/** UTC offset in whole hours, rounded down. */
export const timezone = (): number => Math.floor(timezoneSeconds() / 3600);

const ANDROID_CAPABILITIES = [
  'android',
  'premium',
  'tts',
  'sandbox',
  'speech',
  'wasm',
  'scene',
  'file',
];

/**
 * Features that this build offers to games. Sent with requests for games: the services leave out games that
 * need other features.
 */
export const capabilities: readonly string[] = IS_IOS
  ? (modules.KavuniModule?.capabilities ?? '').split(',')
  : deviceinfo.edition === 'corvanta'
    ? [...ANDROID_CAPABILITIES, 'corvanta-ml']
    : ANDROID_CAPABILITIES;

export const UrlOrigin =
  deviceinfo.edition === 'corvanta' ? 'lumestaravin://app' : `kavunifamily://${APP_HOST}`;
