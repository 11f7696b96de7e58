import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import type { Host } from '#sdk/native/host.ts';
import { DEFAULT_DEVICE, deviceInfoOf } from '../../shell/device.ts';

type Platform = 'android' | 'ios';
type Members = Record<string, unknown>;

const screen = { width: 390, height: 800, scale: 2, fontScale: 1, densityDpi: 320 };
const offline = async () => {
  throw new Error('no network');
};

/** What React Native and its packages read from the phone while they start. */
const CONSTANTS: Record<string, Members> = {
  PlatformConstants: {
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 86, patch: 0 },
    Version: 35,
    interfaceIdiom: 'phone',
    osVersion: '18.0',
  },
  DeviceInfo: { Dimensions: { window: screen, screen } },
  SourceCode: { scriptURL: 'file:///index.bundle' },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true },
  StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
  RNCSafeAreaContext: {
    initialWindowMetrics: {
      insets: { top: 24, left: 0, right: 0, bottom: 0 },
      frame: { x: 0, y: 0, width: screen.width, height: screen.height },
    },
  },
};

/** A module that takes every call and answers nothing. */
const silent = (name: string, members: Members): unknown =>
  new Proxy(members, {
    get(target, key) {
      if (typeof key !== 'string' || key === 'then') return undefined;
      if (key in target) return target[key];
      return key === 'getConstants' ? () => CONSTANTS[name] ?? {} : () => undefined;
    },
  });

export interface StartedPhone {
  /** Every text that the app drew so far. */
  texts: string[];
  /** What the app reported as a crash or logged as an error. */
  errors: string[];
}

/**
 * Runs the phone's own script as its native shell would, in a bare engine without anything of a
 * browser or Node, with a screen that draws nothing and no network.
 */
export function startPhone(
  script: string,
  platform: Platform,
  host: Host,
  missing: readonly string[],
): StartedPhone {
  const phone: StartedPhone = { texts: [], errors: [] };
  const modules: Record<string, Members> = {
    KavuniDeviceInfo: {
      ...deviceInfoOf({ ...DEFAULT_DEVICE, platform }, { uniqueId: 'phone', directories: {} }),
    },
    KavuniModule: { capabilities: 'ios', userInterfaceIdiom: 'median' },
    KavuniAccountManager: { getSession: offline },
    GrpcModule: { unaryCustomHeader: offline },
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => queueMicrotask(work) },
    NativePerformanceCxx: { now: () => performance.now() },
    ExceptionsManager: {
      reportException: ({ message }: { message: string }) => phone.errors.push(message),
    },
  };
  const made = new Map<string, unknown>();
  const native = (name: string) => {
    if (missing.includes(name)) return null;
    if (!made.has(name)) made.set(name, silent(name, modules[name] ?? {}));
    return made.get(name);
  };
  const callable: Record<string, () => { runApplication(key: string, start: object): void }> = {};
  const LEVEL_ERROR = 3;

  const engine: Members = {
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    setImmediate,
    requestAnimationFrame: (draw: (time: number) => void) =>
      setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    performance: { now: () => performance.now() },
    nativeLoggingHook: (message: string, level: number) =>
      level >= LEVEL_ERROR && phone.errors.push(message),
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, module: (typeof callable)[string]) => {
      callable[name] = module;
    },
    // Views whose shape the native side describes, because the packages leave it to that.
    RN$LegacyInterop_UIManager_getConstants: () => ({ RCTVideo: { NativeProps: {} } }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    __turboModuleProxy: native,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => native(String(name)) }),
    nativeFabricUIManager: silent('screen', {
      createNode: (_tag: number, _view: string, _root: number, props: { text?: string } | null) => {
        if (props?.text) phone.texts.push(props.text);
        return {};
      },
    }),
    $kavuni: host,
  };
  engine.global = engine;
  const context = vm.createContext(engine);
  vm.runInContext(readFileSync(script, 'utf8'), context, { filename: script });
  callable
    .AppRegistry?.()
    .runApplication('kavuni', { rootTag: 11, initialProps: {}, fabric: true });
  return phone;
}
