import { act, render, renderHook, screen } from '@testing-library/react';
import { AppState, Text } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { useRequest } from './useRequest.ts';
import { useFetchWhileMissing } from './useWhileMissing.ts';

const request = vi.fn(async () => new Date().getDate());

function ResultText() {
  const result = useRequest(request, []);
  return <Text testID="shown">{result?.response ?? (result?.error ? 'failed' : 'waiting')}</Text>;
}

const shownText = () => screen.getByTestId('shown').textContent;
const advance = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('repeats the request after a failure and when the day changes', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 23, 59) });
  request.mockRejectedValueOnce('offline');
  render(
    <Provider store={store}>
      <ResultText />
    </Provider>,
  );
  await advance(0);
  expect(shownText()).toBe('failed');
  await advance(10_000);
  expect(shownText()).toBe('1');
  request.mockRejectedValueOnce('offline');
  await advance(60_000);
  expect(shownText()).toBe('failed');
  await advance(10_000);
  expect(shownText()).toBe('2');
  vi.useRealTimers();
});

test('retries about once a minute while offline, and at once when the app returns to the foreground', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 12) });
  const listeners = vi.spyOn(AppState, 'addEventListener');
  request.mockClear().mockRejectedValue('offline');
  render(
    <Provider store={store}>
      <ResultText />
    </Provider>,
  );
  await advance(3_600_000);
  expect(request.mock.calls.length).toBeLessThan(70);
  request.mockResolvedValue(7);
  await act(async () => {
    for (const [, listener] of listeners.mock.calls.slice(-1)) listener('active');
  });
  await advance(100);
  expect(shownText()).toBe('7');
  vi.useRealTimers();
});

test('repeats a request with growing delays while its data is missing', async () => {
  vi.useFakeTimers();
  const fetch = vi.fn(async () => {});
  renderHook(() => useFetchWhileMissing(true, fetch));
  await advance(45_000);
  expect(fetch).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
});
