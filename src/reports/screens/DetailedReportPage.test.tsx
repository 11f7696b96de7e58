import { act, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { AppState } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { DetailedReportPage } from './DetailedReportPage.tsx';

const played = vi.hoisted(() => ({ minutes: 5, waits: false }));
vi.mock('#common/waiting.ts', () => ({ isWaiting: () => played.waits }));
vi.mock('#progress/reports.ts', () => ({
  fetchPlayingDuration: async () => [{ label: 'Mo', value: played.minutes * 60 }],
  fetchScore: async () => [{ label: 'Mo', value: 0 }],
  fetchPlayedGames: async () => [],
}));

const listeners = vi.spyOn(AppState, 'addEventListener');
afterEach(() => vi.useRealTimers());

test('an open report follows what was played elsewhere, and what arrives late', async () => {
  vi.useFakeTimers();
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const comeBack = () =>
    act(async () => {
      for (const [, listener] of listeners.mock.calls) listener('active');
    });
  const total = () => screen.getAllByText(/minutes were played/)[0]?.textContent;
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
  await pass(0);
  expect(total()).toBe('5 minutes were played');
  played.minutes = 9;
  played.waits = true;
  await comeBack();
  expect(total()).toBe('9 minutes were played');
  played.minutes = 12;
  played.waits = false;
  await pass(10_000);
  expect(total()).toBe('12 minutes were played');
  played.minutes = 20;
  await pass(60_000);
  expect(total()).toBe('12 minutes were played');
});
