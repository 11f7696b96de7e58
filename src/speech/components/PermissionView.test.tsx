import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';

test('shows a back button instead of the exercise when the camera is refused on iOS', async () => {
  vi.resetModules();
  mockDevice({ app: 'speech', edition: 'speech', platform: 'ios' });
  const { permissions } = await import('#sdk/native/permissions.ts');
  const { PermissionView } = await import('./PermissionView.tsx');
  vi.spyOn(permissions, 'check').mockResolvedValue('denied');
  vi.spyOn(permissions, 'request').mockImplementation(async (name) =>
    name === 'camera' ? 'blocked' : 'granted',
  );
  const onGranted = vi.fn();
  render(<PermissionView hideBack onPermissionGranted={onGranted} />);
  expect(screen.queryByTestId('topBarLeftButton-back')).toBeNull();
  await act(async () => void fireEvent.click(screen.getByTestId('permissions-continue')));
  await screen.findByTestId('topBarLeftButton-back');
  expect(onGranted).not.toHaveBeenCalled();
});

test("offers the phone's permission settings when a permission is blocked", async () => {
  vi.resetModules();
  mockDevice({ app: 'speech', edition: 'speech' });
  const { Alert } = await import('react-native');
  const { modules } = await import('#sdk/native/modules.ts');
  const { permissions } = await import('#sdk/native/permissions.ts');
  const { PermissionView } = await import('./PermissionView.tsx');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const openSettings = vi.spyOn(modules.KavuniUtils, 'openPermissionSettings').mockReturnValue();
  vi.spyOn(permissions, 'request').mockResolvedValue('blocked');
  render(<PermissionView onPermissionGranted={() => {}} />);
  fireEvent.click(screen.getByTestId('permissions-continue'));
  await vi.waitFor(() => expect(alert).toHaveBeenCalled());
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect(openSettings).toHaveBeenCalled();
});
