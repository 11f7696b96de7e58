import { refuseEmails } from '#account/emailRefusal.ts';
import { initAccount } from '#account/setUp/account.ts';
import { store } from '#app/store/index.ts';
import { fetchGamesAndCategories } from '#games/actions.ts';
import { logError } from '#sdk/analytics/index.ts';
import { ensureChild } from './ensureChild.ts';

const EMAIL_LABELS = ['campaign_emails', 'announce_emails', 'report_emails'];

async function ensureChildInTwoTries(trustsStore: boolean): Promise<void> {
  try {
    await ensureChild(trustsStore);
  } catch (error) {
    logError('preflight.check', error);
    await ensureChild(false);
  }
}

/** Sees to what a new or newly signed-in account still lacks. Fails when it has no child after it. */
export async function checkAccount(refusesEmails: boolean): Promise<void> {
  const { _games, categories } = store.getState().games;
  if (!_games.length || !categories.length) {
    logError('preflight.gamelist', 'game list empty');
    store.dispatch(fetchGamesAndCategories());
  }
  if (refusesEmails) refuseEmails(EMAIL_LABELS);
  await ensureChildInTwoTries(true);
}

/** After a check that did not help: loads what is missing as at a start. */
export async function checkAgain(): Promise<void> {
  const { common, config, games } = store.getState();
  const isLoaded = common.profile && games._games.length && games.categories.length;
  if (!isLoaded && config.session) await initAccount(config.session, common.cloud);
  // The first one may still be that of the check before, and fail with it.
  await ensureChildInTwoTries(false);
}
