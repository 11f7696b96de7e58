import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert, type AlertButton } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { biometrics } from '#sdk/native/biometrics.ts';
import { ParentalGate } from './ParentalGate.tsx';

const storage = new Map<string, string>();
vi.mock('#sdk/storage/index.ts', async (original) => ({
  ...(await original<object>()),
  getItem: (key: string) => storage.get(key) ?? null,
  setItem: (key: string, value: string) => storage.set(key, value),
}));

const onComplete = vi.fn();

async function renderGate(props = {}) {
  const gate = render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <ParentalGate length={4} onComplete={onComplete} {...props} />
      </Provider>
    </SafeAreaProvider>,
  );
  await act(() => vi.advanceTimersByTimeAsync(0));
  return gate;
}

const typeKeys = (...keys: string[]) => {
  for (const key of keys) fireEvent.click(screen.getByTestId(`numpad-${key}`));
};
const wait = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));
const mockSensor = (authenticate: () => Promise<unknown>) => {
  vi.spyOn(biometrics, 'isSupported').mockResolvedValue(true);
  return vi.spyOn(biometrics, 'authenticate').mockImplementation(authenticate);
};

beforeEach(() => {
  vi.useFakeTimers();
  storage.clear();
  onComplete.mockReset();
  const digits = [0.41, 0.05, 0.79, 0.1];
  vi.spyOn(Math, 'random').mockImplementation(() => digits.shift() ?? 0);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('opens once, after the number shown in words was typed', async () => {
  await renderGate();
  expect(screen.getByTestId('gateLockCorrectValueText').textContent).toBe('FOUR, ZERO, SEVEN, ONE');
  typeKeys('<-', '4', '9', '<-', '', '0', '7', '1', '<-', '5');
  await wait(299);
  expect(onComplete).not.toHaveBeenCalled();
  await wait(1000);
  expect(onComplete.mock.calls).toEqual([[true]]);
});

test('clears a wrong number, and lets the parent type the right one afterwards', async () => {
  await renderGate();
  for (const _ of [1, 2]) {
    typeKeys('1', '2', '3', '4');
    await wait(600);
  }
  expect(onComplete).not.toHaveBeenCalled();
  typeKeys('4', '0', '7', '1');
  await wait(300);
  expect(onComplete.mock.calls).toEqual([[true]]);
});

test('reports `false` when the gate is closed just after the right number was typed', async () => {
  await renderGate();
  typeKeys('4', '0', '7', '1');
  fireEvent.click(screen.getByTestId('closeParentalGate'));
  await wait(1000);
  expect(onComplete.mock.calls).toEqual([[false]]);
});

test.each([
  ['Yes', 'use'],
  ['No', 'no'],
  [undefined, undefined],
])(
  'asks after a correct number whether to use fingerprints, until the parent decides (answer: %s, saved as: %s)',
  async (choice, status) => {
    mockSensor(async () => {});
    const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
    const firstGate = await renderGate();
    typeKeys('4', '0', '7', '1');
    await wait(300);
    expect(onComplete).not.toHaveBeenCalled();
    const [, , buttons, options] = alert.mock.lastCall ?? [];
    const button = buttons?.find(({ text }: AlertButton) => text === choice);
    act(() => (button ? button.onPress?.() : options?.onDismiss?.()));
    expect(onComplete.mock.calls).toEqual([[true]]);
    expect(storage.get('TouchIDStatus')).toBe(status);

    firstGate.unmount();
    await renderGate();
    typeKeys('0', '0', '0', '0');
    await wait(300);
    expect(alert).toHaveBeenCalledTimes(status ? 1 : 2);
  },
);

test('accepts a fingerprint if the parent has allowed it, but not after the gate was closed', async () => {
  storage.set('TouchIDStatus', 'use');
  let acceptFingerprint = () => {};
  mockSensor(() => new Promise<void>((resolve) => (acceptFingerprint = resolve)));
  const closedGate = await renderGate();
  closedGate.unmount();
  acceptFingerprint();
  await wait(0);
  mockSensor(() => Promise.reject(new Error('unknown fingerprint')));
  (await renderGate()).unmount();
  expect(onComplete).not.toHaveBeenCalled();
  mockSensor(() => new Promise<void>((resolve) => (acceptFingerprint = resolve)));
  await renderGate({ dontAskForFingerPrint: true });
  acceptFingerprint();
  await wait(0);
  expect(onComplete.mock.calls).toEqual([[true]]);
});
