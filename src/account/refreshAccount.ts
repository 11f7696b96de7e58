import { store } from '#app/store/index.ts';
import { failureText } from '#common/failure.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('sdk.boarding');

/** Call this after linking an identity: it can change the e-mail address in tokens and profile. */
export async function refreshAccount(): Promise<void> {
  const { session } = store.getState().config;
  if (!session) return;
  await session.safeRefresh(store.getState().common.cloud.accounts, config().clientID);
  try {
    // This also updates the profile in the store.
    await newAccountsApi().profile(session.profileID, false);
  } catch (error) {
    logger.warn('failed to refresh the profile:', failureText(error));
  }
}
