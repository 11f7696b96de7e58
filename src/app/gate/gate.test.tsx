import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert, type AlertButton } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { biometrics } from '#sdk/native/biometrics.ts';
import { ParentalGate } from './ParentalGate.tsx';

const kept = new Map<string, string>();
vi.mock('#sdk/storage/index.ts', async (original) => ({
  ...(await original<object>()),
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, value: string) => kept.set(key, value),
}));

const onComplete = vi.fn();

async function show(props = {}) {
  const shown = render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <ParentalGate length={4} onComplete={onComplete} {...props} />
      </Provider>
    </SafeAreaProvider>,
  );
  await act(() => vi.advanceTimersByTimeAsync(0));
  return shown;
}

const type = (...keys: string[]) => {
  for (const key of keys) fireEvent.click(screen.getByTestId(`numpad-${key}`));
};
const wait = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));
const sensor = (authenticate: () => Promise<unknown>) => {
  vi.spyOn(biometrics, 'isSupported').mockResolvedValue(true);
  return vi.spyOn(biometrics, 'authenticate').mockImplementation(authenticate);
};

beforeEach(() => {
  vi.useFakeTimers();
  kept.clear();
  onComplete.mockReset();
  const digits = [0.41, 0.05, 0.79, 0.1];
  vi.spyOn(Math, 'random').mockImplementation(() => digits.shift() ?? 0);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('the number in words opens the gate, once', async () => {
  await show();
  expect(screen.getByTestId('gateLockCorrectValueText').textContent).toBe('FOUR, ZERO, SEVEN, ONE');
  type('<-', '4', '9', '<-', '', '0', '7', '1', '<-', '5');
  await wait(299);
  expect(onComplete).not.toHaveBeenCalled();
  await wait(1000);
  expect(onComplete.mock.calls).toEqual([[true]]);
});

test('a wrong number is refused each time, and the same number stays asked for', async () => {
  await show();
  for (const _ of [1, 2]) {
    type('1', '2', '3', '4');
    await wait(600);
  }
  expect(onComplete).not.toHaveBeenCalled();
  type('4', '0', '7', '1');
  await wait(300);
  expect(onComplete.mock.calls).toEqual([[true]]);
});

test('closing it is no way in', async () => {
  await show();
  type('4', '0', '7', '1');
  fireEvent.click(screen.getByTestId('closeParentalGate'));
  await wait(1000);
  expect(onComplete.mock.calls).toEqual([[false]]);
});

test.each([
  ['Yes', 'use'],
  ['No', 'no'],
  [undefined, undefined],
])('after the first number it offers the sensor; %s is kept as %s', async (choice, status) => {
  sensor(async () => {});
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const first = await show();
  type('4', '0', '7', '1');
  await wait(300);
  expect(onComplete).not.toHaveBeenCalled();
  const [, , buttons, options] = alert.mock.lastCall ?? [];
  const button = buttons?.find(({ text }: AlertButton) => text === choice);
  act(() => (button ? button.onPress?.() : options?.onDismiss?.()));
  expect(onComplete.mock.calls).toEqual([[true]]);
  expect(kept.get('TouchIDStatus')).toBe(status);

  first.unmount();
  await show();
  type('0', '0', '0', '0');
  await wait(300);
  expect(alert).toHaveBeenCalledTimes(status ? 1 : 2);
});

test('the sensor opens the gate for a parent who agreed to it, but not a closed one', async () => {
  kept.set('TouchIDStatus', 'use');
  let touch = () => {};
  sensor(() => new Promise<void>((resolve) => (touch = resolve)));
  const closed = await show();
  closed.unmount();
  touch();
  await wait(0);
  sensor(() => Promise.reject(new Error('a finger of nobody')));
  (await show()).unmount();
  expect(onComplete).not.toHaveBeenCalled();
  sensor(() => new Promise<void>((resolve) => (touch = resolve)));
  await show({ dontAskForFingerPrint: true });
  touch();
  await wait(0);
  expect(onComplete.mock.calls).toEqual([[true]]);
});
