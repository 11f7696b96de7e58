import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { holdCalls } from '#sdk/rpc/transport.ts';
import type { Session } from '#sdk/session/index.ts';

const logger = createLogger('bootstrap');
const REFRESH_BEFORE_EXPIRY_MS = 20 * 60_000;
const CHECK_INTERVAL_MS = 60_000;
const RETRY_DELAY_MS = 10_000;

let currentSession: Session | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let pendingRefresh: Promise<void> | undefined;

async function refreshIfNeeded(session: Session): Promise<void> {
  let delayMs = CHECK_INTERVAL_MS;
  try {
    const { accounts } = store.getState().common.cloud;
    await session.refreshIfWillExpireLater(REFRESH_BEFORE_EXPIRY_MS, accounts, config().clientID);
  } catch (error) {
    logger.info('failed to refresh session', error);
    delayMs = RETRY_DELAY_MS;
  }
  if (session !== currentSession) return;
  pendingRefresh = undefined;
  timer = setTimeout(() => startRefresh(session), delayMs);
}

function startRefresh(session: Session): Promise<void> {
  clearTimeout(timer);
  pendingRefresh = refreshIfNeeded(session);
  return pendingRefresh;
}

function onStoreChange(): void {
  const { session } = store.getState().config;
  if (session === currentSession) return;
  currentSession = session;
  pendingRefresh = undefined;
  clearTimeout(timer);
  if (session) startRefresh(session);
}

/** Timers are paused in the background, so the token may have expired when the app returns. */
function onAppStateChange(state: string): void {
  if (state !== 'active' || !currentSession) return;
  const isExpired = currentSession.isTokenExpired;
  const refresh = pendingRefresh ?? startRefresh(currentSession);
  if (isExpired) holdCalls(refresh);
}

/**
 * While the app is in the foreground, refreshes the tokens of the current session before they
 * expire.
 */
export function keepSessionFresh(): void {
  store.subscribe(onStoreChange);
  AppState.addEventListener('change', onAppStateChange);
  onStoreChange();
}
