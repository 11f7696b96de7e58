import { act, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { DetailedReportPage } from './DetailedReportPage.tsx';

const played = vi.hoisted(() => ({ minutes: 5, waits: false, takes: 0, asked: 0, fails: false }));
vi.mock('#common/waiting.ts', () => ({ isWaiting: () => played.waits }));
vi.mock('#progress/reports.ts', () => ({
  async fetchPlayingDuration() {
    played.asked += 1;
    if (played.fails) throw new Error('UNAVAILABLE');
    if (played.takes) await new Promise((resolve) => setTimeout(resolve, played.takes));
    return [{ label: 'Mo', value: played.minutes * 60 }];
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

test('an open report follows what was played elsewhere, and what arrives late', async () => {
  vi.useFakeTimers();
  const comeBack = () =>
    act(async () => {
      for (const [, listener] of listeners.mock.calls) listener('active');
    });
  open();
  await pass(0);
  expect(total()).toBe('5 minutes were played');
  played.minutes = 9;
  played.waits = true;
  await comeBack();
  expect(total()).toBe('9 minutes were played');
  played.minutes = 12;
  played.waits = false;
  await pass(20_000);
  expect(total()).toBe('12 minutes were played');
  played.minutes = 20;
  await pass(60_000);
  expect(total()).toBe('12 minutes were played');
});

test('slow answers fill the page also while something waits to be sent', async () => {
  vi.useFakeTimers();
  Object.assign(played, { minutes: 7, waits: true, takes: 18_000 });
  open();
  for (let second = 0; second < 18; second++) await pass(1000);
  expect(total()).toBe('7 minutes were played');
});

test('a report that stays open while something waits for days asks about once a minute', async () => {
  vi.useFakeTimers();
  Object.assign(played, { waits: true, takes: 0, asked: 0 });
  open();
  for (let minute = 0; minute < 60; minute += 1 / 6) await pass(10_000);
  expect(played.asked).toBeLessThan(70);
});

test('a report without a network asks once more when the app comes back', async () => {
  vi.useFakeTimers();
  const live = new Set<(state: AppStateStatus) => void>();
  listeners.mockImplementation((_, listener) => {
    live.add(listener);
    return { remove: () => live.delete(listener) } as never;
  });
  Object.assign(played, { waits: false, asked: 0, fails: true });
  open();
  await pass(0);
  expect(played.asked).toBe(1);
  act(() => {
    for (const listener of [...live]) listener('active');
  });
  await pass(5000);
  expect(played.asked).toBe(2);
});
