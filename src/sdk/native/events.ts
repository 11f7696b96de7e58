import { DeviceEventEmitter, NativeEventEmitter } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

export interface Tokens {
  jwt: string;
  /** May be missing, as in the answer to a sign-in. */
  tokentype?: string;
  refresh: string;
}

/** After each game, and when the runner has closed: what is new since the last report. */
export interface GameEndReport {
  /** "learning_path" and "scene_logo" when a game changed them. */
  updated?: string[] | null;
  /** Whether nothing of the runner is left. */
  isQuit?: boolean | null;
  /** Seconds of play. */
  duration?: number | null;
}

/** What the phone's native side tells the app by itself. */
export interface DeviceEvents {
  /** Without tokens when they could not be refreshed. */
  KavuniTokenRefreshed: Partial<Tokens>;
  /** Tokens that the native side has renewed by itself. */
  KavuniTokenUpdated: Tokens;
  /** The account was taken off the device in the system's settings. */
  KavuniAccountRemoved: { email: string };
  /** A running game keeps its own state. It may have none any more. */
  SaveLocalSettings: { game: string; data?: string | null };
  KavuniGameEnd: GameEndReport;
  /** A short link that the native side has resolved. */
  KavuniDynamicUrlReceived: { url: string };
}

export const onDeviceEvent = <Name extends keyof DeviceEvents>(
  name: Name,
  listener: (payload: DeviceEvents[Name]) => void,
): { remove(): void } => DeviceEventEmitter.addListener(name, listener as never);

/** What a running game tells. */
export interface RunnerEvents {
  StarsEarned: { stars: number };
  /** From its pause screen. */
  OpenGameSettings: { game: string };
}

export const onRunnerEvent = <Name extends keyof RunnerEvents>(
  name: Name,
  listener: (payload: RunnerEvents[Name]) => void,
): { remove(): void } => {
  const emitter = IS_IOS
    ? new NativeEventEmitter(modules.KavuniUtils as never)
    : DeviceEventEmitter;
  return emitter.addListener(name, listener as never);
};
