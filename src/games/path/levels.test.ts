import { beforeEach, expect, test, vi } from 'vitest';
import { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toTimestamp } from '#messages/time.ts';
import { storage } from '#sdk/storage/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import * as levels from './levels.ts';

installTestHost();
const child = 'child';

beforeEach(() => {
  storage().db.execute('DELETE FROM learning_path_levels');
});

const createProgress = (level: number, fields: Partial<LevelProgress> = {}) =>
  LevelProgress.create({ level, gameId: `g${level}`, revision: 2, ...fields });

test('returns levels in ascending order, optionally after a level and up to a limit', () => {
  expect([levels.maxLevel(child), levels.maxGeneratedLevel(child)]).toEqual([0, 0]);
  expect(levels.getLevels(child)).toEqual([]);
  const completedAtMs = 1_700_000_000_123;
  for (let level = 10; level > 3; level--) levels.addIncompleteLevel(child, level, `g${level}`);
  for (const level of [1, 2, 3])
    levels.addLevelProgress(
      child,
      createProgress(level, { completedAt: toTimestamp(completedAtMs) }),
    );
  levels.addIncompleteLevel('sibling', 11, 'g1');

  expect([levels.maxLevel(child), levels.maxGeneratedLevel(child)]).toEqual([3, 10]);
  const levelNumbers = (...range: number[]) =>
    levels.getLevels(child, ...range).map(({ level }) => level);
  expect(levelNumbers()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(levelNumbers(3, 3)).toEqual([4, 5, 6]);
  expect(levels.getLevel(child, 3)?.completedAt).toEqual(new Date(completedAtMs));
  expect(levels.getLevelGames('sibling')).toEqual(['g1']);
});

test('changes the game of a level only while the level is incomplete', () => {
  levels.addIncompleteLevel(child, 1, 'old', { scene: 'a' });
  levels.addIncompleteLevel(child, 1, 'new', { scene: 'b' });
  const expected = { gameId: 'new', optionsExtra: { scene: 'b' }, revision: 1, starsEarned: 0 };
  expect(levels.getLevel(child, 1)).toMatchObject(expected);

  const completedLevel = createProgress(1, {
    totalStarsEarned: 4,
    completedAt: toTimestamp(5),
    options: '{"x":1}',
  });
  levels.forceUpdateLevel(child, completedLevel);
  levels.addIncompleteLevel(child, 1, 'newer');
  levels.addLevelProgress(child, createProgress(1, { gameId: 'newest' }));
  expect(levels.getLevels(child)).toEqual([
    {
      childId: child,
      level: 1,
      gameId: 'g1',
      starsEarned: 4,
      numberOfPlay: 0,
      revision: 2,
      completedAt: new Date(5),
      optionsExtra: { x: 1 },
    },
  ]);
});

test.each(['', '{', '[1]', 'null', '"scene"'])("reads the options '%s' as empty", (options) => {
  levels.addLevelProgress(child, createProgress(1, { options }));
  expect(levels.getLevel(child, 1)?.optionsExtra).toEqual({});
});

test('does not run SQL that is passed as a level number or limit', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  levels.addIncompleteLevel(child, 1, 'g');
  const injectedSql = '0 OR 1 = 1' as unknown as number;
  expect(levels.getLevels('sibling', injectedSql)).toEqual([]);
  expect(levels.getLevels(child, undefined, injectedSql)).toEqual([]);
  expect(error).toHaveBeenCalledOnce();
});
