import { store } from '#app/store/index.ts';
import { filterGamesForChildAndLanguage } from '../records.ts';
import { isPathCandidate, toLPGame } from './eligibleGames.ts';
import { type LPGame, process } from './generator.ts';
import { addIncompleteLevel, getLevels, optionsText } from './levels.ts';
import { retiredGames } from './retiredGames.ts';
import { report } from './service.ts';

/** Returns the games that can be on a child's path, and the ids of retired games, which can't. */
export function gamesForPath(childId: string): { games: LPGame[]; retired: Set<string> } {
  const { games, common } = store.getState();
  const releases = games._games.filter(isPathCandidate);
  const eligible = filterGamesForChildAndLanguage(releases, childId, common.language).flatMap(
    (release) => toLPGame(release) ?? [],
  );
  const retiredIds = retiredGames();
  const availableGames = eligible.filter(({ gameId }) => !retiredIds.has(gameId));
  // If all of the child's games seem retired, the list of retired games must be wrong: ignore it.
  return availableGames.length
    ? { games: availableGames, retired: retiredIds }
    : { games: eligible, retired: new Set() };
}

/** Generates levels, stores them on this device and sends them to the service. */
export function fillGames(
  childId: string,
  levelFrom: number,
  levelTo: number,
  tagMultipliers: Record<string, number>,
): void {
  const existingLevels = getLevels(childId);
  const revisions = new Map(existingLevels.map(({ level, revision }) => [level, revision]));
  const picks = process({
    childId,
    levelFrom,
    levelTo,
    tagMultipliers,
    history: existingLevels.filter(({ level }) => level < levelFrom),
    games: gamesForPath(childId).games,
  });
  for (const { level, gameId, options } of picks)
    addIncompleteLevel(childId, level, gameId, options);
  const levels = picks.map(({ level, gameId, options }) => ({
    level,
    gameId,
    options: optionsText(options),
    knownRevision: revisions.get(level) ?? -1,
  }));
  report('fillGames', childId, levels);
}
