import { toUtf8 } from '#messages/text.ts';
import { app } from '#sdk/app.ts';
import { ListenerService } from '#sdk/rpc/clients.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { uuid } from '#sdk/uuid.ts';

interface Report {
  id: string;
  /** Whose play it was: another account of this device can't report it. */
  account?: string;
  event: string;
  at: number;
  payload: unknown;
}

/** Kept until the service has it: games are often played where there is no network. */
const KEY = 'game-runner-outbox';
const MOST = 50;

const currentAccount = () => app().store.getState().config.session?.profileID;

const waiting = (): Report[] => JSON.parse(getItem(KEY) || '[]');
const keep = (reports: Report[]) => setItem(KEY, JSON.stringify(reports.slice(-MOST)));

async function isSent({ id, event, at, payload }: Report): Promise<boolean> {
  try {
    await new ListenerService().appEvent({
      event,
      eventId: id,
      timestamp: BigInt(at),
      payload: toUtf8(JSON.stringify(payload)),
    });
    return true;
  } catch {
    // The next report takes it along.
    return false;
  }
}

async function sendAll(): Promise<void> {
  const account = currentAccount();
  const reports = waiting().filter((report) => report.account === account);
  const sent = await Promise.all(reports.map(isSent));
  const done = new Set(reports.filter((_, i) => sent[i]).map(({ id }) => id));
  keep(waiting().filter(({ id }) => !done.has(id)));
}

let sending: Promise<void> = Promise.resolve();

/** Tells the service, now or when it can be reached again. */
export function report(event: string, payload: unknown): void {
  const made = { id: uuid(), account: currentAccount(), event, at: Date.now(), payload };
  keep([...waiting(), made]);
  sending = sending.then(sendAll);
}
