import { store } from '#app/store/index.ts';

const CHECK_INTERVAL_MS = 100;
const MAX_WAIT_MS = 15_000;

/**
 * Waits while `keepSessionFresh` refreshes an expired token. If the refresh fails or takes too
 * long, the caller goes on with the old token, and the service decides whether to accept it.
 */
export async function waitForTokenRefresh(): Promise<void> {
  const deadline = Date.now() + MAX_WAIT_MS;
  const isRenewing = () => {
    const { session } = store.getState().config;
    return session?.isTokenExpired && !session.hasRefreshFailed;
  };
  while (isRenewing() && Date.now() < deadline)
    await new Promise((resolve) => setTimeout(resolve, CHECK_INTERVAL_MS));
}
