import { sendsWhatWaits } from '#common/waiting.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { RemoteUpdateTable, storage } from '#sdk/storage/index.ts';

const logger = createLogger('aac.waiting');

function usersWithChanges(): string[] {
  const { value, error } = storage()
    .db.query<[string]>(`SELECT DISTINCT user_id FROM ${RemoteUpdateTable} WHERE edition = $1`, [
      deviceinfo.edition,
    ])
    .map(([id]) => id);
  if (error !== undefined) logger.error('the changes were not counted:', error);
  return value ?? [];
}

// Also when no board has been opened since the start: its code is loaded only then.
sendsWhatWaits({
  owners: usersWithChanges,
  send: async (id) => (await import('./user.ts')).handleWaitingUpdateTransactions(id),
});
