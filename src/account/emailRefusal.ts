import { store } from '#app/store/index.ts';
import { registerSender } from '#common/waiting.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';

const PAUSE = 3000;

/** The kinds of e-mails that the service still has to learn of, by their labels. */
const kept = keptByChild<string[]>('refused-emails');

const accountId = () => store.getState().config.session?.profileID ?? '';

function forget(id: string, labels: string[]): void {
  const left = kept.get(id)?.filter((label) => !labels.includes(label));
  kept.set(id, left?.length ? left : undefined);
}

async function send(id: string): Promise<void> {
  const refused = kept.get(id);
  if (!refused) return;
  const labels = Object.fromEntries(refused.map((label) => [label, 'false']));
  const paths = refused.map((label) => `labels.${label}`);
  try {
    await newAccountsApi().updateProfile({ id, labels }, paths);
  } catch (error) {
    logError('preflight.updateProfile', error);
    throw error;
  }
  forget(id, refused);
}

/** Tells the service what a parent has refused, if it does not know it yet. */
export const sendRefusal = registerSender({
  owners: () => kept.children().filter((id) => id === accountId()),
  send,
});

/** Holds until the service has taken it: soon, or at a later start. */
export async function refuseEmails(labels: string[]): Promise<void> {
  const id = accountId();
  if (!id) return;
  kept.set(id, labels);
  await sendRefusal();
  if (kept.get(id)) setTimeout(sendRefusal, PAUSE);
}

/** A later choice of the parent's counts. */
export const forgetRefusal = (labels: string[]): void => forget(accountId(), labels);
