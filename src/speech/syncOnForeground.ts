import { store } from '#app/store/index.ts';
import { onForeground } from '#common/onForeground.ts';
import { sendUnsent } from '#common/unsentData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { refreshUsers } from './actions.ts';
import { loadProgress } from './progress.ts';

const logger = createLogger('speech.sync');

async function refreshProfile(id: string): Promise<void> {
  try {
    await newAccountsApi().profile(id, false);
  } catch (error) {
    logger.info('failed to refresh the profile:', error);
  }
}

async function syncWithService(): Promise<void> {
  const { session } = store.getState().config;
  if (!session) return;
  await sendUnsent();
  // The account may have been changed on another device, and the children may have practised there.
  refreshProfile(session.profileID);
  await store.dispatch(refreshUsers());
  await store.dispatch(loadProgress());
}

/** Call this once per process. */
export function syncOnForeground(): void {
  onForeground(syncWithService);
}
