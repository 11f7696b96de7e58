import { randomUUID } from 'node:crypto';
import { type Device, SCREENS } from '../../shell/device.ts';
import { barsOf } from './layout/index.ts';
import { SCALE } from './layout/yoga.ts';
import type { Size } from './view.ts';

type Modules = Record<string, Record<string, unknown>>;
/** The buttons of the phone's own dialog. */
export type Alert = Record<string, () => void>;
type Emit = (event: string, payload: unknown) => void;

interface Query {
  method: string;
  url: string;
  headers: HeadersInit;
  data: { string?: string };
  responseType: string;
}

interface Blob {
  blobId: string;
}

/** The app's window and the screen that it may be a part of, as each system tells them. */
export function dimensionsOf(window: Size, screen: Size, isIOS: boolean) {
  const tell = ({ width, height }: Size) => ({ width, height, scale: SCALE, fontScale: 1 });
  if (isIOS) return { window: tell(window), screen: tell(screen) };
  const inPixels = ({ width, height }: Size) => ({
    ...tell({ width: width * SCALE, height: height * SCALE }),
    densityDpi: 160 * SCALE,
  });
  return { windowPhysicalPixels: inPixels(window), screenPhysicalPixels: inPixels(screen) };
}

/** How high it stands, in points. */
export const KEYBOARD = 300;

/** What each system tells when the keyboard comes or goes. */
export function keyboardEvents(isShown: boolean, { width, height }: Size, isIOS: boolean) {
  const frame = (isUp: boolean) => ({
    screenX: 0,
    screenY: isUp ? height - KEYBOARD : height,
    width,
    height: isIOS || isUp ? KEYBOARD : 0,
  });
  const [will, did] = isShown
    ? ['keyboardWillShow', 'keyboardDidShow']
    : ['keyboardWillHide', 'keyboardDidHide'];
  const event = { endCoordinates: frame(isShown), easing: 'keyboard', duration: isIOS ? 250 : 0 };
  if (!isIOS) return { [did]: event };
  const whole = { ...event, startCoordinates: frame(!isShown), isEventFromThisApp: true };
  return { [will]: whole, [did]: whole };
}

/** Answers arrive as events, whole. */
function networkModules(isIOS: boolean, emit: Emit): Modules {
  const blobs = new Map<string, Buffer>();

  function contentOf(type: string, bytes: Buffer) {
    if (type !== 'blob') return bytes.toString(type === 'base64' ? 'base64' : 'utf8');
    const blobId = randomUUID();
    blobs.set(blobId, bytes);
    return { blobId, offset: 0, size: bytes.length };
  }

  async function send(id: number, { method, url, headers, data, responseType }: Query) {
    const end = (error: string | null) => emit('didCompleteNetworkResponse', [id, error]);
    try {
      const response = await fetch(url, { method, headers, body: data.string });
      const head = Object.fromEntries(response.headers);
      emit('didReceiveNetworkResponse', [id, response.status, head, url]);
      const bytes = Buffer.from(await response.arrayBuffer());
      emit('didReceiveNetworkData', [id, contentOf(responseType, bytes)]);
      end(null);
    } catch (error) {
      end(String(error));
    }
  }

  let requests = 0;
  return {
    Networking: {
      sendRequest: isIOS
        ? (query: Query, tellId: (id: number) => void) => {
            requests += 1;
            tellId(requests);
            send(requests, query);
          }
        : (
            method: string,
            url: string,
            id: number,
            headers: [string, string][],
            data: Query['data'],
            responseType: string,
          ) => send(id, { method, url, headers, data, responseType }),
    },
    BlobModule: { release: (id: string) => blobs.delete(id) },
    FileReaderModule: {
      readAsText: async ({ blobId }: Blob) => blobs.get(blobId)?.toString(),
    },
  };
}

interface Animation {
  frames?: number[];
  toValue: number;
  iterations: number;
}

const FRAME = 1000 / 60;
const SPRING = 1000;

/** Nothing moves, but everything gets where it would, when it would. */
function animatedModule(emit: Emit) {
  const values = new Map<number, number>();
  const watched = new Set<number>();
  const running = new Map<number, (finished: boolean) => void>();

  function set(tag: number, value: number): void {
    values.set(tag, value);
    if (watched.has(tag)) emit('onAnimatedValueUpdate', { tag, value, offset: 0 });
  }
  return {
    createAnimatedNode: (tag: number, { value = 0 }: { value?: number }) => values.set(tag, value),
    setAnimatedNodeValue: set,
    getValue: (tag: number, tell: (value?: number) => void) => tell(values.get(tag)),
    startListeningToAnimatedNodeValue: (tag: number) => watched.add(tag),
    stopListeningToAnimatedNodeValue: (tag: number) => watched.delete(tag),
    startAnimatingNode(
      id: number,
      tag: number,
      { frames, toValue, iterations }: Animation,
      tellEnd: (end: object) => void,
    ) {
      function end(finished: boolean): void {
        clearTimeout(timer);
        running.delete(id);
        if (finished) set(tag, toValue);
        tellEnd({ finished, value: values.get(tag), offset: 0 });
      }
      const time = frames ? frames.length * FRAME : SPRING;
      const timer = iterations < 0 ? undefined : setTimeout(end, time * iterations, true);
      running.set(id, end);
    },
    stopAnimation: (id: number) => running.get(id)?.(false),
  };
}

interface AlertIOS {
  buttons: Record<string, string>[];
}

type AlertAndroid = Record<'buttonPositive' | 'buttonNegative' | 'buttonNeutral', string>;

function alertModules(show: (alert: Alert) => void): Modules {
  const keys = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };
  return {
    AlertManager: {
      alertWithArgs({ buttons }: AlertIOS, press: (key: string) => void) {
        const all = buttons.flatMap(Object.entries<string>);
        show(Object.fromEntries(all.map(([key, text]) => [text, () => press(key)])));
      },
    },
    DialogManagerAndroid: {
      getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...keys }),
      showAlert(alert: AlertAndroid, _failed: unknown, act: (what: string, key: number) => void) {
        const names = (Object.keys(keys) as (keyof AlertAndroid)[]).filter((name) => alert[name]);
        show(
          Object.fromEntries(
            names.map((name) => [alert[name], () => act('buttonClicked', keys[name])]),
          ),
        );
      },
    },
  };
}

/** React Native's own modules, which answer in the forms of its native source for each system. */
export function reactNativeModules(
  device: Device,
  size: Size,
  emit: Emit,
  showAlert: (alert: Alert) => void,
): Modules {
  const isIOS = device.platform === 'ios';
  const constants = (values: object) => ({ getConstants: () => values });
  const imageSize = isIOS ? [300, 200] : { width: 300, height: 200 };
  const links = {
    getInitialURL: async () => null,
    canOpenURL: async () => false,
    openURL: async () => true,
  };
  return {
    ...networkModules(isIOS, emit),
    ...alertModules(showAlert),
    [isIOS ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: animatedModule(emit),
    PlatformConstants: constants({
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 86, patch: 0 },
      Version: 35,
      interfaceIdiom: device.form === 'tablet' ? 'pad' : 'phone',
      osVersion: '18.0',
    }),
    DeviceInfo: constants({ Dimensions: dimensionsOf(size, SCREENS[device.form], isIOS) }),
    SourceCode: constants({ scriptURL: isIOS ? 'file:///index.bundle' : 'assets://index.bundle' }),
    I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true }),
    StatusBarManager: constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
    RNCSafeAreaContext: constants({
      initialWindowMetrics: {
        insets: barsOf(size, isIOS),
        frame: { x: 0, y: 0, ...size },
      },
    }),
    AppState: {
      ...constants({ initialAppState: 'active' }),
      getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: 'active' }),
    },
    Appearance: { getColorScheme: () => 'light' },
    ImageLoader: { getSize: async () => imageSize, prefetchImage: async () => true },
    [isIOS ? 'LinkingManager' : 'IntentAndroid']: links,
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => queueMicrotask(work) },
    NativePerformanceCxx: { now: () => performance.now() },
  };
}
