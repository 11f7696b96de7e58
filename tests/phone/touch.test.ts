import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import { expect, test, vi } from 'vitest';
import { run } from '../../scripts/prepare.mjs';
import { DEFAULT_DEVICE, deviceInfoOf } from '../../shell/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const host = installTestHost();

type Members = Record<string, unknown>;

/** A view as React drew it. */
interface Drawn {
  props: { testID?: string; transform?: { translateY?: number }[] };
  handle: unknown;
  children: Drawn[];
}

const SIZE = 240;
const window = { width: 844, height: 390, scale: 2, fontScale: 1, densityDpi: 320 };
const CONSTANTS: Record<string, Members> = {
  PlatformConstants: { reactNativeVersion: { major: 0, minor: 86, patch: 0 }, osVersion: '18.0' },
  DeviceInfo: { Dimensions: { window, screen: window } },
  SourceCode: { scriptURL: 'file:///row.bundle' },
};

/** Takes every call and answers nothing, so also no animation ever ends. */
const silent = (members: Members, constants: Members = {}): unknown =>
  new Proxy(members, {
    get: (target, key) =>
      target[String(key)] ?? (() => (key === 'getConstants' ? constants : undefined)),
  });

function startRow(script: string, onPress: () => void) {
  let drawn: Drawn[] = [];
  let dispatch: (handle: unknown, type: string, event: object) => void = () => {};
  const callable: Record<string, () => Record<string, (...args: unknown[]) => void>> = {};
  const emit = (name: string, payload: object) =>
    callable.RCTDeviceEventEmitter?.().emit?.(name, payload);

  const pathTo = (id: string, views: Drawn[]): Drawn[] | undefined => {
    for (const view of views) {
      const rest = view.props.testID === id ? [] : pathTo(id, view.children);
      if (rest) return [view, ...rest];
    }
    return undefined;
  };
  const path = () => pathTo('card', drawn) ?? [];
  const copy = (view: Drawn, children = view.children, props = {}): Drawn => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });
  const screen = silent({
    createNode: (_tag: number, _view: string, _root: number, props: object, handle: unknown) => ({
      props,
      handle,
      children: [],
    }),
    cloneNode: (view: Drawn) => copy(view),
    cloneNodeWithNewProps: (view: Drawn, props: object) => copy(view, view.children, props),
    cloneNodeWithNewChildren: (view: Drawn, children = []) => copy(view, children),
    cloneNodeWithNewChildrenAndProps: (view: Drawn, props: object) => copy(view, [], props),
    appendChild: (view: Drawn, child: Drawn) => {
      view.children.push(child);
      return view;
    },
    createChildSet: () => [],
    appendChildToSet: (set: Drawn[], child: Drawn) => set.push(child),
    completeRoot: (_root: number, set: Drawn[]) => {
      drawn = set;
    },
    registerEventHandler: (handler: typeof dispatch) => {
      dispatch = handler;
    },
  });
  const modules: Record<string, unknown> = {
    KavuniDeviceInfo: silent({
      ...deviceInfoOf(
        { ...DEFAULT_DEVICE, platform: 'ios' },
        { uniqueId: 'phone', directories: {} },
      ),
    }),
    KavuniModule: silent({ capabilities: 'ios', userInterfaceIdiom: 'median' }),
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => queueMicrotask(work) },
    NativeDOMCxx: silent({
      // As on a phone: where React drew it, whatever moves it meanwhile
      measure: (_view: Drawn, tell: (...place: number[]) => void) => {
        const top = path()
          .flatMap(({ props }) => props.transform ?? [])
          .reduce((sum, { translateY = 0 }) => sum + translateY, 0);
        tell(0, 0, SIZE, SIZE, 0, top);
      },
    }),
    NativeAnimatedTurboModule: silent({
      // The first step of an animation
      startListeningToAnimatedNodeValue: (tag: number) =>
        setTimeout(() => emit('onAnimatedValueUpdate', { tag, value: 0.9, offset: 0 })),
    }),
  };
  const native = (name: string) => (modules[name] ??= silent({}, CONSTANTS[name]));
  const engine: Members = {
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    setImmediate,
    requestAnimationFrame: (draw: () => void) => setTimeout(draw, 16),
    cancelAnimationFrame: clearTimeout,
    performance: { now: () => performance.now() },
    nativeLoggingHook: (message: string) => console.log(message),
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, module: (typeof callable)[string]) => {
      callable[name] = module;
    },
    __turboModuleProxy: native,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => native(String(name)) }),
    nativeFabricUIManager: screen,
    $kavuni: host,
  };
  engine.global = engine;
  vm.runInNewContext(readFileSync(script, 'utf8'), engine, { filename: script });
  callable
    .AppRegistry?.()
    .runApplication?.('row', { rootTag: 11, initialProps: { onPress }, fabric: true });

  return {
    /** One finger on the card, moving sideways. */
    touch(way: number) {
      const handle = path().at(-1)?.handle;
      if (!handle) throw new Error('No card is drawn.');
      const at = (type: string, pageX: number) => {
        const touch = { identifier: 1, pageX, pageY: 120, timestamp: performance.now() };
        const touches = type === 'topTouchEnd' ? [] : [touch];
        dispatch(handle, type, { ...touch, touches, changedTouches: [touch] });
      };
      at('topTouchStart', 120);
      at('topTouchMove', 120 + way);
      at('topTouchEnd', 120 + way);
    },
  };
}

test('a card that slides in takes a touch whose finger moves, but none that leaves it', async () => {
  const script = 'build/row.bundle';
  const made = run('npx', [
    'react-native',
    'bundle',
    '--platform=ios',
    '--dev=false',
    '--entry-file=tests/phone/row.tsx',
    `--bundle-output=${script}`,
  ]);
  expect(made.ok, made.output).toBe(true);
  const onPress = vi.fn();
  const row = startRow(script, onPress);
  await vi.waitFor(
    () => {
      row.touch(1);
      expect(onPress).toHaveBeenCalledOnce();
    },
    { timeout: 30_000 },
  );
  row.touch(2 * SIZE);
  expect(onPress).toHaveBeenCalledOnce();
});
