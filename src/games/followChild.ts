import { store } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { updateGamesForChild } from './actions.ts';

let isFollowing = false;
let seen: unknown[] = [];
let builtFor = '';

function follow(): void {
  const { common, games } = store.getState();
  const { child } = common;
  if (!child || (seen[0] === child && seen[1] === games.list)) return;
  seen = [child, games.list];
  const language = supportedOrDefaultLanguage(child.language);
  const given = new Map(child.games.map(({ id, active }) => [id, active]));
  const isOutdated = games.list.length
    ? games.list.some(
        (game) => game.language !== language || game.isActive !== (given.get(game.gameId) ?? true),
      )
    : // A list without any game does not tell its language.
      language !== builtFor;
  builtFor = language;
  if (isOutdated) store.dispatch(updateGamesForChild(child));
}

/**
 * The records of games copy from the selected child which it has, and in which language. Any answer
 * may bring what another device has changed of that; whatever brings it, they follow here.
 */
export function followChild(): void {
  if (isFollowing) return;
  isFollowing = true;
  store.subscribe(follow);
}
