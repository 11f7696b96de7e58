import type { LPLevelRecord } from './levels.ts';

/** A game that can be on the path. */
export interface LPGame {
  gameId: string;
  weight?: number;
  /** Used instead of `weight` when `levelFrom` is 1. An initial weight of 0 is ignored. */
  initialWeight?: number;
  /** Number of levels until the game is due again. A higher value repeats it less often. */
  frequency: number;
  /** Subtracted from the weight right after the game was picked, and added when it is due again. */
  luckPenalty: number;
  /** Levels for which an editor has chosen this game. Ignored while `games` lacks the game. */
  hardIndices: number[];
  tags: string[];
  isMultiScene: boolean;
  scenes: string[];
}

export interface LPGenerationInput {
  childId: string;
  levelFrom: number;
  levelTo: number;
  /** The levels before `levelFrom`. `process` appends an entry for each level that it generates. */
  history: LPLevelRecord[];
  /** By tag, a factor for the weights of all games with that tag. */
  tagMultipliers: Record<string, number>;
  /** `process` removes each game that it picks. When none is left, it adds all games again. */
  games: LPGame[];
}

interface LPLevelPick {
  level: number;
  gameId: string;
  /** The rule by which the game was picked. */
  decider: 'editorial' | 'obvious-multiply' | 'obvious-weight-diff' | 'random';
  options: { scene?: string };
}

type Random = () => number;
interface Weighted<T> {
  item: T;
  weight: number;
}

/** The pick isn't random if the heaviest game weighs at least this multiple of its `baseWeight`. */
const CERTAIN_WEIGHT_RATIO = 3;
/**
 * The pick isn't random either if the heaviest game outweighs the second by more than this share of the
 * second game's `baseWeight`.
 */
const CERTAIN_LEAD_RATIO = 0.3;
/** A random pick chooses among this many of the heaviest games. */
const MAX_RANDOM_CANDIDATES = 10;

const baseWeight = ({ weight }: LPGame): number => weight ?? Number.NaN;

/** Returns how the weight changes with the levels since the last pick: negative until due again. */
function spacingBonus({ frequency, luckPenalty }: LPGame, levelsSince: number): number {
  const periods = levelsSince / frequency;
  if (periods < 1) return -luckPenalty * Math.cos((periods * Math.PI) / 2);
  const fullPeriods = Math.floor(periods);
  return luckPenalty * (fullPeriods + Math.sin(((periods - fullPeriods) * Math.PI) / 2));
}

export function weightAt(
  game: LPGame,
  level: number,
  lastLevel: number,
  tagMultipliers: Record<string, number>,
): number {
  const multiplier = Object.entries(tagMultipliers)
    .filter(([tag]) => game.tags.includes(tag))
    .reduce((product, [, factor]) => product * factor, 1);
  return (baseWeight(game) + spacingBonus(game, level - lastLevel)) * multiplier;
}

function heaviestFirst({ weight: a }: Weighted<unknown>, { weight: b }: Weighted<unknown>): number {
  if (Number.isNaN(a) || Number.isNaN(b)) return Number(Number.isNaN(a)) - Number(Number.isNaN(b));
  return b - a;
}

function pickRandomByWeight<T>(list: Weighted<T>[], random: Random): T | undefined {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1));
    [list[i], list[j]] = [list[j], list[i]];
  }
  const target = random() * list.reduce((sum, { weight }) => sum + weight, 0);
  let start = 0;
  for (const { item, weight } of list) {
    if (target >= start && target < start + weight) return item;
    start += weight;
  }
  return list[0]?.item;
}

/** Returns the rule by which the heaviest game must be picked; `undefined` for a random pick. */
function findCertainRule([first, second]: Weighted<LPGame>[]): LPLevelPick['decider'] | undefined {
  if (!first || !second) return undefined;
  if (first.weight / baseWeight(first.item) >= CERTAIN_WEIGHT_RATIO) return 'obvious-multiply';
  if (first.weight > second.weight + CERTAIN_LEAD_RATIO * baseWeight(second.item))
    return 'obvious-weight-diff';
  return undefined;
}

function pickGame(
  level: number,
  { games, history, tagMultipliers }: LPGenerationInput,
  random: Random,
): { game: LPGame; decider: LPLevelPick['decider'] } | undefined {
  const editorsChoice = games.find(({ hardIndices }) => hardIndices.includes(level));
  if (editorsChoice) return { game: editorsChoice, decider: 'editorial' };
  const lastLevelByGame = new Map<string, number>();
  for (const { gameId, level } of history)
    lastLevelByGame.set(gameId, Math.max(level, lastLevelByGame.get(gameId) ?? level));
  const weightedGames = games
    .map((item) => ({
      item,
      weight: weightAt(item, level, lastLevelByGame.get(item.gameId) ?? 0, tagMultipliers),
    }))
    .sort(heaviestFirst);
  const certainRule = findCertainRule(weightedGames);
  if (certainRule && weightedGames[0]) return { game: weightedGames[0].item, decider: certainRule };
  const game = pickRandomByWeight(weightedGames.slice(0, MAX_RANDOM_CANDIDATES), random);
  return game && { game, decider: 'random' };
}

/** Picks a random scene, if possible one that the game has had on an earlier level. */
function pickScene(
  { gameId, isMultiScene, scenes }: LPGame,
  history: readonly LPLevelRecord[],
  random: Random,
): LPLevelPick['options'] {
  if (!isMultiScene) return {};
  const usedScenes = new Set(
    history
      .filter((entry) => entry.gameId === gameId)
      .map(({ optionsExtra }) => optionsExtra.scene),
  );
  const earlierScenes = scenes.filter((scene) => usedScenes.has(scene));
  const candidates = earlierScenes.length ? earlierScenes : scenes;
  const scene = pickRandomByWeight(
    candidates.map((item) => ({ item, weight: 1 })),
    random,
  );
  return scene === undefined ? {} : { scene };
}

/** Picks a game for each level from `levelFrom` to `levelTo`. */
export function process(input: LPGenerationInput, random: Random = Math.random): LPLevelPick[] {
  const { childId, levelFrom, levelTo, history, games } = input;
  if (levelFrom === 1)
    games.forEach((game, i) => {
      games[i] = { ...game, weight: game.initialWeight || game.weight };
    });
  const allGames = [...games];
  const picks: LPLevelPick[] = [];
  for (let level = levelFrom; level <= levelTo; level++) {
    const pickedGame = pickGame(level, input, random);
    if (!pickedGame) break;
    const { game, decider } = pickedGame;
    const { gameId } = game;
    const options = pickScene(game, history, random);
    games.splice(
      games.findIndex((other) => other.gameId === gameId),
      1,
    );
    if (!games.length) games.push(...allGames);
    picks.push({ level, gameId, decider, options });
    history.push({
      childId,
      level,
      gameId,
      optionsExtra: options,
      revision: 0,
      starsEarned: 1,
      numberOfPlay: 1,
    });
  }
  return picks;
}
