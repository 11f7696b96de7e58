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
/** A class plays a lot in a day without a network. */
const MOST = 1000;
const RETRY = 10_000;

const currentAccount = () => app().store.getState().config.session?.profileID;

const waiting = (): Report[] => JSON.parse(getItem(KEY) || '[]');
const keep = (reports: Report[]) => setItem(KEY, JSON.stringify(reports.slice(-MOST)));

/** Whether nothing is left to do for it. */
async function isSent({ id, event, at, payload }: Report): Promise<boolean> {
  try {
    await new ListenerService().appEvent({
      event,
      eventId: id,
      timestamp: BigInt(at),
      payload: toUtf8(JSON.stringify(payload)),
    });
    return true;
  } catch (error) {
    // Asking again would bring the same answer: the child is gone, or the report makes no sense.
    return /NOT_FOUND|INVALID_ARGUMENT|PERMISSION_DENIED/.test(String(error));
  }
}

let retry: ReturnType<typeof setTimeout>;

async function sendAll(): Promise<void> {
  clearTimeout(retry);
  const account = currentAccount();
  const reports = waiting().filter((report) => report.account === account);
  const sent = await Promise.all(reports.map(isSent));
  const done = new Set(reports.filter((_, i) => sent[i]).map(({ id }) => id));
  keep(waiting().filter(({ id }) => !done.has(id)));
  // Reports show what was played once the network is back, not only after the next game.
  if (done.size < reports.length) retry = setTimeout(sendSoon, RETRY);
}

let sending: Promise<void> = Promise.resolve();

function sendSoon(): void {
  sending = sending.then(sendAll);
}

/** Tells the service, now or when it can be reached again. */
export function report(event: string, payload: unknown): void {
  const made = { id: uuid(), account: currentAccount(), event, at: Date.now(), payload };
  keep([...waiting(), made]);
  sendSoon();
}
