import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import type { Host } from '#sdk/native/host.ts';

export type Members = Record<string, unknown>;

interface NativeSide {
  /** By their names; null where the phone lacks one. */
  modules: Record<string, Members | null>;
  /** Draws what React Native's renderer asks for. */
  screen: Members;
  host?: Host;
  /** Those that a build is made with, and what answers here in their place. */
  addresses?: [string, string][];
  component?: string;
  initialProps?: object;
  /** Hears of crashes and logged errors. */
  tell: (fault: string) => void;
}

/** What the script lets the native side call. */
type Callable = Record<string, (...args: unknown[]) => void>;

const LEVEL_ERROR = 3;
/** Views whose shape only their native half tells. */
const VIEWS = [
  'RCTVideo',
  'RNSScreen',
  'KavuniParticleEmitter',
  'KavuniContextMenuView',
  'ZeviruZoZeruvov',
];

/** Takes every call, and answers nothing to those that it doesn't know. */
const silent = (members: Members = {}): unknown =>
  new Proxy(members, {
    get(target, key) {
      if (typeof key !== 'string' || key === 'then') return undefined;
      if (key in target) return target[key];
      return key === 'getConstants' ? () => ({}) : () => undefined;
    },
  });

/** A bare engine without anything of a browser or Node, which runs a script as a phone would. */
export function createEngine() {
  const callable: Record<string, () => Callable> = {};
  return {
    /** Sends an event to the script. */
    emit: (event: string, payload?: unknown) =>
      callable.RCTDeviceEventEmitter?.().emit(event, payload),

    run(filename: string, { modules, screen, host, tell, ...start }: NativeSide): void {
      const made = new Map<string, unknown>();
      const module = (name: string) => {
        if (modules[name] === null) return null;
        if (!made.has(name)) made.set(name, silent(modules[name]));
        return made.get(name);
      };
      const engine: Members = {
        setTimeout,
        clearTimeout,
        setInterval,
        clearInterval,
        setImmediate,
        clearImmediate,
        atob,
        btoa,
        TextEncoder,
        requestAnimationFrame: (draw: (time: number) => void) =>
          setTimeout(() => draw(performance.now()), 16),
        cancelAnimationFrame: clearTimeout,
        Date,
        performance: { now: () => performance.now() },
        nativeLoggingHook: (line: string, level: number) => level >= LEVEL_ERROR && tell(line),
        RN$Bridgeless: true,
        RN$registerCallableModule: (name: string, get: () => Callable) => {
          callable[name] = get;
        },
        RN$LegacyInterop_UIManager_getConstants: () =>
          Object.fromEntries(VIEWS.map((name) => [name, { NativeProps: {} }])),
        RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
        __turboModuleProxy: module,
        nativeModuleProxy: new Proxy({}, { get: (_, name) => module(String(name)) }),
        nativeFabricUIManager: silent(screen),
        $kavuni: host,
      };
      engine.global = engine;
      const { addresses = [], component = 'kavuni', initialProps = {} } = start;
      const script = addresses.reduce(
        (text, [built, here]) => text.replaceAll(built, here),
        readFileSync(filename, 'utf8'),
      );
      vm.runInContext(script, vm.createContext(engine), { filename });
      const surface = { rootTag: 11, initialProps, fabric: true };
      callable.AppRegistry().runApplication(component, surface);
    },
  };
}
