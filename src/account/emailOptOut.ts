import { store } from '#app/store/index.ts';
import { registerSender } from '#common/unsentData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';

/** Sooner than the usual retry, which would often come after the parent has left the app. */
const FIRST_RETRY_MS = 3000;

/** By account, the profile labels of e-mail opt-outs that the service has not saved yet. */
const unsentOptOuts = createJsonStore<string[]>('refused-emails');

const accountId = () => store.getState().config.session?.profileID ?? '';

function discardLabels(id: string, labels: string[]): void {
  const remainingLabels = unsentOptOuts.get(id)?.filter((label) => !labels.includes(label));
  unsentOptOuts.set(id, remainingLabels?.length ? remainingLabels : undefined);
}

async function send(id: string): Promise<void> {
  const optOutLabels = unsentOptOuts.get(id);
  if (!optOutLabels) return;
  const labels = Object.fromEntries(optOutLabels.map((label) => [label, 'false']));
  const paths = optOutLabels.map((label) => `labels.${label}`);
  try {
    await newAccountsApi().updateProfile({ id, labels }, paths);
  } catch (error) {
    // The error is named after the preflight pages, which call this if the parent has opted out.
    logError('preflight.updateProfile', error);
    throw error;
  }
  discardLabels(id, optOutLabels);
}

export const sendOptOut = registerSender({
  owners: () => unsentOptOuts.getIds().filter((id) => id === accountId()),
  send,
});

/**
 * Opts out of e-mails by setting their profile labels to 'false'. If the request fails, the labels stay on
 * the phone and are sent again later.
 */
export async function optOutOfEmails(labels: string[]): Promise<void> {
  const id = accountId();
  if (!id) return;
  unsentOptOuts.set(id, labels);
  await sendOptOut();
  if (unsentOptOuts.get(id)) setTimeout(sendOptOut, FIRST_RETRY_MS);
}

/**
 * Discards an unsent opt-out. Call this when the parent has changed the setting: a retry would overwrite the
 * newer choice.
 */
export const discardOptOut = (labels: string[]): void => discardLabels(accountId(), labels);
