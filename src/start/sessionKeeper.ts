import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { holdCalls } from '#sdk/rpc/transport.ts';
import type { Session } from '#sdk/session/index.ts';

const logger = createLogger('bootstrap');
const MARGIN = 20 * 60_000;
const NEXT_CHECK = 60_000;
const AFTER_FAILURE = 10_000;

let kept: Session | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let running: Promise<void> | undefined;
let isWatching = false;

async function check(session: Session): Promise<void> {
  let pause = NEXT_CHECK;
  try {
    const { accounts } = store.getState().common.cloud;
    await session.refreshIfWillExpireLater(MARGIN, accounts, config().clientID);
  } catch (error) {
    logger.info('failed to refresh session', error);
    pause = AFTER_FAILURE;
  }
  if (session !== kept) return;
  running = undefined;
  timer = setTimeout(() => run(session), pause);
}

function run(session: Session): Promise<void> {
  clearTimeout(timer);
  running = check(session);
  return running;
}

function follow(): void {
  const { session } = store.getState().config;
  if (session === kept) return;
  kept = session;
  running = undefined;
  clearTimeout(timer);
  if (session) run(session);
}

/** Timers rest while the app is in the background, and tokens run out there. */
function wake(state: string): void {
  if (state !== 'active' || !kept) return;
  const isExpired = kept.isTokenExpired;
  const renewal = running ?? run(kept);
  if (isExpired) holdCalls(renewal);
}

/** Keeps the tokens of whatever session the store holds fresh, with one loop for the process. */
export function keepSessionFresh(): void {
  if (isWatching) return;
  isWatching = true;
  store.subscribe(follow);
  AppState.addEventListener('change', wake);
  follow();
}
