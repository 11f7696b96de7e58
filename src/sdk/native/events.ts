import { DeviceEventEmitter, NativeEventEmitter } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

export interface Tokens {
  jwt: string;
  tokentype?: string;
  refresh: string;
}

/** What is new since the last report. Sent after each game, and when the game runner has closed. */
export interface GameEndReport {
  /** "learning_path" if a level was completed, "scene_logo" if a scene has a new picture. */
  updated?: string[] | null;
  /** Whether the game runner has closed. */
  isQuit?: boolean | null;
  /** Seconds played. */
  duration?: number | null;
}

/** Events that the native side emits. */
export interface DeviceEvents {
  /** The response to `refreshToken`. Has no tokens if the refresh failed. */
  KavuniTokenRefreshed: Partial<Tokens>;
  /** The native side has renewed the tokens, which may happen without a request. */
  KavuniTokenUpdated: Tokens;
  /** The account was removed from the device, for example in the system's settings. */
  KavuniAccountRemoved: { email: string };
  /** A running game saves its state. `data` is missing if the game has cleared it. */
  SaveLocalSettings: { game: string; data?: string | null };
  KavuniGameEnd: GameEndReport;
  /** The URL to which a short link leads. */
  KavuniDynamicUrlReceived: { url: string };
}

export const onDeviceEvent = <Name extends keyof DeviceEvents>(
  name: Name,
  listener: (payload: DeviceEvents[Name]) => void,
): { remove(): void } => DeviceEventEmitter.addListener(name, listener as never);

/** Events that the game runner emits. */
interface RunnerEvents {
  StarsEarned: { stars: number };
  /** A grown-up has asked for the game's settings on its pause screen. Emitted when the runner has closed. */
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
