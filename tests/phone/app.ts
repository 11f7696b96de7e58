import { setImmediate as nextTurn } from 'node:timers/promises';
import { DeviceEventEmitter } from 'react-native';
import { afterEach, vi } from 'vitest';
import { DEFAULT_DEVICE, type Device, SCREENS } from '../../shell/device.ts';
import { shell } from '../../shell/modules/bridge.ts';
import type { Frame } from '../../shell/modules/frame.ts';
import { withPhone } from '../../shell/testing/phone.ts';
import { keysFor } from '../journeys/gate.ts';
import { login, sessionOf } from '../journeys/session.ts';
import { type Alert, dimensionsOf, reactNativeModules } from './reactNative.ts';
import { createEngine, type Members } from './runtime.ts';
import { createScreen } from './screen.ts';
import type { Size, View } from './view.ts';

interface Start extends Partial<Device> {
  /** As the sample family. */
  signedIn?: boolean;
  /** In points, where the app has only a part of the screen. */
  window?: Size;
  /** Native modules that this phone lacks. */
  missing?: readonly string[];
}

export type App = Awaited<ReturnType<ReturnType<typeof withApp>>>;

/** Seconds of the phone's time. */
const PATIENCE = 60;
/** So long a person looks at what a touch has brought before the next one, in ms. */
const LOOK = 2000;

/** The window as the pretend phone's modules know it: it turns with the device, if the app lets it. */
function createWindow(size: Size, isWhole: boolean, turned: () => void) {
  let held = 'portrait';
  let lock = 'free';
  function turn(): void {
    const isLandscape = (lock === 'free' ? held : lock) === 'landscape';
    // A part of the screen keeps its shape.
    if (!isWhole || isLandscape === size.width > size.height) return;
    Object.assign(size, { width: size.height, height: size.width });
    Object.assign(window, { innerWidth: size.width, innerHeight: size.height });
    window.dispatchEvent(new Event('resize'));
    turned();
  }
  const kavuniFrame: Partial<Frame> = {
    asked() {},
    lockOrientation(to) {
      lock = to;
      turn();
    },
  };
  const window = Object.assign(new EventTarget(), {
    innerWidth: size.width,
    innerHeight: size.height,
    parent: { kavuniFrame },
    turn() {
      held = held === 'portrait' ? 'landscape' : 'portrait';
      turn();
    },
  });
  return window;
}

/**
 * A phone of its own for the tests around it, with the scripts that a native shell loads. They are
 * drawn by React Native's own renderer, and time passes only while the test waits.
 */
export function withApp() {
  const phone = withPhone();
  const host = globalThis.$kavuni;
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  return async function start({ signedIn, window: part, missing = [], ...chosen }: Start) {
    const device = { ...DEFAULT_DEVICE, ...chosen };
    const isIOS = device.platform === 'ios';
    const size = { ...(part ?? SCREENS[device.form]) };
    /** What a phone does not forgive, each with the touch before it. */
    const faults: Record<string, string> = {};
    let last = 'the start';
    const tell = (fault: string) => {
      faults[fault] ??= last;
    };
    let alert: Alert | undefined;

    vi.useFakeTimers({
      toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'],
    });
    phone.restart(chosen);
    const { httpAddress, rpcAddress, content } = phone.backend;
    // No category of the sample has a background of its own
    Object.assign(content.categories[0].labels, {
      childBackgroundTheme: 'custom',
      childBackgroundImage: `http://${httpAddress}/pictures/taking-turns.png`,
    });
    if (signedIn) {
      const session = sessionOf(await login(phone));
      shell().bridge.call('accounts.saveSession', [session]);
    }

    const { emit, run } = createEngine();
    const screen = createScreen({ isIOS, size, tell, emit });
    const window = createWindow(size, !part, () => {
      emit('didUpdateDimensions', dimensionsOf(size, SCREENS[device.form], isIOS));
      screen.turn();
    });
    vi.stubGlobal('window', window);
    vi.spyOn(DeviceEventEmitter, 'emit').mockImplementation(emit);
    const { createNativeModules } = await import('../../shell/modules/index.ts');
    run(`build/${device.platform}/index.bundle`, {
      addresses: [
        ['rpc.kavuni.com:443', rpcAddress],
        ['https://accounts.kavuni.com', `http://${httpAddress}/accounts`],
        ['https://content.kavuni.com', `http://${httpAddress}`],
        ['https://search.kavuni.com', `http://${httpAddress}`],
      ],
      modules: {
        ...(createNativeModules() as Record<string, Members>),
        ...reactNativeModules(device, size, emit, (shown) => {
          alert = shown;
        }),
        NativeDOMCxx: screen.dom,
        // Their phone has asked about tracking long ago.
        KavuniTrackingTransparency: { trackingAuthorizationStatus: async () => 'denied' },
        DeviceEventManager: {
          invokeDefaultBackPressHandler() {
            throw new Error(`Back has left the app after "${last}"`);
          },
        },
        ExceptionsManager: { reportException: ({ message }: Error) => tell(message) },
        ...Object.fromEntries(missing.map((name) => [name, null])),
      },
      screen: screen.manager,
      host,
      tell,
    });

    async function until<T>(look: () => T | undefined): Promise<T> {
      let isOver = false;
      async function wait() {
        for (;;) {
          const found = look();
          if (found || isOver) return found as T;
          await nextTurn();
        }
      }
      return phone.within(PATIENCE, wait()).finally(() => {
        isOver = true;
      });
    }

    async function pause(): Promise<void> {
      const end = performance.now() + LOOK;
      await until(() => performance.now() >= end);
      screen.tryAll();
    }

    const find = (what: string): Promise<View> =>
      until(() => (alert ? undefined : screen.find(what))).catch((cause) => {
        const seen = alert ? Object.keys(alert) : screen.texts();
        throw new Error(`After "${last}" there is no "${what}", but ${seen}`, { cause });
      });

    async function touch(what: string, isLong = false): Promise<void> {
      const view = await find(what);
      last = what;
      screen.touch(view, 'topTouchStart');
      if (isLong) await pause();
      screen.touch(view, 'topTouchEnd');
      await pause();
    }

    return {
      isIOS,
      faults,
      paint: screen.paint,
      find,
      sees: (what: string) => Boolean(screen.find(what)),
      touch,
      screen,
      async type(field: string, text: string) {
        await touch(field);
        screen.send(await find(field), 'topChange', { text, eventCount: 1 });
      },
      /** Presses a button of the phone's own dialog. */
      async answer(what: string) {
        const press = await until(() => alert?.[what]);
        alert = undefined;
        last = what;
        press();
        await pause();
      },
      async passGate() {
        const number = screen.textOf(await find('gateLockCorrectValueText'));
        for (const key of keysFor(number)) await touch(key);
      },
      /** Android has a key for it, and an iPhone's pages a button. */
      async goBack() {
        if (isIOS) return touch('Go Back');
        if (!screen.closeModal()) emit('hardwareBackPress', { timeStamp: performance.now() });
        last = 'Back';
        await pause();
      },
      /** A link from outside. */
      async follow(url: string) {
        last = url;
        emit('url', { url });
        await pause();
      },
      async turn() {
        window.turn();
        await pause();
      },
    };
  };
}
