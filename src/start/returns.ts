import { AppState } from 'react-native';
// What the family app keeps for the services enters itself in the list when it is loaded.
import '#account/emailRefusal.ts';
import '#developmentalTest/saveResponses.ts';
import '#games/consents/consents.ts';
import '#games/outbox.ts';
import { settleLanguage } from '#account/setUp/settleLanguage.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { leaveRemovedChild } from '#children/actions.ts';
import { sendWaiting } from '#common/waiting.ts';
import { updateGamesForChild } from '#games/actions.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('bootstrap');
let isWatching = false;

/** Other devices may have changed the children, their games and settings while this one lay aside. */
async function refreshChildren(profileID: string): Promise<void> {
  const { children = [] } = store.getState().common;
  const known = new Map(children.map(({ id, lastUpdated }) => [id, lastUpdated]));
  const api = newAccountsApi();
  await Promise.all([api.children(profileID), api.profile(profileID, false).catch(() => {})]);
  const { child, childModes } = store.getState().common;
  if (!child) return;
  if (!child.active) store.dispatch(leaveRemovedChild());
  else if (child.lastUpdated !== known.get(child.id)) store.dispatch(updateGamesForChild(child));
  if (child.active && childModes.includes('lp')) await learningPathData(child.id).sync();
}

function wake(state: string): void {
  const { common, config } = store.getState();
  if (state !== 'active' || !config.session || !common.child) return;
  sendWaiting();
  refreshChildren(config.session.profileID)
    .then(settleLanguage)
    .catch((error) => logger.info('the children were not refreshed', error));
}

let followed: unknown[] = [];

/** Any answer may bring what another device has changed of the child; its games are built from that. */
function followChild(): void {
  const { common, games } = store.getState();
  const { child } = common;
  if (!child || (child === followed[0] && games.list === followed[1])) return;
  followed = [child, games.list];
  const language = supportedOrDefaultLanguage(child.language);
  const has = new Map(child.games.map(({ id, active }) => [id, active]));
  const isOutdated = games.list.some(
    (game) => game.language !== language || game.isActive !== (has.get(game.gameId) ?? true),
  );
  if (isOutdated) store.dispatch(updateGamesForChild(child));
}

/** Brings device and service together whenever the app comes to the front. */
export function watchReturns(): void {
  if (isWatching || !IS_FAMILY_APP) return;
  isWatching = true;
  AppState.addEventListener('change', wake);
  store.subscribe(followChild);
}
