import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import type { AskForNotificationPage } from './AskForNotificationPage.tsx';

installTestHost();

test.each([
  // Provisional permission: iOS shows no dialog and delivers the notifications silently.
  ['ios', 'notDetermined', 'notNow', 'prompt', true],
  ['ios', 'notDetermined', 'allowNotification', 'prompt', false],
  ['android', 'denied', 'allowNotification', 'openNotificationSettings', 'com.kavuni.flow'],
] as const)(
  'on %s with the notification permission "%s", the button "%s" calls the native function %s',
  async (platform, notificationStatus, button, method, argument) => {
    vi.resetModules();
    mockDevice({ platform });
    const { NativeModules } = await import('react-native');
    const { initialWindowMetrics, SafeAreaProvider } = await import(
      'react-native-safe-area-context'
    );
    const { store } = await import('#app/store/index.ts');
    const page = await import('./AskForNotificationPage.tsx');
    const spy = vi.spyOn(NativeModules.KavuniNotificationModule, method).mockReturnValue(undefined);
    const props = { navigation: { goBack() {} }, params: { notificationStatus } };
    render(
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Provider store={store}>
          <page.AskForNotificationPage
            {...(props as ComponentProps<typeof AskForNotificationPage>)}
          />
        </Provider>
      </SafeAreaProvider>,
    );
    fireEvent.click(screen.getByTestId(button));
    expect(spy.mock.calls).toEqual([[argument]]);
  },
);
