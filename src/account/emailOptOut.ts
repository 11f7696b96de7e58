import { store } from '#app/store/index.ts';
import { registerSender } from '#common/unsentData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';

const RETRY_DELAY_MS = 3000;

/** By account, the profile labels of refused e-mails that the service has not saved yet. */
const unsentRefusals = createJsonStore<string[]>('refused-emails');

const accountId = () => store.getState().config.session?.profileID ?? '';

function discardLabels(id: string, labels: string[]): void {
  const remaining = unsentRefusals.get(id)?.filter((label) => !labels.includes(label));
  unsentRefusals.set(id, remaining?.length ? remaining : undefined);
}

async function send(id: string): Promise<void> {
  const refusedLabels = unsentRefusals.get(id);
  if (!refusedLabels) return;
  const labels = Object.fromEntries(refusedLabels.map((label) => [label, 'false']));
  const paths = refusedLabels.map((label) => `labels.${label}`);
  try {
    await newAccountsApi().updateProfile({ id, labels }, paths);
  } catch (error) {
    // The error is named after the preflight pages, which call this if the parent has refused e-mails.
    logError('preflight.updateProfile', error);
    throw error;
  }
  discardLabels(id, refusedLabels);
}

export const sendRefusal = registerSender({
  owners: () => unsentRefusals.getIds().filter((id) => id === accountId()),
  send,
});

/**
 * Sets the profile labels of refused e-mails to 'false'. If the request fails, the labels stay on
 * the phone and are sent again later.
 */
export async function refuseEmails(labels: string[]): Promise<void> {
  const id = accountId();
  if (!id) return;
  unsentRefusals.set(id, labels);
  await sendRefusal();
  if (unsentRefusals.get(id)) setTimeout(sendRefusal, RETRY_DELAY_MS);
}

/** Call it when the parent has made a newer choice, which an unsent refusal would overwrite. */
export const discardRefusal = (labels: string[]): void => discardLabels(accountId(), labels);
