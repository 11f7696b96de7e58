import { expect, test } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { checkLevelUp, levelStarCount, levelStarTable } from './stars.ts';

test('returns the stars that each level needs', () => {
  const counts = [0, 1, 2, 12, 13, 14, 20, 36, 50, 64, 99, 100, 101].map(levelStarCount);
  expect(counts).toEqual([0, 0, 6, 9, 10, 11, 28, 122, 276, 512, 1524, 1600, 0]);
  expect(levelStarTable.reduce((sum, { stars }) => sum + stars, 0)).toBe(45_522);
});

test.each([
  [{ level: 0, levelStarCount: 3 }, 4, { newLevel: 2, levelStarCount: 1, badge: 'level1' }],
  [{ level: 1, levelStarCount: 0 }, 20, { newLevel: 2, levelStarCount: 14, badge: 'level1' }],
  [
    { level: 5, levelStarCount: 0 },
    2,
    { newLevel: undefined, levelStarCount: 2, badge: undefined },
  ],
  [
    { level: 100, levelStarCount: 2000 },
    5,
    { newLevel: undefined, levelStarCount: 2005, badge: undefined },
  ],
])(
  'returns the new progress of a child with %o who earns %i stars',
  (child, stars, { badge, ...expected }) => {
    const progress = checkLevelUp(stars, Child.create(child));
    expect(progress).toMatchObject({ starsEarned: stars, levelStarCount: expected.levelStarCount });
    expect(progress.newLevel).toBe(expected.newLevel);
    expect(progress.badgesEarned?.[0]?.name).toBe(badge);
  },
);
