import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { Delegate } from '#account/delegate.ts';
import { store } from '#app/store/index.ts';
import { FamilyLoginPage } from './signIn.tsx';

afterEach(() => {
  vi.useRealTimers();
});

const open = () =>
  render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <FamilyLoginPage />
      </Provider>
    </SafeAreaProvider>,
  );

test.each([
  [undefined, 'loginEmailInput'],
  ['loginPasswordInput', 'loginPasswordInput'],
])('a page that opens takes the cursor from nobody who types in %s', (chosen, focused) => {
  vi.useFakeTimers();
  open();
  act(() => {
    if (chosen) screen.getByTestId(chosen).focus();
    vi.advanceTimersByTime(1000);
  });
  expect(document.activeElement).toBe(screen.getByTestId(focused));
});

const refused = (error: string) => async () => ({ success: false, provider: 'apple', error });

test.each([
  ['a phone without the provider', refused('cancel')],
  ['a provider that gives no token', refused('')],
  ['a closed dialog', () => Promise.reject(new Error('the user has cancelled'))],
])('who can sign in with a provider only hears of %s', async (_, remote) => {
  vi.spyOn(Delegate.prototype, 'login').mockRejectedValue('registered, try apple');
  vi.spyOn(Delegate.prototype, 'remote').mockImplementation(remote);
  const alert = vi.spyOn(Alert, 'alert').mockClear();
  open();
  const type = (id: string, value: string) =>
    fireEvent.change(screen.getByTestId(id), { target: { value } });
  type('loginEmailInput', 'ada@example.com');
  type('loginPasswordInput', 'playtime');
  fireEvent.click(screen.getByTestId('nextButton'));
  fireEvent.click(await screen.findByTestId('signinbutton-apple'));
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
  expect(alert.mock.lastCall?.[0]).toBe('Login failed');
});
