import type { DeviceInfo } from '#sdk/native/modules.ts';
import type { Connector } from '../../backend/dev-tokens.ts';
import type { Device } from '../device.ts';
import { frame } from './frame.ts';
import type { SignInOutcome } from './providers.ts';

/** How the page, or a test, reaches the device's Node side. */
export interface Bridge {
  /** Blocks until the answer is there. */
  call(method: string, args: unknown[]): unknown;
  request(method: string, args: unknown[]): Promise<unknown>;
  /** Events that the Node side sends by itself. */
  subscribe(listener: (name: string, payload: unknown) => void): void;
}

/** Something the app asked of the device that a browser cannot show. */
export interface Asked {
  kind: 'notification' | 'analytics' | 'sound' | 'speech' | 'system' | 'link';
  what: string;
  detail?: unknown;
}

/** The build's addresses, set by whoever starts the shell. */
export interface ShellSettings {
  discovery: string;
  issuer: string;
  accounts: string;
  /** Base64 of the encoded remote configuration. */
  cloud: string;
  gameContent: string;
  website: string;
  /** Of the source, in eight hexadecimal digits. */
  revision: string;
}

/** Plays games over the app; takes the base64 of `StartGame` messages. */
export interface GameRunner {
  open(message: string, hasCamera: boolean): void;
  addToQueue(message: string): void;
}

/** The phone's own screen for speech exercises; takes the base64 of `StartNativeExercise`. */
export interface ExerciseScreen {
  start(message: string): void;
  next(message: string): void;
}

export interface Shell {
  device: Device;
  info: DeviceInfo;
  settings: ShellSettings;
  bridge: Bridge;
  /** Silent: sounds and speech are only recorded. */
  silent: boolean;
  /** How sign-ins with a provider end, where nobody shall be asked. */
  signIns?: Partial<Record<Connector, SignInOutcome>>;
  /** Capital letters follow the page's language: Turkish has an İ. */
  showLanguage?: (language: string) => void;
  /** Absent where nobody plays: games are then only asked for. */
  games?: GameRunner;
  /** The same for speech exercises. */
  exercises?: ExerciseScreen;
  asked: Asked[];
}

declare global {
  var kavuniShell: Shell | undefined;
}

export function shell(): Shell {
  if (!globalThis.kavuniShell) throw new Error('The pretend device was not set up before the app');
  return globalThis.kavuniShell;
}

export function ask(kind: Asked['kind'], what: string, detail?: unknown): void {
  const asked = { kind, what, detail };
  shell().asked.push(asked);
  frame()?.asked(asked);
}

/** What the server writes into the app's page. */
export interface PageSetup extends Pick<Shell, 'device' | 'info' | 'settings' | 'silent'> {
  secret: string;
  visit: string;
  /** How far the clock has been set forward, in ms. */
  ahead: number;
  systemdb: unknown;
}
