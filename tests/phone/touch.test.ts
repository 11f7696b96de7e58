import { expect, test, vi } from 'vitest';
import { run } from '../../scripts/prepare.mjs';
import { DEFAULT_DEVICE, deviceInfoOf } from '../../shell/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { reactNativeModules } from './reactNative.ts';
import { createEngine } from './runtime.ts';
import { createScreen } from './screen.ts';

const host = installTestHost();
const device = { ...DEFAULT_DEVICE, platform: 'ios' } as const;
const size = { width: 844, height: 390 };

/** Returns a function that touches the card, moves sideways and lifts the finger. */
function startRow(script: string, onPress: () => void) {
  const engine = createEngine();
  const { emit } = engine;
  const reportFault = (fault: string) => expect.fail(fault);
  const screen = createScreen({ isIOS: true, size, reportFault, emit });
  engine.run(script, {
    component: 'row',
    initialProps: { onPress },
    modules: {
      ...reactNativeModules(device, size, emit, () => {}),
      KavuniDeviceInfo: { ...deviceInfoOf(device, { uniqueId: 'phone', directories: {} }) },
      KavuniModule: { capabilities: 'ios', userInterfaceIdiom: 'median' },
      NativeDOMCxx: screen.dom,
      NativeAnimatedTurboModule: {
        // Sends only the first value, so that the row keeps sliding in
        startListeningToAnimatedNodeValue: (tag: number) =>
          setTimeout(() => emit('onAnimatedValueUpdate', { tag, value: 0.9, offset: 0 })),
      },
    },
    screen: screen.manager,
    host,
    reportFault,
  });
  return (distanceX: number) => {
    const card = screen.find('card') ?? expect.fail('the row shows no card');
    screen.touch(card, 'topTouchStart');
    screen.touch(card, 'topTouchMove', distanceX);
    screen.touch(card, 'topTouchEnd', distanceX);
  };
}

test('presses a card that slides in, also if the finger moves, unless it leaves the card', async () => {
  const script = 'build/row.bundle';
  const bundled = run('npx', [
    'react-native',
    'bundle',
    '--platform=ios',
    '--dev=false',
    '--entry-file=tests/phone/row.tsx',
    `--bundle-output=${script}`,
  ]);
  expect(bundled.ok, bundled.output).toBe(true);
  const onPress = vi.fn();
  const touch = startRow(script, onPress);
  await vi.waitFor(() => {
    touch(1);
    expect(onPress).toHaveBeenCalledOnce();
  });
  touch(2 * size.width);
  expect(onPress).toHaveBeenCalledOnce();
});
