import { privateFile } from './privateFile.ts';

interface Notification {
  identifier: string;
  trigger: string;
  content?: unknown;
}

/** Pending local notifications; they outlive a restart, as on a phone. */
export function createNotifications(path: string) {
  const file = privateFile<Notification[]>(path);
  const pending = new Map((file.read() ?? []).map((entry) => [entry.identifier, entry]));
  const save = () => file.write([...pending.values()]);
  return {
    async schedule(notification: Notification) {
      if (!notification?.identifier) throw new Error('a notification needs an identifier');
      pending.set(notification.identifier, notification);
      save();
    },
    list: async () => [...pending.keys()],
    scan: async (from: string, to: string) =>
      [...pending.values()].filter(({ identifier }) => from <= identifier && identifier < to),
    async cancel(identifiers: string[]) {
      for (const identifier of identifiers) pending.delete(identifier);
      save();
    },
  };
}
