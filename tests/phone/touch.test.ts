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

/** Gives a finger for the card: it comes down, moves sideways and leaves. */
function startRow(script: string, onPress: () => void) {
  const engine = createEngine();
  const { emit } = engine;
  const tell = (fault: string) => expect.fail(fault);
  const screen = createScreen({ isIOS: true, size, tell, emit });
  engine.run(script, {
    component: 'row',
    initialProps: { onPress },
    modules: {
      ...reactNativeModules(device, size, emit, () => {}),
      KavuniDeviceInfo: { ...deviceInfoOf(device, { uniqueId: 'phone', directories: {} }) },
      KavuniModule: { capabilities: 'ios', userInterfaceIdiom: 'median' },
      NativeDOMCxx: screen.dom,
      NativeAnimatedTurboModule: {
        // The first step of an animation that never ends
        startListeningToAnimatedNodeValue: (tag: number) =>
          setTimeout(() => emit('onAnimatedValueUpdate', { tag, value: 0.9, offset: 0 })),
      },
    },
    screen: screen.manager,
    host,
    tell,
  });
  return (way: number) => {
    const card = screen.find('card') ?? expect.fail('No card is drawn.');
    screen.touch(card, 'topTouchStart');
    screen.touch(card, 'topTouchMove', way);
    screen.touch(card, 'topTouchEnd', way);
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
  const touch = startRow(script, onPress);
  await vi.waitFor(() => {
    touch(1);
    expect(onPress).toHaveBeenCalledOnce();
  });
  touch(2 * size.width);
  expect(onPress).toHaveBeenCalledOnce();
});
