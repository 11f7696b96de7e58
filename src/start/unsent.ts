import { AppState } from 'react-native';
import { sendRefusal } from '#account/emailRefusal.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { makeCurrent } from '#children/actions.ts';
import { sendAnswers } from '#developmentalTest/saveResponses.ts';
import { updateGamesForChild } from '#games/actions.ts';
import { sendPlay } from '#games/outbox.ts';
import { maxLevel } from '#games/path/levels.ts';
import { exchangeLevels } from '#games/path/service.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { inTime } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('bootstrap');
const PATIENCE = 3000;
let isWatching = false;

/** What earlier runs could not tell the service. */
export async function sendUnsent(canWait = true): Promise<void> {
  if (IS_FAMILY_APP) await Promise.all([sendPlay(canWait), sendAnswers(canWait), sendRefusal()]);
}

async function sendEverything(canWait: boolean): Promise<void> {
  const { children = [] } = store.getState().common;
  const played = IS_FAMILY_APP ? children.filter(({ id }) => maxLevel(id) > 0) : [];
  await Promise.allSettled([sendUnsent(canWait), ...played.map(({ id }) => exchangeLevels(id))]);
}

/**
 * The same with the learning paths, before a sign-out empties the device. What waits for an answer
 * that does not come is sent once more.
 */
export async function sendBeforeLeaving(): Promise<void> {
  await inTime(sendEverything(true), PATIENCE)
    .catch(() => inTime(sendEverything(false), PATIENCE))
    .catch((error) => logger.warn('not everything reached the service', error));
}

/** Other devices may have changed the children, their games and settings while this one lay aside. */
async function refreshChildren(profileID: string): Promise<void> {
  const { children = [] } = store.getState().common;
  const known = new Map(children.map(({ id, lastUpdated }) => [id, lastUpdated]));
  await newAccountsApi().children(profileID);
  const { child, children: found = [] } = store.getState().common;
  if (!child) return;
  const next = found.find(({ active }) => active);
  // Whoever plays from now on would do so for a child that has been removed.
  if (next && !found.some(({ id }) => id === child.id)) store.dispatch(makeCurrent(next));
  else if (child.lastUpdated !== known.get(child.id)) store.dispatch(updateGamesForChild(child));
}

function wake(state: string): void {
  const { common, config } = store.getState();
  if (state !== 'active' || !config.session || !common.child) return;
  sendUnsent();
  refreshChildren(config.session.profileID).catch((error) =>
    logger.info('the children were not refreshed', error),
  );
}

/** Brings device and service together whenever the app comes to the front. */
export function watchReturns(): void {
  if (isWatching || !IS_FAMILY_APP) return;
  isWatching = true;
  AppState.addEventListener('change', wake);
}
