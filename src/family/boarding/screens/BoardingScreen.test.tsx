import { act, render } from '@testing-library/react';
import { Suspense, use } from 'react';
import { StatusBar } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { openConsent } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { BoardingScreen } from './BoardingScreen.tsx';

installTestHost();
const pending = new Promise(() => {});
const Suspended = () => <>{use(pending)}</>;

test("keeps the status bar's colour while the page is suspended", () => {
  const setBackgroundColor = vi.spyOn(StatusBar, 'setBackgroundColor');
  render(
    <Provider store={store}>
      <Suspense>
        <BoardingScreen />
        <Suspended />
      </Suspense>
    </Provider>,
  );
  expect(setBackgroundColor).not.toHaveBeenCalled();
});

test('shows dark status bar text on the consent page, and light text again when it closes', () => {
  const statusBar = vi.fn();
  vi.stubGlobal('parent', { kavuniFrame: { statusBar, lockOrientation() {}, showCall() {} } });
  const hasDarkText = () => statusBar.mock.lastCall?.[0].dark;
  store.dispatch(openConsent(true, 'boarding', 'privacy_corvanta'));
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <BoardingScreen />
      </SafeAreaProvider>
    </Provider>,
  );
  expect(hasDarkText()).toBe(true);
  act(() => {
    store.dispatch(openConsent(false, 'boarding', 'classroom'));
  });
  expect(hasDarkText()).toBe(false);
});
