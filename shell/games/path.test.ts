import { expect, test } from 'vitest';
import { installTestHost } from '../testing/host.ts';

installTestHost();
const { addIncompleteLevel, getLevel } = await import('#games/path/levels.ts');
const { completeLevel, findNextLevel } = await import('./path.ts');

test('adds the stars of each play to the level, and keeps its first completion time', () => {
  for (const [level, game] of [
    [1, 'a'],
    [2, 'b'],
    [3, 'a'],
  ] as const)
    addIncompleteLevel('mia', level, game);
  completeLevel('mia', 1, 3);
  const first = getLevel('mia', 1);
  completeLevel('mia', 1, 2);
  expect(getLevel('mia', 1)).toEqual({
    ...first,
    starsEarned: 5,
    numberOfPlay: 2,
    revision: 3,
    completedAt: first?.completedAt,
  });
  expect(first?.completedAt).toBeInstanceOf(Date);
  expect(getLevel('mia', 2)?.completedAt).toBeUndefined();
  expect(findNextLevel('mia', 1, 'a')?.level).toBe(3);
});
