import { store } from '#app/store/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import type { Session } from '#sdk/session/index.ts';

const logger = createLogger('bootstrap');
const MARGIN = 20 * 60_000;
const NEXT_CHECK = 60_000;
const AFTER_FAILURE = 10_000;

let kept: Session | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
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
  if (session === kept) timer = setTimeout(() => check(session), pause);
}

function follow(): void {
  const { session } = store.getState().config;
  if (session === kept) return;
  kept = session;
  clearTimeout(timer);
  if (session) check(session);
}

/** Keeps the tokens of whatever session the store holds fresh, with one loop for the process. */
export function keepSessionFresh(): void {
  if (isWatching) return;
  isWatching = true;
  store.subscribe(follow);
  follow();
}
