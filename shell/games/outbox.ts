import { registerSender } from '#common/waiting.ts';
import { toUtf8 } from '#messages/text.ts';
import { app } from '#sdk/app.ts';
import { ListenerService } from '#sdk/rpc/clients.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { uuid } from '#sdk/uuid.ts';

interface Report {
  id: string;
  /** Whose child played: another account of this device can't report it. */
  account: string;
  event: string;
  at: number;
  payload: unknown;
}

/** Kept until the service has it: games are often played where there is no network. */
const KEY = 'game-runner-outbox';
/** A class plays a lot in a day without a network. */
const MOST = 1000;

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

async function sendOf(account: string): Promise<void> {
  const reports = waiting().filter((report) => report.account === account);
  const sent = await Promise.all(reports.map(isSent));
  const done = new Set(reports.filter((_, i) => sent[i]).map(({ id }) => id));
  keep(waiting().filter(({ id }) => !done.has(id)));
}

const send = registerSender({
  owners() {
    const account = app().store.getState().config.session?.profileID;
    return account && waiting().some((report) => report.account === account) ? [account] : [];
  },
  send: sendOf,
});

/** Tells the service, now or when it can be reached again by the account whose child played. */
export function report(account: string, event: string, payload: unknown): void {
  keep([...waiting(), { id: uuid(), account, event, at: Date.now(), payload }]);
  send();
}
