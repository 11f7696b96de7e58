import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import type { AskForNotificationPage } from './AskForNotificationPage.tsx';

installTestHost();

test.each([
  // Without a question: an iPhone then shows them silently.
  ['ios', 'notDetermined', 'notNow', 'prompt', true],
  ['ios', 'notDetermined', 'allowNotification', 'prompt', false],
  ['android', 'denied', 'allowNotification', 'openNotificationSettings', 'com.kavuni.flow'],
] as const)(
  'on %s with the status "%s", "%s" has the phone %s',
  async (platform, notificationStatus, answer, what, how) => {
    vi.resetModules();
    pretend({ platform });
    const { NativeModules } = await import('react-native');
    const { initialWindowMetrics, SafeAreaProvider } = await import(
      'react-native-safe-area-context'
    );
    const { store } = await import('#app/store/index.ts');
    const page = await import('./AskForNotificationPage.tsx');
    const asked = vi.spyOn(NativeModules.KavuniNotificationModule, what).mockReturnValue(undefined);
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
    fireEvent.click(screen.getByTestId(answer));
    expect(asked.mock.calls).toEqual([[how]]);
  },
);
