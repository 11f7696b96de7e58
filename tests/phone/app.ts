import { setImmediate as nextTurn } from 'node:timers/promises';
import { DeviceEventEmitter } from 'react-native';
import { afterEach, vi } from 'vitest';
import { DEFAULT_DEVICE, type Device, SCREEN_SIZES } from '../../shell/device.ts';
import { shell } from '../../shell/modules/bridge.ts';
import type { Frame } from '../../shell/modules/frame.ts';
import { withPhone } from '../../shell/testing/phone.ts';
import { keysFor } from '../journeys/gate.ts';
import { login, sessionOf } from '../journeys/session.ts';
import { type Alert, dimensionsOf, reactNativeModules } from './reactNative.ts';
import { createEngine, type Members } from './runtime.ts';
import { createScreen } from './screen.ts';
import type { Size, View } from './view.ts';

interface StartOptions extends Partial<Device> {
  /** Signs the sample family in. Without it, an earlier session on the phone stays. */
  signedIn?: boolean;
  /** Size of the app's window in points, if it covers only a part of the screen. */
  window?: Size;
  /** Names of native modules that this phone lacks. */
  missing?: readonly string[];
}

export type App = Awaited<ReturnType<ReturnType<typeof withApp>>>;

/** In simulated time, like `PAUSE_MS`. */
const TIMEOUT_S = 60;
/** How long a user looks at the screen before the next action. */
const PAUSE_MS = 2000;

/** Creates the `window` object that the pretend phone's native modules use. */
function createWindow(size: Size, isFullScreen: boolean, onRotate: () => void) {
  let orientation = 'portrait';
  let lockedOrientation = 'free';
  function applyOrientation(): void {
    const isLandscape =
      (lockedOrientation === 'free' ? orientation : lockedOrientation) === 'landscape';
    // A window that covers only a part of the screen does not rotate
    if (!isFullScreen || isLandscape === size.width > size.height) return;
    Object.assign(size, { width: size.height, height: size.width });
    Object.assign(window, { innerWidth: size.width, innerHeight: size.height });
    window.dispatchEvent(new Event('resize'));
    onRotate();
  }
  const kavuniFrame: Partial<Frame> = {
    showCall() {},
    lockOrientation(to) {
      lockedOrientation = to;
      applyOrientation();
    },
  };
  const window = Object.assign(new EventTarget(), {
    innerWidth: size.width,
    innerHeight: size.height,
    parent: { kavuniFrame },
    rotate() {
      orientation = orientation === 'portrait' ? 'landscape' : 'portrait';
      applyOrientation();
    },
  });
  return window;
}

/**
 * Returns a function that starts the built script on a pretend phone. Time is simulated, and passes only
 * while a test waits.
 */
export function withApp() {
  const phone = withPhone();
  const host = globalThis.$kavuni;
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  return async function start({
    signedIn,
    window: windowSize,
    missing = [],
    ...chosen
  }: StartOptions) {
    const device = { ...DEFAULT_DEVICE, ...chosen };
    const isIOS = device.platform === 'ios';
    const size = { ...(windowSize ?? SCREEN_SIZES[device.form]) };
    /** The faults found so far, each with the user's last action before it. */
    const faults: Record<string, string> = {};
    let lastAction = 'the start';
    const reportFault = (fault: string) => {
      faults[fault] ??= lastAction;
    };
    let alert: Alert | undefined;

    vi.useFakeTimers({
      toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'],
    });
    phone.restart(chosen);
    const { httpAddress, rpcAddress, content } = phone.backend;
    // No category of the sample data has a custom background, so give one to the first
    Object.assign(content.categories[0].labels, {
      childBackgroundTheme: 'custom',
      childBackgroundImage: `http://${httpAddress}/pictures/taking-turns.png`,
    });
    if (signedIn) {
      const session = sessionOf(await login(phone));
      shell().bridge.call('accounts.saveSession', [session]);
    }

    const { emit, run } = createEngine();
    const screen = createScreen({ isIOS, size, reportFault, emit });
    const window = createWindow(size, !windowSize, () => {
      emit('didUpdateDimensions', dimensionsOf(size, SCREEN_SIZES[device.form], isIOS));
      screen.updateLayout();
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
        ...reactNativeModules(device, size, emit, (newAlert) => {
          alert = newAlert;
        }),
        NativeDOMCxx: screen.dom,
        // Tracking is already denied, so the app doesn't ask
        KavuniTrackingTransparency: { trackingAuthorizationStatus: async () => 'denied' },
        DeviceEventManager: {
          invokeDefaultBackPressHandler() {
            throw new Error(`the back key closed the app after "${lastAction}"`);
          },
        },
        ExceptionsManager: { reportException: ({ message }: Error) => reportFault(message) },
        ...Object.fromEntries(missing.map((name) => [name, null])),
      },
      screen: screen.manager,
      host,
      reportFault,
    });

    async function waitFor<T>(read: () => T | undefined): Promise<T> {
      let hasEnded = false;
      async function poll() {
        for (;;) {
          const result = read();
          if (result || hasEnded) return result as T;
          await nextTurn();
        }
      }
      return phone.finishWithin(TIMEOUT_S, poll()).finally(() => {
        hasEnded = true;
      });
    }

    async function waitAndCheck(): Promise<void> {
      const end = performance.now() + PAUSE_MS;
      await waitFor(() => performance.now() >= end);
      screen.checkReachability();
    }

    const find = (target: string): Promise<View> =>
      waitFor(() => (alert ? undefined : screen.find(target))).catch((cause) => {
        const visible = alert ? Object.keys(alert) : screen.allText();
        throw new Error(`after "${lastAction}" there is no "${target}"; visible: ${visible}`, {
          cause,
        });
      });

    async function touch(target: string, isLong = false): Promise<void> {
      const view = await find(target);
      lastAction = target;
      screen.touch(view, 'topTouchStart');
      if (isLong) await waitAndCheck();
      screen.touch(view, 'topTouchEnd');
      await waitAndCheck();
    }

    return {
      isIOS,
      faults,
      paint: screen.paint,
      find,
      isVisible: (target: string) => Boolean(screen.find(target)),
      touch,
      screen,
      async type(field: string, text: string) {
        await touch(field);
        screen.send(await find(field), 'topChange', { text, eventCount: 1 });
      },
      async answerAlert(target: string) {
        const press = await waitFor(() => alert?.[target]);
        alert = undefined;
        lastAction = target;
        press();
        await waitAndCheck();
      },
      async passGate() {
        const number = screen.textOf(await find('gateLockCorrectValueText'));
        for (const key of keysFor(number)) await touch(key);
      },
      /** Presses the back key on Android, and the page's back button on iOS. */
      async goBack() {
        if (isIOS) return touch('Go Back');
        if (!screen.closeModal()) emit('hardwareBackPress', { timeStamp: performance.now() });
        lastAction = 'Back';
        await waitAndCheck();
      },
      async openLink(url: string) {
        lastAction = url;
        emit('url', { url });
        await waitAndCheck();
      },
      async rotate() {
        window.rotate();
        await waitAndCheck();
      },
    };
  };
}
