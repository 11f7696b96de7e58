import { APP_HOST } from '#sdk/settings.ts';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

export const deviceinfo = modules.DeviceInfo;

/** From UTC, by the clock that days are reckoned by: the app may stay open while the family travels. */
export const timezoneSeconds = (): number => -new Date().getTimezoneOffset() * 60;

/** Whole hours from UTC, rounded toward the west. */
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

/** What this build can play, told to the backend with every list of games it asks for. */
export const capabilities: readonly string[] = IS_IOS
  ? (modules.KavuniModule?.capabilities ?? '').split(',')
  : deviceinfo.edition === 'corvanta'
    ? [...ANDROID_CAPABILITIES, 'corvanta-ml']
    : ANDROID_CAPABILITIES;

export const UrlOrigin =
  deviceinfo.edition === 'corvanta' ? 'lumestaravin://app' : `kavunifamily://${APP_HOST}`;
