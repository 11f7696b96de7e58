import { store } from '#app/store/index.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { getItem, removeItem, setItem } from '#sdk/storage/index.ts';

const KEY = 'refused-emails';
const PAUSE = 3000;

/** The kinds of e-mails that the service still has to learn of, by their labels. */
interface Refusal {
  profileId: string;
  labels: string[];
}

const read = (): Refusal | undefined => JSON.parse(getItem(KEY) ?? 'null') ?? undefined;

function keep(refusal: Refusal): void {
  if (refusal.labels.length) setItem(KEY, JSON.stringify(refusal));
  else removeItem(KEY);
}

/** Tells the service what a parent has refused, if it does not know it yet. Never fails. */
export async function sendRefusal(): Promise<void> {
  const refusal = read();
  const id = store.getState().config.session?.profileID;
  if (!refusal || refusal.profileId !== id) return;
  const labels = Object.fromEntries(refusal.labels.map((label) => [label, 'false']));
  const paths = refusal.labels.map((label) => `labels.${label}`);
  try {
    await newAccountsApi().updateProfile({ id, labels }, paths);
    forgetRefusal(refusal.labels);
  } catch (error) {
    logError('preflight.updateProfile', error);
  }
}

/** Holds until the service has taken it: soon, or at a later start. */
export async function refuseEmails(labels: string[]): Promise<void> {
  const { session } = store.getState().config;
  if (!session) return;
  keep({ profileId: session.profileID, labels });
  await sendRefusal();
  if (read()) setTimeout(sendRefusal, PAUSE);
}

/** A later choice of the parent's counts. */
export function forgetRefusal(labels: string[]): void {
  const refusal = read();
  if (refusal) keep({ ...refusal, labels: refusal.labels.filter((one) => !labels.includes(one)) });
}
