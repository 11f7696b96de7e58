import { act, render, screen } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { FamilyLoginPage } from './signIn.tsx';

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  [undefined, 'loginEmailInput'],
  ['loginPasswordInput', 'loginPasswordInput'],
])('a page that opens takes the cursor from nobody who types in %s', (chosen, focused) => {
  vi.useFakeTimers();
  render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <FamilyLoginPage />
      </Provider>
    </SafeAreaProvider>,
  );
  act(() => {
    if (chosen) screen.getByTestId(chosen).focus();
    vi.advanceTimersByTime(1000);
  });
  expect(document.activeElement).toBe(screen.getByTestId(focused));
});
