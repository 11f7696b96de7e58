import type { LPLevelRecord } from './levels.ts';

/** A game that may stand on the path. */
export interface LPGame {
  gameId: string;
  weight?: number;
  /** Takes the place of `weight` in a run from the first level. */
  initialWeight?: number;
  /** After how many levels the game should come back. */
  frequency: number;
  /** How much coming too early costs, and waiting gains. */
  luckPenalty: number;
  /** Levels at which the game always stands. */
  hardIndices: number[];
  tags: string[];
  isMultiScene: boolean;
  scenes: string[];
}

export interface LPGenerationInput {
  childId: string;
  levelFrom: number;
  levelTo: number;
  /** Gets an entry for each level picked. */
  history: LPLevelRecord[];
  tagMultipliers: Record<string, number>;
  /** Loses the games that are picked, until all have been. */
  games: LPGame[];
}

export interface LPLevelPick {
  level: number;
  gameId: string;
  decider: 'editorial' | 'obvious-multiply' | 'obvious-weight-diff' | 'random';
  options: { scene?: string };
}

type Random = () => number;
interface Weighted<T> {
  item: T;
  weight: number;
}

const OBVIOUS_MULTIPLE = 3;
const OBVIOUS_SHARE = 0.3;
const CANDIDATES = 10;

const baseWeight = ({ weight }: LPGame): number => weight ?? Number.NaN;

function penalty({ frequency, luckPenalty }: LPGame, levelsSince: number): number {
  const spacing = levelsSince / frequency;
  if (spacing < 1) return -luckPenalty * Math.cos((spacing * Math.PI) / 2);
  const whole = Math.floor(spacing);
  return luckPenalty * (whole + Math.sin(((spacing - whole) * Math.PI) / 2));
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
  return (baseWeight(game) + penalty(game, level - lastLevel)) * multiplier;
}

function heaviestFirst({ weight: a }: Weighted<unknown>, { weight: b }: Weighted<unknown>): number {
  if (Number.isNaN(a) || Number.isNaN(b)) return Number(Number.isNaN(a)) - Number(Number.isNaN(b));
  return b - a;
}

function roulette<T>(list: Weighted<T>[], random: Random): T | undefined {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1));
    [list[i], list[j]] = [list[j] as Weighted<T>, list[i] as Weighted<T>];
  }
  const target = random() * list.reduce((sum, { weight }) => sum + weight, 0);
  let from = 0;
  for (const { item, weight } of list) {
    if (target >= from && target < from + weight) return item;
    from += weight;
  }
  return list[0]?.item;
}

/** The game whose weight leaves no doubt. */
function obviousChoice([first, second]: Weighted<LPGame>[]): LPLevelPick['decider'] | undefined {
  if (!first || !second) return undefined;
  if (first.weight / baseWeight(first.item) >= OBVIOUS_MULTIPLE) return 'obvious-multiply';
  if (first.weight > second.weight + OBVIOUS_SHARE * baseWeight(second.item))
    return 'obvious-weight-diff';
  return undefined;
}

function pickGame(
  level: number,
  { games, history, tagMultipliers }: LPGenerationInput,
  random: Random,
): { game: LPGame; decider: LPLevelPick['decider'] } | undefined {
  const pinned = games.find(({ hardIndices }) => hardIndices.includes(level));
  if (pinned) return { game: pinned, decider: 'editorial' };
  const last = new Map<string, number>();
  for (const { gameId, level } of history)
    last.set(gameId, Math.max(level, last.get(gameId) ?? level));
  const weighted = games
    .map((item) => ({
      item,
      weight: weightAt(item, level, last.get(item.gameId) ?? 0, tagMultipliers),
    }))
    .sort(heaviestFirst);
  const obvious = obviousChoice(weighted);
  if (obvious && weighted[0]) return { game: weighted[0].item, decider: obvious };
  const game = roulette(weighted.slice(0, CANDIDATES), random);
  return game && { game, decider: 'random' };
}

/** A scene that the child knows is preferred. */
function pickScene(
  { gameId, isMultiScene, scenes }: LPGame,
  history: readonly LPLevelRecord[],
  random: Random,
): LPLevelPick['options'] {
  if (!isMultiScene) return {};
  const played = new Set(
    history
      .filter((entry) => entry.gameId === gameId)
      .map(({ optionsExtra }) => optionsExtra.scene),
  );
  const known = scenes.filter((scene) => played.has(scene));
  const candidates = known.length ? known : scenes;
  const scene = roulette(
    candidates.map((item) => ({ item, weight: 1 })),
    random,
  );
  return scene === undefined ? {} : { scene };
}

/** Picks a game for each level of a run. */
export function process(input: LPGenerationInput, random: Random = Math.random): LPLevelPick[] {
  const { childId, levelFrom, levelTo, history, games } = input;
  if (levelFrom === 1)
    games.forEach((game, i) => {
      games[i] = { ...game, weight: game.initialWeight || game.weight };
    });
  const pool = [...games];
  const picks: LPLevelPick[] = [];
  for (let level = levelFrom; level <= levelTo; level++) {
    const found = pickGame(level, input, random);
    if (!found) break;
    const { game, decider } = found;
    const { gameId } = game;
    const options = pickScene(game, history, random);
    games.splice(
      games.findIndex((one) => one.gameId === gameId),
      1,
    );
    if (!games.length) games.push(...pool);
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
