import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import type { Host } from '#sdk/native/host.ts';

export type Members = Record<string, unknown>;

interface NativeSide {
  /** Native modules by name; `null` for one that the phone lacks. */
  modules: Record<string, Members | null>;
  /** The functions that React Native's renderer calls. */
  screen: Members;
  host?: Host;
  /** Pairs of a service's address in the built script and the address that replaces it. */
  addresses?: [string, string][];
  component?: string;
  initialProps?: object;
  /** Called with each logged error. */
  reportFault: (fault: string) => void;
}

/** A JavaScript module whose functions the native side can call. */
type Callable = Record<string, (...args: unknown[]) => void>;

const LEVEL_ERROR = 3;
/** Views whose config React Native reads from the native side, not from JavaScript. */
const NATIVE_VIEWS = [
  'RCTVideo',
  'RNSScreen',
  'KavuniParticleEmitter',
  'KavuniContextMenuView',
  'ZeviruZoZeruvov',
];

/** All methods other than `members` do nothing. */
const createStub = (members: Members = {}): unknown =>
  new Proxy(members, {
    get(target, key) {
      if (typeof key !== 'string' || key === 'then') return undefined;
      if (key in target) return target[key];
      return key === 'getConstants' ? () => ({}) : () => undefined;
    },
  });

/** The engine has only a phone's globals, not those of a browser or of Node. */
export function createEngine() {
  const callableModules: Record<string, () => Callable> = {};
  return {
    emit: (event: string, payload?: unknown) =>
      callableModules.RCTDeviceEventEmitter?.().emit(event, payload),

    run(filename: string, { modules, screen, host, reportFault, ...options }: NativeSide): void {
      const stubs = new Map<string, unknown>();
      const getModule = (name: string) => {
        if (modules[name] === null) return null;
        if (!stubs.has(name)) stubs.set(name, createStub(modules[name]));
        return stubs.get(name);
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
        nativeLoggingHook: (line: string, level: number) =>
          level >= LEVEL_ERROR && reportFault(line),
        RN$Bridgeless: true,
        RN$registerCallableModule: (name: string, get: () => Callable) => {
          callableModules[name] = get;
        },
        RN$LegacyInterop_UIManager_getConstants: () =>
          Object.fromEntries(NATIVE_VIEWS.map((name) => [name, { NativeProps: {} }])),
        RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
        __turboModuleProxy: getModule,
        nativeModuleProxy: new Proxy({}, { get: (_, name) => getModule(String(name)) }),
        nativeFabricUIManager: createStub(screen),
        $kavuni: host,
      };
      engine.global = engine;
      const { addresses = [], component = 'kavuni', initialProps = {} } = options;
      const script = addresses.reduce(
        (text, [original, replacement]) => text.replaceAll(original, replacement),
        readFileSync(filename, 'utf8'),
      );
      vm.runInContext(script, vm.createContext(engine), { filename });
      const surface = { rootTag: 11, initialProps, fabric: true };
      callableModules.AppRegistry().runApplication(component, surface);
    },
  };
}
