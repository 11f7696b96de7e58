import { isDeletedOrForeign, mayBeOurs } from '#common/ownChildren.ts';
import { registerSender } from '#common/waiting.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { forgetChanges, usersWithChanges } from './queue.ts';

// Also when no board has been opened since the start: its code is loaded only then.
registerSender({
  owners: () => usersWithChanges(deviceinfo.edition),
  isOurs: mayBeOurs,
  async send(id) {
    const { handleWaitingUpdateTransactions } = await import('./user.ts');
    try {
      await handleWaitingUpdateTransactions(id);
    } catch (error) {
      if (!isDeletedOrForeign(id, error)) throw error;
      forgetChanges(id);
    }
  },
});
