import { isDeletedOrForeign, mayBeOurs } from '#common/ownChildren.ts';
import { registerSender } from '#common/unsentData.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { deleteChanges, usersWithChanges } from './queue.ts';

// Imported at app start, to send changes even if no board is opened. `user.ts` is imported only
// when there is something to send, since it loads the code of the boards.
registerSender({
  owners: () => usersWithChanges(deviceinfo.edition),
  isOurs: mayBeOurs,
  async send(id) {
    const { handleWaitingUpdateTransactions } = await import('./user.ts');
    try {
      await handleWaitingUpdateTransactions(id);
    } catch (error) {
      if (!isDeletedOrForeign(id, error)) throw error;
      deleteChanges(id);
    }
  },
});
