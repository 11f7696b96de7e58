import { store } from '#app/store/index.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';

const kept = keptByChild<string[]>('retired-games');

/** What the service no longer offers a child. The app still knows these games, and their names. */
export const retiredGames = (childId: string): Set<string> => new Set(kept.get(childId));

/** Learns it from all that the service has offered a child who was asked for in this language. */
export function noteRetiredGames(
  childId: string,
  language: string,
  offered: readonly GameRelease[],
): void {
  const isForeign = ({ gameManifest }: GameRelease) => {
    const languages = gameManifest?.languages ?? [];
    return languages.length > 0 && !languages.includes(language);
  };
  // An answer that names no game of another language may have left them all out.
  const isForAll = offered.some(isForeign);
  const ids = new Set(offered.map(({ gameId }) => gameId));
  const before = retiredGames(childId);
  const retired = store
    .getState()
    .games._games.filter((game) => !ids.has(game.gameId))
    .filter((game) => isForAll || !isForeign(game) || before.has(game.gameId));
  kept.set(
    childId,
    retired.map(({ gameId }) => gameId),
  );
}
