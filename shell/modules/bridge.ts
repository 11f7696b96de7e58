import type { DeviceInfo } from '#sdk/native/modules.ts';
import type { Connector } from '../../backend/dev-tokens.ts';
import type { Device } from '../device.ts';
import { frame } from './frame.ts';
import type { SignInOutcome } from './providers.ts';

/** Calls the host object and the native modules that run in Node, from the page or from a test. */
export interface Bridge {
  /** Blocks until the result has arrived. */
  call(method: string, args: unknown[]): unknown;
  request(method: string, args: unknown[]): Promise<unknown>;
  /** Calls the listener with each event of the native modules in Node. */
  subscribe(listener: (name: string, payload: unknown) => void): void;
}

/** A call from the app to the device, recorded for tests and for the list beside the phone. */
export interface DeviceCall {
  kind: 'notification' | 'analytics' | 'sound' | 'speech' | 'system' | 'link';
  /** What the app requested, such as "open settings", or the text, sound or link. */
  what: string;
  detail?: unknown;
}

/** Settings of the app's build, such as the URLs of the services. */
export interface ShellSettings {
  discovery: string;
  issuer: string;
  accounts: string;
  /** Base64 of the encoded remote configuration. */
  cloud: string;
  gameContent: string;
  website: string;
  /** First eight digits of the Git commit. */
  revision: string;
}

/** Plays games on top of the app. Each message is an encoded `StartGame` in base64. */
interface GameRunner {
  open(message: string, hasCamera: boolean): void;
  addToQueue(message: string): void;
}

/** The native screen for speech exercises. Each message is an encoded `StartNativeExercise` in base64. */
export interface ExerciseScreen {
  start(message: string): void;
  next(message: string): void;
}

export interface Shell {
  device: Device;
  info: DeviceInfo;
  settings: ShellSettings;
  bridge: Bridge;
  /** Whether sounds, speech and links are only recorded, and not played or opened. */
  silent: boolean;
  /** Results of signing in with a provider. Without a result, a dialog asks the developer. */
  signIns?: Partial<Record<Connector, SignInOutcome>>;
  /** Lets the browser capitalise texts by the rules of the app's language: Turkish has an İ. */
  setPageLanguage?: (language: string) => void;
  /** Missing in tests without a browser, where calls to open a game are only recorded. */
  games?: GameRunner;
  /** Missing in the same tests as `games`. */
  exercises?: ExerciseScreen;
  deviceCalls: DeviceCall[];
}

declare global {
  var kavuniShell: Shell | undefined;
}

export function shell(): Shell {
  if (!globalThis.kavuniShell) throw new Error('The pretend device was not set up before the app');
  return globalThis.kavuniShell;
}

export function recordCall(kind: DeviceCall['kind'], what: string, detail?: unknown): void {
  const call = { kind, what, detail };
  shell().deviceCalls.push(call);
  frame()?.showCall(call);
}

/** Data that the server embeds in the app's page. */
export interface PageSetup extends Pick<Shell, 'device' | 'info' | 'settings' | 'silent'> {
  secret: string;
  visit: string;
  /** How far the clock has been set forward, in ms. */
  ahead: number;
  systemdb: unknown;
}
