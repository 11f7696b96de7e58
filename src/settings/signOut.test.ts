import { Alert } from 'react-native';
import { expect, test, vi } from 'vitest';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { TicketService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { askToRemoveAccount } from './signOut.ts';

installTestHost();

test('requests the removal of the account only after "Yes", and alerts if the request fails', async () => {
  const create = vi
    .spyOn(TicketService.prototype, 'create')
    .mockRejectedValue(new Error('offline'));
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  askToRemoveAccount();
  const [yes, no] = alert.mock.lastCall?.[2] ?? [];
  no?.onPress?.();
  expect(create).not.toHaveBeenCalled();
  yes?.onPress?.();
  const removal = expect.objectContaining({ type: TicketType.REMOVE_ACCOUNT });
  expect(create).toHaveBeenLastCalledWith(removal);
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(2));
  expect(alert.mock.lastCall?.[0]).toBe('Failed to process request');
});
