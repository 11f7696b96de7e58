import { Alert } from 'react-native';
import { expect, test, vi } from 'vitest';
import { TicketService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { askToRemoveAccount } from './signOut.ts';

installTestHost();

test('a removal that could not be asked for is not said to be on its way', async () => {
  vi.spyOn(TicketService.prototype, 'create').mockRejectedValue(new Error('offline'));
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  askToRemoveAccount();
  alert.mock.lastCall?.[2]?.[0]?.onPress?.();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(2));
  expect(alert.mock.lastCall?.[0]).toBe('Failed to process request');
});
