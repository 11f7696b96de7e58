import { AppState } from 'react-native';
import { syncLanguage } from '#account/setUp/syncLanguage.ts';
import { store } from '#app/store/index.ts';
import { deselectRemovedChild } from '#children/actions.ts';
import { sendUnsent } from '#common/unsentData.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';

const logger = createLogger('bootstrap');

/** Loads what other devices have changed: the account, its children and completed levels. */
async function refreshAccount(profileID: string, pendingSend: Promise<void>): Promise<void> {
  const api = newAccountsApi();
  await Promise.allSettled([
    api.children(profileID, CONTENT_TIMEOUT_MS),
    api.profile(profileID, false),
  ]);
  store.dispatch(deselectRemovedChild());
  await syncLanguage();
  // Sending unsent data may sync levels too. Two syncs at once would report the same plays twice.
  await pendingSend;
  const { child, childModes } = store.getState().common;
  if (child && childModes.includes('lp')) await learningPathData(child.id).sync();
}

function onAppStateChange(state: string): void {
  const { common, config } = store.getState();
  if (state !== 'active' || !config.session || !common.child) return;
  refreshAccount(config.session.profileID, sendUnsent()).catch((error) =>
    logger.info('the account was not refreshed', error),
  );
}

/** Syncs the account when the family app returns to the foreground. */
export function syncOnReturn(): void {
  AppState.addEventListener('change', onAppStateChange);
}
