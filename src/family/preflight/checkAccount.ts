import { optOutOfEmails } from '#account/emailOptOut.ts';
import { initAccount } from '#account/setUp/account.ts';
import { store } from '#app/store/index.ts';
import { fetchGamesAndCategories } from '#games/actions.ts';
import { logError } from '#sdk/analytics/index.ts';
import { ensureChild } from './ensureChild.ts';

const EMAIL_LABELS = ['campaign_emails', 'announce_emails', 'report_emails'];

async function ensureChildWithRetry(trustsStore: boolean): Promise<void> {
  try {
    await ensureChild(trustsStore);
  } catch (error) {
    logError('preflight.check', error);
    await ensureChild(false);
  }
}

/** Starts to load missing games. Selects or creates a child, and throws if that fails twice. */
export async function checkAccount(optsOutOfEmails: boolean): Promise<void> {
  const { _games, categories } = store.getState().games;
  if (!_games.length || !categories.length) {
    logError('preflight.gamelist', 'game list empty');
    store.dispatch(fetchGamesAndCategories());
  }
  if (optsOutOfEmails) optOutOfEmails(EMAIL_LABELS);
  await ensureChildWithRetry(true);
}

/**
 * Repeats a failed check. First loads the account again if its profile, games or categories are
 * missing.
 */
export async function checkAgain(): Promise<void> {
  const { common, config, games } = store.getState();
  const isLoaded = common.profile && games._games.length && games.categories.length;
  if (!isLoaded && config.session) await initAccount(config.session, common.cloud);
  // If the previous check is still selecting a child, the first try waits for that, and may fail
  // with it. The second try starts anew.
  await ensureChildWithRetry(false);
}
