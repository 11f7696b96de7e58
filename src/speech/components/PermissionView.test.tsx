import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';

test('whoever refuses the camera on an iPhone starts no exercise, and can go back', async () => {
  vi.resetModules();
  pretend({ app: 'speech', edition: 'speech', platform: 'ios' });
  const { permissions } = await import('#sdk/native/permissions.ts');
  const { PermissionView } = await import('./PermissionView.tsx');
  vi.spyOn(permissions, 'check').mockResolvedValue('denied');
  vi.spyOn(permissions, 'request').mockImplementation(async (name) =>
    name === 'camera' ? 'blocked' : 'granted',
  );
  const start = vi.fn();
  render(<PermissionView hideBack onPermissionGranted={start} />);
  expect(screen.queryByTestId('topBarLeftButton-back')).toBeNull();
  await act(async () => void fireEvent.click(screen.getByTestId('permissions-continue')));
  await screen.findByTestId('topBarLeftButton-back');
  expect(start).not.toHaveBeenCalled();
});

test('whoever has refused for good is led to where the phone can be told otherwise', async () => {
  vi.resetModules();
  pretend({ app: 'speech', edition: 'speech' });
  const { Alert } = await import('react-native');
  const { modules } = await import('#sdk/native/modules.ts');
  const { permissions } = await import('#sdk/native/permissions.ts');
  const { PermissionView } = await import('./PermissionView.tsx');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const open = vi.spyOn(modules.KavuniUtils, 'openPermissionSettings').mockReturnValue();
  vi.spyOn(permissions, 'request').mockResolvedValue('blocked');
  render(<PermissionView onPermissionGranted={() => {}} />);
  fireEvent.click(screen.getByTestId('permissions-continue'));
  await vi.waitFor(() => expect(alert).toHaveBeenCalled());
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect(open).toHaveBeenCalled();
});
