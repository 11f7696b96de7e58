import { describe, expect, test } from 'vitest';
import { type LPGame, type LPGenerationInput, process, weightAt } from './generator.ts';
import type { LPLevelRecord } from './levels.ts';

const createGame = (gameId: string, fields: Partial<LPGame> = {}): LPGame => ({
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

const historyEntry = (gameId: string, level: number, scene?: string): LPLevelRecord => ({
  childId: 'child',
  level,
  gameId,
  starsEarned: 3,
  numberOfPlay: 1,
  revision: 2,
  optionsExtra: { scene },
});

const generate = (games: LPGame[], fields: Partial<LPGenerationInput> = {}, random = () => 0) =>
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

const gameIdsOf = (picks: { gameId: string }[]) => picks.map(({ gameId }) => gameId);

// The expected weights are calculated by hand from the defaults of `createGame`: a base weight of
// 100, a penalty of 40 and a frequency of 4.
test.each([
  ['lowers the weight by the penalty right after a game was picked', 10, 10, 60],
  ['lowers the weight by less after one level', 11, 10, 63.0448],
  ['lowers the weight by even less after two levels', 12, 10, 71.7157],
  ['raises the weight by the penalty when a game is due', 14, 10, 140],
  ['raises the weight more when a game is overdue', 16, 10, 168.2843],
  ['raises the weight by three penalties after three times `frequency` levels', 22, 10, 220],
  ['treats a game that was never picked as picked at level 0', 1, 0, 63.0448],
])('%s, and applies tag multipliers', (_case, level, lastLevel, weight) => {
  expect(weightAt(createGame('a'), level, lastLevel, {})).toBeCloseTo(weight, 3);
  const tagged = createGame('a', { tags: ['music', 'daily1'] });
  const multipliers = { music: 2, daily1: 1.5, other: 9 };
  expect(weightAt(tagged, level, lastLevel, multipliers)).toBeCloseTo(3 * weight, 3);
});

describe('picks for a level', () => {
  test.each<[string, LPGame[], LPLevelRecord[], string, string]>([
    [
      'the game that an editor has chosen for it',
      [createGame('a', { weight: 900 }), createGame('b', { hardIndices: [1, 8] })],
      [],
      'b',
      'editorial',
    ],
    // Picked six levels ago, with a frequency of 1: (20 + 40 × 6) / 20 = 13 times its own weight.
    [
      'a game that is long overdue',
      [createGame('a'), createGame('b', { weight: 20, frequency: 1 })],
      [historyEntry('b', 2)],
      'b',
      'obvious-multiply',
    ],
    // At level 8 both weights are 80 higher. 131 + 80 is more than 180 + 0.3 × 100, 130 + 80 isn't.
    [
      'the clearly heaviest game',
      [createGame('a'), createGame('b', { weight: 131 })],
      [],
      'b',
      'obvious-weight-diff',
    ],
    [
      'a random game when none is clearly heaviest',
      [createGame('a'), createGame('b', { weight: 130 })],
      [],
      'a',
      'random',
    ],
    ['the only game', [createGame('a', { weight: 1 })], [], 'a', 'random'],
    [
      'a game with a weight before one without',
      [createGame('a', { weight: undefined }), createGame('b', { weight: 0 })],
      [],
      'b',
      'obvious-multiply',
    ],
  ])('%s', (_case, games, history, gameId, decider) => {
    const [pick] = generate(games, { levelFrom: 8, levelTo: 8, history });
    expect(pick).toEqual({ level: 8, gameId, decider, options: {} });
  });
});

test('picks only the ten heaviest games, about equally often if their weights are similar', () => {
  const games = Array.from({ length: 12 }, (_, i) =>
    createGame(`g${i}`, { weight: i < 2 ? 90 : 100 + i }),
  );
  let seed = 7;
  const random = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  const counts = new Map<string, number>();
  for (let i = 0; i < 4000; i++)
    for (const id of gameIdsOf(generate([...games], {}, random)))
      counts.set(id, (counts.get(id) ?? 0) + 1);
  expect([...counts.keys()].sort()).toEqual(gameIdsOf(games.slice(2)).sort());
  for (const count of counts.values()) expect(Math.abs(count - 400)).toBeLessThan(80);
});

test('picks every game once before it repeats any', () => {
  const random = Math.random;
  const history: LPLevelRecord[] = [];
  const games = ['a', 'b', 'c'].map((id) => createGame(id));
  const picks = gameIdsOf(generate(games, { levelFrom: 1, levelTo: 10, history }, random));
  for (const from of [0, 3, 6]) expect(picks.slice(from, from + 3).sort()).toEqual(['a', 'b', 'c']);
  expect(picks).toHaveLength(10);
  expect(gameIdsOf(history)).toEqual(picks);
  expect(generate([], { levelTo: 10 })).toEqual([]);
});

test('uses the initial weights only when the path is generated from level 1', () => {
  const games = () => [
    createGame('a', { initialWeight: 500 }),
    createGame('b', { weight: 200, initialWeight: 0 }),
  ];
  expect(gameIdsOf(generate(games(), { levelFrom: 1, levelTo: 1 }))).toEqual(['a']);
  expect(gameIdsOf(generate(games()))).toEqual(['b']);
});

test('repeats the scene that a game had on an earlier level, or picks any if that scene is gone', () => {
  const pickScene = (history: LPLevelRecord[], random: () => number) =>
    generate(
      [createGame('a', { isMultiScene: true, scenes: ['x', 'y', 'z'] })],
      { history },
      random,
    )[0]?.options.scene;
  const randoms = [0, 0.4, 0.8].map((value) => () => value);
  expect(randoms.map((random) => pickScene([historyEntry('a', 1, 'y')], random))).toEqual([
    'y',
    'y',
    'y',
  ]);
  expect(
    new Set(randoms.map((random) => pickScene([historyEntry('a', 1, 'gone')], random))).size,
  ).toBe(3);
});
