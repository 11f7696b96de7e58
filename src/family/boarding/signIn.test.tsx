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

const openLoginPage = () =>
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
])(
  'focuses the e-mail input unless the user has focused another (by user: %s, in the end: %s)',
  (chosenInput, focusedInput) => {
    vi.useFakeTimers();
    openLoginPage();
    act(() => {
      if (chosenInput) screen.getByTestId(chosenInput).focus();
      vi.advanceTimersByTime(1000);
    });
    expect(document.activeElement).toBe(screen.getByTestId(focusedInput));
  },
);

const failedSignIn = (error: string) => async () => ({ success: false, provider: 'apple', error });

test.each([
  ['the phone lacks the provider', failedSignIn('cancel')],
  ['the provider returns no token', failedSignIn('')],
  ['the user closes its dialog', () => Promise.reject(new Error('the user has cancelled'))],
])(
  'shows an alert when an account can only sign in with a provider and %s',
  async (_, signInWithProvider) => {
    vi.spyOn(Delegate.prototype, 'login').mockRejectedValue('registered, try apple');
    vi.spyOn(Delegate.prototype, 'remote').mockImplementation(signInWithProvider);
    const alert = vi.spyOn(Alert, 'alert').mockClear();
    openLoginPage();
    const fill = (id: string, value: string) =>
      fireEvent.change(screen.getByTestId(id), { target: { value } });
    fill('loginEmailInput', 'ada@example.com');
    fill('loginPasswordInput', 'playtime');
    fireEvent.click(screen.getByTestId('nextButton'));
    fireEvent.click(await screen.findByTestId('signinbutton-apple'));
    await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
    expect(alert.mock.lastCall?.[0]).toBe('Login failed');
  },
);
