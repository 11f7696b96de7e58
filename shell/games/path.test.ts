import { expect, test } from 'vitest';
import { installTestHost } from '../testing/host.ts';

installTestHost();
const { addIncompleteLevel, getLevel } = await import('#games/path/levels.ts');
const { completeLevel, nextLevelWith } = await import('./path.ts');

test('each end of a level adds to it and raises its revision; the first completes it', () => {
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
  expect(nextLevelWith('mia', 1, 'a')?.level).toBe(3);
});
