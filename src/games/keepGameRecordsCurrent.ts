import { store } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { updateGamesForChild } from './actions.ts';

let lastChecked: unknown[] = [];
let lastLanguage = '';

function rebuildOutdatedRecords(): void {
  const { common, games } = store.getState();
  const { child } = common;
  if (!child || (lastChecked[0] === child && lastChecked[1] === games.list)) return;
  lastChecked = [child, games.list];
  const language = supportedOrDefaultLanguage(child.language);
  const isActiveById = new Map(child.games.map(({ id, active }) => [id, active]));
  const isOutdated = games.list.length
    ? games.list.some(
        (game) =>
          game.language !== language || game.isActive !== (isActiveById.get(game.gameId) ?? true),
      )
    : // Without records to compare with, rebuild them when the child's language has changed.
      language !== lastLanguage;
  lastLanguage = language;
  if (isOutdated) store.dispatch(updateGamesForChild(child));
}

/**
 * Keeps the game records up to date with the selected child's active games and language. Any response
 * that contains the child may bring changes from another device.
 */
export function keepGameRecordsCurrent(): void {
  store.subscribe(rebuildOutdatedRecords);
}
