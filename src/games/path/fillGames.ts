import { store } from '#app/store/index.ts';
import { filterGamesForChildAndLanguage } from '../records.ts';
import { standsOnPath, toLPGame } from './eligibleGames.ts';
import { process } from './generator.ts';
import { addIncompleteLevel, getLevels, optionsText } from './levels.ts';
import { retiredGames } from './retiredGames.ts';
import { report } from './service.ts';

/** Makes a run of levels, for this device and for the service. */
export function fillGames(
  childId: string,
  levelFrom: number,
  levelTo: number,
  tagMultipliers: Record<string, number>,
): void {
  const { games, common } = store.getState();
  const retired = retiredGames();
  const releases = filterGamesForChildAndLanguage(
    games._games.filter((game) => standsOnPath(game) && !retired.has(game.gameId)),
    childId,
    common.language,
  );
  const known = getLevels(childId);
  const revisions = new Map(known.map(({ level, revision }) => [level, revision]));
  const picks = process({
    childId,
    levelFrom,
    levelTo,
    tagMultipliers,
    history: known.filter(({ level }) => level < levelFrom),
    games: releases.flatMap((release) => toLPGame(release) ?? []),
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
