import { store } from '#app/store/index.ts';
import { filterGamesForChildAndLanguage } from '../records.ts';
import { standsOnPath, toLPGame } from './eligibleGames.ts';
import { type LPGame, process } from './generator.ts';
import { addIncompleteLevel, getLevels, optionsText } from './levels.ts';
import { retiredGames } from './retiredGames.ts';
import { report } from './service.ts';

/** What a child's path can be made of, and the games that it has to do without. */
export function gamesForPath(childId: string): { games: LPGame[]; retired: Set<string> } {
  const { games, common } = store.getState();
  const releases = games._games.filter(standsOnPath);
  const all = filterGamesForChildAndLanguage(releases, childId, common.language).flatMap(
    (release) => toLPGame(release) ?? [],
  );
  const retired = retiredGames();
  const offered = all.filter(({ gameId }) => !retired.has(gameId));
  // An answer that leaves a child none would end its road, and can't have told of all.
  return offered.length ? { games: offered, retired } : { games: all, retired: new Set() };
}

/** Makes a run of levels, for this device and for the service. */
export function fillGames(
  childId: string,
  levelFrom: number,
  levelTo: number,
  tagMultipliers: Record<string, number>,
): void {
  const known = getLevels(childId);
  const revisions = new Map(known.map(({ level, revision }) => [level, revision]));
  const picks = process({
    childId,
    levelFrom,
    levelTo,
    tagMultipliers,
    history: known.filter(({ level }) => level < levelFrom),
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
