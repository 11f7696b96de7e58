import { createPrivateFile } from './privateFile.ts';

interface Notification {
  identifier: string;
  /** "calendar|month=3,day=15,hour=18,minute=7" or "interval|interval=900,repeats=false". */
  trigger: string;
  content?: unknown;
}

interface Pending extends Notification {
  /** When the notification is due, in ms. */
  at: number;
}

/** Returns when the notification is due, in ms, or `undefined` if that time has already passed today. */
function dueTime(trigger: string): number | undefined {
  const now = new Date();
  const [kind, fields = ''] = trigger.split('|');
  const parts = Object.fromEntries(fields.split(',').map((part) => part.split('=')));
  if (kind === 'interval') return now.getTime() + Number(parts.interval) * 1000;
  const dateInYear = (year: number) =>
    new Date(year, parts.month - 1, parts.day, parts.hour, parts.minute);
  const today = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const thisYear = dateInYear(now.getFullYear());
  const date = thisYear < today ? dateInYear(now.getFullYear() + 1) : thisYear;
  if (Number.isNaN(date.getTime())) throw new Error(`invalid trigger: "${trigger}"`);
  return date < now ? undefined : date.getTime();
}

/** Notifications persist across restarts, as on a phone. */
export function createNotifications(path: string) {
  const file = createPrivateFile<Pending[]>(path);
  const pendingById = new Map((file.read() ?? []).map((entry) => [entry.identifier, entry]));
  const save = () => file.write([...pendingById.values()]);
  return {
    async schedule(notification: Notification) {
      if (!notification?.identifier) throw new Error('a notification needs an identifier');
      const at = dueTime(notification.trigger);
      if (at === undefined) pendingById.delete(notification.identifier);
      else pendingById.set(notification.identifier, { ...notification, at });
      save();
    },
    list: async () => [...pendingById.keys()],
    /** Returns only the identifiers, because real phones may return nothing else. */
    scan: async (from: string, to: string) =>
      [...pendingById.keys()]
        .filter((identifier) => from <= identifier && identifier < to)
        .map((identifier) => ({ identifier })),
    async cancel(identifiers: string[]) {
      for (const identifier of identifiers) pendingById.delete(identifier);
      save();
    },
    /** Removes and returns the notifications that are due, the earliest first. */
    async due() {
      const now = Date.now();
      const dueNotifications = [...pendingById.values()]
        .filter(({ at }) => at <= now)
        .sort((a, b) => a.at - b.at);
      for (const { identifier } of dueNotifications) pendingById.delete(identifier);
      if (dueNotifications.length) save();
      return dueNotifications;
    },
  };
}
