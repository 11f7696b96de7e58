import { DeviceEventEmitter } from 'react-native';

export interface Tokens {
  jwt: string;
  tokentype: string;
  refresh: string;
}

/** What the phone's native side tells the app by itself. */
export interface DeviceEvents {
  /** Without tokens when they could not be refreshed. */
  KavuniTokenRefreshed: Partial<Tokens>;
  /** A short link that the native side has resolved. */
  KavuniDynamicUrlReceived: { url: string };
}

export const onDeviceEvent = <Name extends keyof DeviceEvents>(
  name: Name,
  listener: (payload: DeviceEvents[Name]) => void,
): { remove(): void } => DeviceEventEmitter.addListener(name, listener as never);
