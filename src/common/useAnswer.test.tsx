import { act, render, renderHook, screen } from '@testing-library/react';
import { AppState, Text } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { useAnswer } from './useAnswer.ts';
import { useWhileMissing } from './useWhileMissing.ts';

const ask = vi.fn(async () => new Date().getDate());

function Shown() {
  const asked = useAnswer(ask, []);
  return <Text testID="shown">{asked?.answer ?? (asked?.error ? 'failed' : 'waiting')}</Text>;
}

const shown = () => screen.getByTestId('shown').textContent;
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('repeats the request after a failure and when the day changes', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 23, 59) });
  ask.mockRejectedValueOnce('offline');
  render(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  await pass(0);
  expect(shown()).toBe('failed');
  await pass(10_000);
  expect(shown()).toBe('1');
  ask.mockRejectedValueOnce('offline');
  await pass(60_000);
  expect(shown()).toBe('failed');
  await pass(10_000);
  expect(shown()).toBe('2');
  vi.useRealTimers();
});

test('retries about once a minute while offline, and at once when the app returns to the foreground', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 12) });
  const listeners = vi.spyOn(AppState, 'addEventListener');
  ask.mockClear().mockRejectedValue('offline');
  render(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  await pass(3_600_000);
  expect(ask.mock.calls.length).toBeLessThan(70);
  ask.mockResolvedValue(7);
  await act(async () => {
    for (const [, listener] of listeners.mock.calls.slice(-1)) listener('active');
  });
  await pass(100);
  expect(shown()).toBe('7');
  vi.useRealTimers();
});

test('retries an empty page with growing delays', async () => {
  vi.useFakeTimers();
  const fetch = vi.fn(async () => {});
  renderHook(() => useWhileMissing(true, fetch));
  await pass(45_000);
  expect(fetch).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
});
