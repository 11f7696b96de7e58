import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { createPressGuard } from '#common/pressGuard.ts';
import { type UserFavoritePhrase, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toTimestamp } from '#messages/time.ts';
import { noun, verb } from './grammar/en/popups.ts';
import { groupPhrases } from './phraseGroups.ts';
import { arrange, placeOf } from './popupLayout.ts';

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

/** A finger on a page where each button says its word, or opens what then lies in its place. */
function finger() {
  let now = 10_000;
  const guard = createPressGuard(() => now);
  /** `late`: how long the phone was busy before it told of the finger. */
  const spot = (x: number, late = 0) =>
    ({ nativeEvent: { pageX: x, pageY: 50, timestamp: now - late } }) as GestureResponderEvent;
  return {
    guard,
    wait(ms: number) {
      now += ms;
    },
    say(word: string, x: number, after: number, late = 0) {
      now += after;
      const press = spot(x, late);
      guard.touch(press);
      return guard.isMeant(word, press) && guard.says(word, press);
    },
    /** The finger comes down after a while, and counts once it has rested. */
    open(button: string, x: number, after: number, rest = 0, isHeld = false) {
      now += after;
      guard.touch(spot(x));
      now += rest;
      const isOpened = guard.isMeant(button, spot(x));
      if (isOpened) guard.pressed(button, spot(x), isHeld);
      return isOpened;
    },
    /** The finger leaves, which presses what has come up under it. */
    lift(button: string, x: number, after: number) {
      now += after;
      return guard.isMeant(button, spot(x));
    },
    press(button: string, after: number) {
      now += after;
      const isPressed = guard.isMeant(button);
      if (isPressed) guard.pressed(button);
      return isPressed;
    },
  };
}

test('a trembling finger says a word once, and nothing that it did not see', async () => {
  const { say, open, lift, wait } = finger();
  expect([say('I', 50, 0), say('I', 50, 500), say('want', 60, 10), say('I', 50, 600)]).toEqual([
    true,
    false,
    true,
    true,
  ]);
  open('close', 200, 0);
  expect([say('uncovered', 205, 100), say('beside', 260, 10), say('uncovered', 205, 300)]).toEqual([
    false,
    true,
    true,
  ]);

  // A slow finger has opened a folder and leaves later
  open('folder', 400, 1000, 300, true);
  expect(lift('in it', 400, 900)).toBe(false);
  expect([say('in it', 400, 100), say('in it', 400, 300)]).toEqual([false, true]);
  open('folder', 400, 1000, 300, true);
  wait(1100);
  expect(say('in it', 400, 0)).toBe(true);

  // A slow phone tells late of a quick finger
  open('close', 200, 2000);
  expect([say('uncovered', 205, 900, 800), say('beside', 260, 10)]).toEqual([false, true]);
  // Or draws so long that the next one comes before
  open('close', 200, 2000);
  wait(600);
  await Promise.resolve();
  expect(say('uncovered', 205, 500, 600)).toBe(false);
  expect([say('I', 50, 2000), say('I', 50, 1500, 1000), say('I', 50, 1500)]).toEqual([
    true,
    false,
    true,
  ]);
});

test('a trembling finger opens one folder, also if it stays on the next', () => {
  const { open, guard, wait } = finger();
  expect([open('a', 50, 0), open('b', 50, 100), open('b', 50, 100, 300)]).toEqual([
    true,
    false,
    false,
  ]);
  expect([open('c', 150, 0), open('d', 150, 400), open('e', 150, 400, 300, true)]).toEqual([
    true,
    true,
    true,
  ]);
  wait(900);
  guard.leave();
  expect([open('f', 150, 50), open('f', 150, 350)]).toEqual([false, true]);
});

test('a switch presses whatever it comes to, a trembling one each button once', () => {
  const { open, press } = finger();
  open('tools', 50, 0);
  expect([press('copy', 20), press('copy', 100), press('close', 20)]).toEqual([true, false, true]);
  expect([press('close', 400), open('close', 50, 20), open('close', 50, 400)]).toEqual([
    true,
    false,
    true,
  ]);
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
