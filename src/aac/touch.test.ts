import { expect, test } from 'vitest';
import { type UserFavoritePhrase, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toTimestamp } from '#messages/time.ts';
import { noun, verb } from './grammar/en/popups.ts';
import { groupPhrases } from './phraseGroups.ts';
import { arrange, placeOf } from './popupLayout.ts';
import { createPressGuard } from './pressGuard.ts';

const small = { width: 4, height: 3 };
const large = { width: 5, height: 4 };

test("a word's forms lie where the board's size wants them", () => {
  const draw = (list: ReturnType<typeof noun>, type: WordType, board = small) =>
    arrange(list.list.main, type, board).map((row) => row.map(({ text }) => text).join(', '));
  expect(draw(noun('child', ''), WordType.NOUN)).toEqual([
    "child, children, child's, not",
    "children's, the child, to the child, from the child",
    'close, this child, my child, that child',
  ]);
  expect(draw(verb('eat', 'I', 'i'), WordType.VERB)).toEqual([
    'I, am eating, not',
    'ate, eat, will eat',
    'close, past, present, future',
  ]);
  expect(draw(verb('eat', 'I', 'i'), WordType.VERB, large)).toHaveLength(4);
});

test.each([
  ['first card', 0, large, 3, 2, [0, 0]],
  ['third row, fourth column', 13, large, 3, 2, [1, 2]],
  ['the same, with four rows', 13, large, 3, 4, [0, 2]],
  ['last column', 9, large, 3, 2, [0, 2]],
  ['wide forms near the right edge', 7, small, 4, 3, [0, 0]],
  ['a board that is narrower than the forms', 3, { width: 2, height: 2 }, 3, 3, [0, 0]],
])('the popup stays on the board: %s', (_, index, board, width, height, [row, column]) => {
  const rows = Array.from({ length: height }, () => Array(width).fill(0));
  expect(placeOf(index, board, rows)).toEqual({ row, column });
});

test('a trembling finger says a word once, and nothing that it did not see', () => {
  let now = 10_000;
  const guard = createPressGuard(() => now);
  const touch = (place: number, after: number, page = 'a') => {
    now += after;
    return guard.accepts(page, place);
  };
  expect([touch(1, 0), touch(1, 500), touch(2, 10), touch(1, 600)]).toEqual([
    true,
    false,
    true,
    true,
  ]);
  guard.turn(5);
  expect([touch(5, 100, 'b'), touch(6, 10, 'b'), touch(5, 300, 'b')]).toEqual([false, true, true]);
  guard.turn(-1);
  expect([touch(7, 100), touch(7, 300)]).toEqual([false, true]);

  // A slow finger has opened a folder and leaves later
  guard.touch();
  guard.turn(8, true);
  expect(touch(8, 900)).toBe(false);
  expect(touch(8, 100)).toBe(false);
  expect(touch(8, 300)).toBe(true);
  guard.turn(8, true);
  guard.touch();
  expect(touch(8, 1100)).toBe(true);
});

test('a trembling finger opens one folder, also if it stays on the next', () => {
  let now = 10_000;
  const guard = createPressGuard(() => now);
  /** The finger comes down after a while, and counts once it has rested. */
  const open = (place: number, after: number, rest = 0) => {
    now += after;
    guard.touch();
    now += rest;
    const isOpened = guard.isMeant(place);
    if (isOpened) guard.turn(place, rest > 0);
    return isOpened;
  };
  expect([open(3, 0), open(3, 100), open(3, 100, 300)]).toEqual([true, false, false]);
  expect([open(4, 0), open(4, 400), open(4, 400, 300)]).toEqual([true, true, true]);
  now += 900;
  guard.leave();
  expect([open(4, 50), open(4, 350)]).toEqual([false, true]);

  // A switch presses the same place, without a touch
  expect(open(4, 100)).toBe(false);
  now += 5000;
  expect(guard.isMeant(4)).toBe(true);
});

test('phrases stand under the days on which they were said; old favourites stay', () => {
  const now = Date.UTC(2026, 5, 15);
  const hours = (id: string, ago: number): UserFavoritePhrase => ({
    id,
    items: [],
    addedAt: toTimestamp(now - ago * 3_600_000),
  });
  const phrases = [hours('old', 24 * 8), hours('b', 30), hours('a', 2), hours('c', 72)];
  const groups = (hasEarlier: boolean) =>
    groupPhrases(phrases, now, hasEarlier).map(
      ({ group, data }) => `${group}: ${data.map(({ id }) => id)}`,
    );
  const recent = ['today: a', 'yesterday: b', 'thisWeek: a,b,c'];
  expect(groups(false)).toEqual(recent);
  expect(groups(true)).toEqual([...recent, 'earlier: old']);
});
