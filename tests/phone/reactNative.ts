import { randomUUID } from 'node:crypto';
import { type Device, SCREEN_SIZES } from '../../shell/device.ts';
import { barsOf } from './layout/index.ts';
import { SCALE } from './layout/yoga.ts';
import type { Size } from './view.ts';

type Modules = Record<string, Record<string, unknown>>;
/** The buttons of a native alert by their texts, each with the function that presses it. */
export type Alert = Record<string, () => void>;
type Emit = (event: string, payload: unknown) => void;

interface HttpRequest {
  method: string;
  url: string;
  headers: HeadersInit;
  data: { string?: string };
  responseType: string;
}

interface Blob {
  blobId: string;
}

/** Each platform has its own format. */
export function dimensionsOf(window: Size, screen: Size, isIOS: boolean) {
  const toDimensions = ({ width, height }: Size) => ({ width, height, scale: SCALE, fontScale: 1 });
  if (isIOS) return { window: toDimensions(window), screen: toDimensions(screen) };
  const inPixels = ({ width, height }: Size) => ({
    ...toDimensions({ width: width * SCALE, height: height * SCALE }),
    densityDpi: 160 * SCALE,
  });
  return { windowPhysicalPixels: inPixels(window), screenPhysicalPixels: inPixels(screen) };
}

/** In points. */
export const KEYBOARD_HEIGHT = 300;

/** Returns the events that the platform emits, by name. */
export function keyboardEvents(isShown: boolean, { width, height }: Size, isIOS: boolean) {
  const frame = (isUp: boolean) => ({
    screenX: 0,
    screenY: isUp ? height - KEYBOARD_HEIGHT : height,
    width,
    height: isIOS || isUp ? KEYBOARD_HEIGHT : 0,
  });
  const [will, did] = isShown
    ? ['keyboardWillShow', 'keyboardDidShow']
    : ['keyboardWillHide', 'keyboardDidHide'];
  const event = { endCoordinates: frame(isShown), easing: 'keyboard', duration: isIOS ? 250 : 0 };
  if (!isIOS) return { [did]: event };
  const iosEvent = { ...event, startCoordinates: frame(!isShown), isEventFromThisApp: true };
  return { [will]: iosEvent, [did]: iosEvent };
}

/** Each response is emitted as events, with its whole body in one of them. */
function networkModules(isIOS: boolean, emit: Emit): Modules {
  const blobs = new Map<string, Buffer>();

  function contentOf(type: string, bytes: Buffer) {
    if (type !== 'blob') return bytes.toString(type === 'base64' ? 'base64' : 'utf8');
    const blobId = randomUUID();
    blobs.set(blobId, bytes);
    return { blobId, offset: 0, size: bytes.length };
  }

  async function send(id: number, { method, url, headers, data, responseType }: HttpRequest) {
    const complete = (error: string | null) => emit('didCompleteNetworkResponse', [id, error]);
    try {
      const response = await fetch(url, { method, headers, body: data.string });
      const responseHeaders = Object.fromEntries(response.headers);
      emit('didReceiveNetworkResponse', [id, response.status, responseHeaders, url]);
      const bytes = Buffer.from(await response.arrayBuffer());
      emit('didReceiveNetworkData', [id, contentOf(responseType, bytes)]);
      complete(null);
    } catch (error) {
      complete(String(error));
    }
  }

  let requestCount = 0;
  return {
    Networking: {
      sendRequest: isIOS
        ? (request: HttpRequest, onId: (id: number) => void) => {
            requestCount += 1;
            onId(requestCount);
            send(requestCount, request);
          }
        : (
            method: string,
            url: string,
            id: number,
            headers: [string, string][],
            data: HttpRequest['data'],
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

const FRAME_MS = 1000 / 60;
const SPRING_MS = 1000;

/** Sets each value to its end value when the animation would finish, without steps in between. */
function animatedModule(emit: Emit) {
  const values = new Map<number, number>();
  const listenedTags = new Set<number>();
  const endCallbacks = new Map<number, (finished: boolean) => void>();

  function set(tag: number, value: number): void {
    values.set(tag, value);
    if (listenedTags.has(tag)) emit('onAnimatedValueUpdate', { tag, value, offset: 0 });
  }
  return {
    createAnimatedNode: (tag: number, { value = 0 }: { value?: number }) => values.set(tag, value),
    setAnimatedNodeValue: set,
    getValue: (tag: number, callback: (value?: number) => void) => callback(values.get(tag)),
    startListeningToAnimatedNodeValue: (tag: number) => listenedTags.add(tag),
    stopListeningToAnimatedNodeValue: (tag: number) => listenedTags.delete(tag),
    startAnimatingNode(
      id: number,
      tag: number,
      { frames, toValue, iterations }: Animation,
      onEnd: (end: object) => void,
    ) {
      function end(finished: boolean): void {
        clearTimeout(timer);
        endCallbacks.delete(id);
        if (finished) set(tag, toValue);
        onEnd({ finished, value: values.get(tag), offset: 0 });
      }
      const time = frames ? frames.length * FRAME_MS : SPRING_MS;
      const timer = iterations < 0 ? undefined : setTimeout(end, time * iterations, true);
      endCallbacks.set(id, end);
    },
    stopAnimation: (id: number) => endCallbacks.get(id)?.(false),
  };
}

interface AlertIOS {
  buttons: Record<string, string>[];
}

type AlertAndroid = Record<'buttonPositive' | 'buttonNegative' | 'buttonNeutral', string>;

function alertModules(onAlert: (alert: Alert) => void): Modules {
  const keys = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };
  return {
    AlertManager: {
      alertWithArgs({ buttons }: AlertIOS, press: (key: string) => void) {
        const buttonEntries = buttons.flatMap(Object.entries<string>);
        onAlert(Object.fromEntries(buttonEntries.map(([key, text]) => [text, () => press(key)])));
      },
    },
    DialogManagerAndroid: {
      getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...keys }),
      showAlert(
        alert: AlertAndroid,
        _failed: unknown,
        onAction: (action: string, key: number) => void,
      ) {
        const names = (Object.keys(keys) as (keyof AlertAndroid)[]).filter((name) => alert[name]);
        onAlert(
          Object.fromEntries(
            names.map((name) => [alert[name], () => onAction('buttonClicked', keys[name])]),
          ),
        );
      },
    },
  };
}

/** The stand-ins use the data formats of each platform. */
export function reactNativeModules(
  device: Device,
  size: Size,
  emit: Emit,
  onAlert: (alert: Alert) => void,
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
    ...alertModules(onAlert),
    [isIOS ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: animatedModule(emit),
    PlatformConstants: constants({
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 86, patch: 0 },
      Version: 35,
      interfaceIdiom: device.form === 'tablet' ? 'pad' : 'phone',
      osVersion: '18.0',
    }),
    DeviceInfo: constants({ Dimensions: dimensionsOf(size, SCREEN_SIZES[device.form], isIOS) }),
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
      getCurrentAppState: (callback: (state: object) => void) => callback({ app_state: 'active' }),
    },
    Appearance: { getColorScheme: () => 'light' },
    ImageLoader: { getSize: async () => imageSize, prefetchImage: async () => true },
    [isIOS ? 'LinkingManager' : 'IntentAndroid']: links,
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => queueMicrotask(work) },
    NativePerformanceCxx: { now: () => performance.now() },
  };
}
