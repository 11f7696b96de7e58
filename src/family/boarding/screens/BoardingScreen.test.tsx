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
const never = new Promise(() => {});
const Loading = () => <>{use(never)}</>;

test('as long as the page is only being drawn, the bar keeps its colour', () => {
  const paint = vi.spyOn(StatusBar, 'setBackgroundColor');
  render(
    <Provider store={store}>
      <Suspense>
        <BoardingScreen />
        <Loading />
      </Suspense>
    </Provider>,
  );
  expect(paint).not.toHaveBeenCalled();
});

test('the clock can be read on the white page of the consent, and on the film again after it', () => {
  const statusBar = vi.fn();
  vi.stubGlobal('parent', { kavuniFrame: { statusBar, lockOrientation() {}, asked() {} } });
  const isDark = () => statusBar.mock.lastCall?.[0].dark;
  store.dispatch(openConsent(true, 'boarding', 'privacy_corvanta'));
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <BoardingScreen />
      </SafeAreaProvider>
    </Provider>,
  );
  expect(isDark()).toBe(true);
  act(() => {
    store.dispatch(openConsent(false, 'boarding', 'classroom'));
  });
  expect(isDark()).toBe(false);
});
