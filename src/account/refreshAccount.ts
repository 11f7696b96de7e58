import { store } from '#app/store/index.ts';
import { failureText } from '#common/failure.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('sdk.boarding');

/** After a change of the account's identities, which its tokens and its profile tell of. */
export async function refreshAccount(): Promise<void> {
  const { session } = store.getState().config;
  if (!session) return;
  await session.safeRefresh(store.getState().common.cloud.accounts, config().clientID);
  try {
    // The accounts client puts it into the store.
    await newAccountsApi().profile(session.profileID, false);
  } catch (error) {
    logger.warn('the profile was not refreshed', failureText(error));
  }
}
