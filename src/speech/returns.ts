import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';
import { sendWaiting } from '#common/waiting.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { refreshUsers } from './actions.ts';
import { loadProgress } from './progress.ts';

const logger = createLogger('speech.returns');

async function refreshProfile(id: string): Promise<void> {
  try {
    await newAccountsApi().profile(id, false);
  } catch (error) {
    logger.info('the profile was not refreshed', error);
  }
}

async function wake(state: string): Promise<void> {
  const { session } = store.getState().config;
  if (state !== 'active' || !session) return;
  await sendWaiting();
  // Another device may have changed the account, and the children practised there meanwhile.
  refreshProfile(session.profileID);
  await store.dispatch(refreshUsers());
  await store.dispatch(loadProgress());
}

/** Brings device and service together whenever the app comes to the front. Once for the process. */
export function watchReturns(): void {
  AppState.addEventListener('change', wake);
}
