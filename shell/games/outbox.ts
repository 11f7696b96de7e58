import { registerSender } from '#common/unsentData.ts';
import { toUtf8 } from '#messages/text.ts';
import { app } from '#sdk/app.ts';
import { ListenerService } from '#sdk/rpc/clients.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { uuid } from '#sdk/uuid.ts';

interface Report {
  id: string;
  /** Id of the account that the child belongs to. Only this account can send the report. */
  account: string;
  event: string;
  at: number;
  payload: unknown;
}

/** Reports are stored here until the service has received them, since games are often played offline. */
const STORAGE_KEY = 'game-runner-outbox';
/** Enough for a school class that plays offline for a day. */
const MAX_REPORTS = 1000;

const readReports = (): Report[] => JSON.parse(getItem(STORAGE_KEY) || '[]');
const saveReports = (reports: Report[]) =>
  setItem(STORAGE_KEY, JSON.stringify(reports.slice(-MAX_REPORTS)));

/** Returns whether the report can be deleted, because the service has received or rejected it. */
async function trySend({ id, event, at, payload }: Report): Promise<boolean> {
  try {
    await new ListenerService().appEvent({
      event,
      eventId: id,
      timestamp: BigInt(at),
      payload: toUtf8(JSON.stringify(payload)),
    });
    return true;
  } catch (error) {
    // The service would always reject it: the child was deleted, or the report is invalid.
    return /NOT_FOUND|INVALID_ARGUMENT|PERMISSION_DENIED/.test(String(error));
  }
}

async function sendReportsOf(account: string): Promise<void> {
  const reports = readReports().filter((report) => report.account === account);
  const results = await Promise.all(reports.map(trySend));
  const doneIds = new Set(reports.filter((_, i) => results[i]).map(({ id }) => id));
  saveReports(readReports().filter(({ id }) => !doneIds.has(id)));
}

const send = registerSender({
  owners() {
    const account = app().store.getState().config.session?.profileID;
    return account && readReports().some((report) => report.account === account) ? [account] : [];
  },
  send: sendReportsOf,
});

/** The report is sent only while `account` is signed in. */
export function queueReport(account: string, event: string, payload: unknown): void {
  saveReports([...readReports(), { id: uuid(), account, event, at: Date.now(), payload }]);
  send();
}
