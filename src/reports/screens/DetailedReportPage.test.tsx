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
vi.mock('#common/unsentData.ts', () => ({ hasUnsent: () => mock.hasUnsent }));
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

const advance = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const shownMinutes = () => screen.queryAllByText(/minutes were played/)[0]?.textContent;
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
  const returnToApp = () =>
    act(async () => {
      for (const [, listener] of listeners.mock.calls) listener('active');
    });
  open();
  await advance(0);
  expect(shownMinutes()).toBe('5 minutes were played');
  mock.minutes = 9;
  mock.hasUnsent = true;
  await returnToApp();
  expect(shownMinutes()).toBe('9 minutes were played');
  mock.minutes = 12;
  mock.hasUnsent = false;
  await advance(20_000);
  expect(shownMinutes()).toBe('12 minutes were played');
  mock.minutes = 20;
  await advance(60_000);
  expect(shownMinutes()).toBe('12 minutes were played');
  // The score chart is drawn even when all scores are 0.
  expect(document.body.innerHTML).toContain('<svg');
  expect(document.body.innerHTML).not.toContain('NaN');
});

test('shows a response that takes 18 seconds, even if unsent changes trigger reloads meanwhile', async () => {
  vi.useFakeTimers();
  Object.assign(mock, { minutes: 7, hasUnsent: true, delay: 18_000 });
  open();
  for (let second = 0; second < 18; second++) await advance(1000);
  expect(shownMinutes()).toBe('7 minutes were played');
});

test('reloads an open report at most about once a minute while changes are unsent', async () => {
  vi.useFakeTimers();
  Object.assign(mock, { hasUnsent: true, delay: 0, requests: 0 });
  open();
  for (let minute = 0; minute < 60; minute += 1 / 6) await advance(10_000);
  expect(mock.requests).toBeLessThan(70);
});

test('repeats a failed request once when the app returns to the foreground', async () => {
  vi.useFakeTimers();
  const activeListeners = new Set<(state: AppStateStatus) => void>();
  listeners.mockImplementation((_, listener) => {
    activeListeners.add(listener);
    return { remove: () => activeListeners.delete(listener) } as never;
  });
  Object.assign(mock, { hasUnsent: false, requests: 0, fails: true });
  open();
  await advance(0);
  expect(mock.requests).toBe(1);
  act(() => {
    for (const listener of [...activeListeners]) listener('active');
  });
  await advance(5000);
  expect(mock.requests).toBe(2);
});
