import { AppState } from 'react-native';
import { settleLanguage } from '#account/setUp/settleLanguage.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { leaveRemovedChild } from '#children/actions.ts';
import { sendWaiting } from '#common/waiting.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('bootstrap');
let isWatching = false;

/** Other devices may have changed the account, and won levels, while this one lay aside. */
async function refresh(profileID: string, sent: Promise<void>): Promise<void> {
  const api = newAccountsApi();
  // Each is worth having without the other.
  await Promise.allSettled([api.children(profileID, CONTENT_LIMIT), api.profile(profileID, false)]);
  store.dispatch(leaveRemovedChild());
  await settleLanguage();
  // Two exchanges of levels side by side would report the same plays twice.
  await sent;
  const { child, childModes } = store.getState().common;
  if (child && childModes.includes('lp')) await learningPathData(child.id).sync();
}

function wake(state: string): void {
  const { common, config } = store.getState();
  if (state !== 'active' || !config.session || !common.child) return;
  refresh(config.session.profileID, sendWaiting()).catch((error) =>
    logger.info('the account was not refreshed', error),
  );
}

/** Brings device and service together whenever the app comes to the front. */
export function watchReturns(): void {
  if (isWatching || !IS_FAMILY_APP) return;
  isWatching = true;
  AppState.addEventListener('change', wake);
}
