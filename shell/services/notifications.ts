import { privateFile } from './privateFile.ts';

interface Notification {
  identifier: string;
  /** "calendar|month=3,day=15,hour=18,minute=7" or "interval|interval=900,repeats=false". */
  trigger: string;
  content?: unknown;
}

interface Pending extends Notification {
  /** In ms. */
  at: number;
}

/** When a trigger comes next. Nothing for a time that has passed today: it is too late for it. */
function timeOf(trigger: string): number | undefined {
  const now = new Date();
  const [kind, rest = ''] = trigger.split('|');
  const parts = Object.fromEntries(rest.split(',').map((part) => part.split('=')));
  if (kind === 'interval') return now.getTime() + Number(parts.interval) * 1000;
  const inYear = (year: number) =>
    new Date(year, parts.month - 1, parts.day, parts.hour, parts.minute);
  const today = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const thisYear = inYear(now.getFullYear());
  const time = thisYear < today ? inYear(now.getFullYear() + 1) : thisYear;
  if (Number.isNaN(time.getTime())) throw new Error(`no such time: "${trigger}"`);
  return time < now ? undefined : time.getTime();
}

/** Pending local notifications; they outlive a restart, as on a phone. */
export function createNotifications(path: string) {
  const file = privateFile<Pending[]>(path);
  const pending = new Map((file.read() ?? []).map((entry) => [entry.identifier, entry]));
  const save = () => file.write([...pending.values()]);
  return {
    async schedule(notification: Notification) {
      if (!notification?.identifier) throw new Error('a notification needs an identifier');
      const at = timeOf(notification.trigger);
      if (at === undefined) pending.delete(notification.identifier);
      else pending.set(notification.identifier, { ...notification, at });
      save();
    },
    list: async () => [...pending.keys()],
    /** Nothing but identifiers is promised, so no more is told. */
    scan: async (from: string, to: string) =>
      [...pending.keys()]
        .filter((identifier) => from <= identifier && identifier < to)
        .map((identifier) => ({ identifier })),
    async cancel(identifiers: string[]) {
      for (const identifier of identifiers) pending.delete(identifier);
      save();
    },
    /** Those whose time has come, the earliest first; they are pending no longer. */
    async due() {
      const now = Date.now();
      const due = [...pending.values()].filter(({ at }) => at <= now).sort((a, b) => a.at - b.at);
      for (const { identifier } of due) pending.delete(identifier);
      if (due.length) save();
      return due;
    },
  };
}
