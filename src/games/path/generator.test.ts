import { describe, expect, test } from 'vitest';
import { type LPGame, type LPGenerationInput, process, weightAt } from './generator.ts';
import type { LPLevelRecord } from './levels.ts';

const game = (gameId: string, fields: Partial<LPGame> = {}): LPGame => ({
  gameId,
  weight: 100,
  frequency: 4,
  luckPenalty: 40,
  hardIndices: [],
  tags: [],
  isMultiScene: false,
  scenes: [],
  ...fields,
});

const played = (gameId: string, level: number, scene?: string): LPLevelRecord => ({
  childId: 'child',
  level,
  gameId,
  starsEarned: 3,
  numberOfPlay: 1,
  revision: 2,
  optionsExtra: { scene },
});

const run = (games: LPGame[], fields: Partial<LPGenerationInput> = {}, random = () => 0) =>
  process(
    {
      childId: 'child',
      levelFrom: 2,
      levelTo: 2,
      history: [],
      tagMultipliers: {},
      ...fields,
      games,
    },
    random,
  );

const ids = (picks: { gameId: string }[]) => picks.map(({ gameId }) => gameId);

// 100 with a penalty of 40 and a frequency of 4, reckoned by hand.
test.each([
  ['just placed', 10, 10, 60],
  ['a quarter of the way', 11, 10, 63.0448],
  ['half of the way', 12, 10, 71.7157],
  ['due', 14, 10, 140],
  ['half a turn late', 16, 10, 168.2843],
  ['two turns late', 22, 10, 220],
  ['never placed, at level 1', 1, 0, 63.0448],
])('the weight of a game that is %s', (_case, level, last, weight) => {
  expect(weightAt(game('a'), level, last, {})).toBeCloseTo(weight, 3);
  const tagged = game('a', { tags: ['music', 'daily1'] });
  const factors = { music: 2, daily1: 1.5, other: 9 };
  expect(weightAt(tagged, level, last, factors)).toBeCloseTo(3 * weight, 3);
});

describe('a level gets', () => {
  test.each<[string, LPGame[], LPLevelRecord[], string, string]>([
    [
      'the game that an editor put there',
      [game('a', { weight: 900 }), game('b', { hardIndices: [1, 8] })],
      [],
      'b',
      'editorial',
    ],
    // Six turns late: (20 + 40 × 6) / 20 = 13.
    [
      'a game long overdue',
      [game('a'), game('b', { weight: 20, frequency: 1 })],
      [played('b', 2)],
      'b',
      'obvious-multiply',
    ],
    // Both are two turns late: 211 is above 180 + 0.3 × 100, 210 is not.
    ['a game well ahead', [game('a'), game('b', { weight: 131 })], [], 'b', 'obvious-weight-diff'],
    ['a game by chance when none is', [game('a'), game('b', { weight: 130 })], [], 'a', 'random'],
    ['the only game', [game('a', { weight: 1 })], [], 'a', 'random'],
    [
      'a game with a weight before one without',
      [game('a', { weight: undefined }), game('b', { weight: 0 })],
      [],
      'b',
      'obvious-multiply',
    ],
  ])('%s', (_case, games, history, gameId, decider) => {
    const [pick] = run(games, { levelFrom: 8, levelTo: 8, history });
    expect(pick).toEqual({ level: 8, gameId, decider, options: {} });
  });
});

test('the roulette gives each of the ten heaviest its share', () => {
  const pool = Array.from({ length: 12 }, (_, i) =>
    game(`g${i}`, { weight: i < 2 ? 90 : 100 + i }),
  );
  let seed = 7;
  const random = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  const counts = new Map<string, number>();
  for (let i = 0; i < 4000; i++)
    for (const id of ids(run([...pool], {}, random))) counts.set(id, (counts.get(id) ?? 0) + 1);
  expect([...counts.keys()].sort()).toEqual(ids(pool.slice(2)).sort());
  for (const count of counts.values()) expect(Math.abs(count - 400)).toBeLessThan(80);
});

test('no game comes back before all have had their turn', () => {
  const random = Math.random;
  const history: LPLevelRecord[] = [];
  const pool = ['a', 'b', 'c'].map((id) => game(id));
  const picks = ids(run(pool, { levelFrom: 1, levelTo: 10, history }, random));
  for (const from of [0, 3, 6]) expect(picks.slice(from, from + 3).sort()).toEqual(['a', 'b', 'c']);
  expect(picks).toHaveLength(10);
  expect(ids(history)).toEqual(picks);
  expect(run([], { levelTo: 10 })).toEqual([]);
});

test('the first run has weights of its own', () => {
  const pool = () => [
    game('a', { initialWeight: 500 }),
    game('b', { weight: 200, initialWeight: 0 }),
  ];
  expect(ids(run(pool(), { levelFrom: 1, levelTo: 1 }))).toEqual(['a']);
  expect(ids(run(pool()))).toEqual(['b']);
});

test('a game of many scenes keeps the one that the child knows', () => {
  const scenes = (history: LPLevelRecord[], random: () => number) =>
    run([game('a', { isMultiScene: true, scenes: ['x', 'y', 'z'] })], { history }, random)[0]
      ?.options.scene;
  const draws = [0, 0.4, 0.8].map((value) => () => value);
  expect(draws.map((random) => scenes([played('a', 1, 'y')], random))).toEqual(['y', 'y', 'y']);
  expect(new Set(draws.map((random) => scenes([played('a', 1, 'gone')], random))).size).toBe(3);
});
