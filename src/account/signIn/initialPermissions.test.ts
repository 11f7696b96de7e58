import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

test.each([
  ['Yes', { provisional: false }],
  ['No', { provisional: true }],
])(
  'asks iOS users once about notifications; "%s" requests the permission %j',
  async (answer, request) => {
    vi.resetModules();
    const deviceCalls = mockDevice({ platform: 'ios' });
    const { Alert } = await import('react-native');
    const { requestInitialPermissions } = await import('./initialPermissions.ts');
    const alert = vi.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
      buttons?.find(({ text = '' }) => [answer, 'Allow'].includes(text))?.onPress?.();
    });
    const askTrackingLater = vi.fn();
    const start = () =>
      requestInitialPermissions({ askedKey: `asked ${answer}`, askTrackingLater });
    await start();
    expect(deviceCalls.filter(({ what }) => what === 'ask for permission')).toMatchObject([
      { detail: request },
    ]);
    alert.mockClear();
    await start();
    expect(alert).not.toHaveBeenCalled();
  },
);
