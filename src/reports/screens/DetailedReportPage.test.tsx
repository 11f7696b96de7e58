import { act, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { DetailedReportPage } from './DetailedReportPage.tsx';

const mock = vi.hoisted(() => ({
  minutes: 5,
  hasUnsent: false,
  delay: 0,
  requests: 0,
  fails: false,
}));
vi.mock('#common/waiting.ts', () => ({ isWaiting: () => mock.hasUnsent }));
vi.mock('#progress/reports.ts', () => ({
  async fetchPlayingDuration() {
    mock.requests += 1;
    if (mock.fails) throw new Error('UNAVAILABLE');
    if (mock.delay) await new Promise((resolve) => setTimeout(resolve, mock.delay));
    return [{ label: 'Mo', value: mock.minutes * 60 }];
  },
  fetchScore: async () => [{ label: 'Mo', value: 0 }],
  fetchPlayedGames: async () => [],
}));

const listeners = vi.spyOn(AppState, 'addEventListener');
afterEach(() => vi.useRealTimers());

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const total = () => screen.queryAllByText(/minutes were played/)[0]?.textContent;
function open(): void {
  const page = {
    navigation: { goBack() {}, isFocused: () => true, addListener() {} },
    params: { childID: 'ann' },
  } as unknown as ComponentProps<typeof DetailedReportPage>;
  render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <DetailedReportPage {...page} />
      </Provider>
    </SafeAreaProvider>,
  );
}

test('reloads an open report when the app returns, and again after unsent changes have been sent', async () => {
  vi.useFakeTimers();
  const comeBack = () =>
    act(async () => {
      for (const [, listener] of listeners.mock.calls) listener('active');
    });
  open();
  await pass(0);
  expect(total()).toBe('5 minutes were played');
  mock.minutes = 9;
  mock.hasUnsent = true;
  await comeBack();
  expect(total()).toBe('9 minutes were played');
  mock.minutes = 12;
  mock.hasUnsent = false;
  await pass(20_000);
  expect(total()).toBe('12 minutes were played');
  mock.minutes = 20;
  await pass(60_000);
  expect(total()).toBe('12 minutes were played');
  // The score chart is drawn even when all scores are 0.
  expect(document.body.innerHTML).toContain('<svg');
  expect(document.body.innerHTML).not.toContain('NaN');
});

test('does not discard a response that takes 18 seconds when unsent changes trigger reloads', async () => {
  vi.useFakeTimers();
  Object.assign(mock, { minutes: 7, hasUnsent: true, delay: 18_000 });
  open();
  for (let second = 0; second < 18; second++) await pass(1000);
  expect(total()).toBe('7 minutes were played');
});

test('reloads an open report at most about once a minute while changes are unsent', async () => {
  vi.useFakeTimers();
  Object.assign(mock, { hasUnsent: true, delay: 0, requests: 0 });
  open();
  for (let minute = 0; minute < 60; minute += 1 / 6) await pass(10_000);
  expect(mock.requests).toBeLessThan(70);
});

test('repeats a failed request once when the app returns to the foreground', async () => {
  vi.useFakeTimers();
  const live = new Set<(state: AppStateStatus) => void>();
  listeners.mockImplementation((_, listener) => {
    live.add(listener);
    return { remove: () => live.delete(listener) } as never;
  });
  Object.assign(mock, { hasUnsent: false, requests: 0, fails: true });
  open();
  await pass(0);
  expect(mock.requests).toBe(1);
  act(() => {
    for (const listener of [...live]) listener('active');
  });
  await pass(5000);
  expect(mock.requests).toBe(2);
});
