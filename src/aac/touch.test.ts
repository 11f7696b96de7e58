import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { createPressGuard } from '#common/pressGuard.ts';
import { type UserFavoritePhrase, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toTimestamp } from '#messages/time.ts';
import { noun, verb } from './grammar/en/popups.ts';
import { groupPhrases } from './phraseGroups.ts';
import { arrangeForms, popupPosition } from './popupLayout.ts';

const smallBoard = { width: 4, height: 3 };
const largeBoard = { width: 5, height: 4 };

test("arranges a word's forms according to the size of the board", () => {
  const layOut = (list: ReturnType<typeof noun>, type: WordType, board = smallBoard) =>
    arrangeForms(list.list.main, type, board).map((row) => row.map(({ text }) => text).join(', '));
  expect(layOut(noun('child', ''), WordType.NOUN)).toEqual([
    "child, children, child's, not",
    "children's, the child, to the child, from the child",
    'close, this child, my child, that child',
  ]);
  expect(layOut(verb('eat', 'I', 'i'), WordType.VERB)).toEqual([
    'I, am eating, not',
    'ate, eat, will eat',
    'close, past, present, future',
  ]);
  expect(layOut(verb('eat', 'I', 'i'), WordType.VERB, largeBoard)).toHaveLength(4);
});

test.each([
  ['for the first card, in the top left corner', 0, largeBoard, 3, 2, [0, 0]],
  ['for a card in the middle, one cell above and left of it', 13, largeBoard, 3, 2, [1, 2]],
  ['in the top row if it has as many rows as the board', 13, largeBoard, 3, 4, [0, 2]],
  ['for a card in the last column, at the right edge', 9, largeBoard, 3, 2, [0, 2]],
  ['in the top left corner if it is as large as the board', 7, smallBoard, 4, 3, [0, 0]],
  ['in the top left corner if it is too large', 3, { width: 2, height: 2 }, 3, 3, [0, 0]],
])('places the popup %s', (_, index, board, width, height, [row, column]) => {
  const rows = Array.from({ length: height }, () => Array(width).fill(0));
  expect(popupPosition(index, board, rows)).toEqual({ row, column });
});

/**
 * Simulates presses on buttons that speak a word, or that open something in their place. Each press first
 * lets `waitMs` pass, and returns whether it was accepted.
 */
function simulateTouches() {
  let now = 10_000;
  const guard = createPressGuard(() => now);
  /** `delay`: milliseconds until a busy phone delivers the touch event. */
  const touchAt = (x: number, delay = 0) =>
    ({ nativeEvent: { pageX: x, pageY: 50, timestamp: now - delay } }) as GestureResponderEvent;
  return {
    guard,
    wait(ms: number) {
      now += ms;
    },
    say(word: string, x: number, waitMs: number, delay = 0) {
      now += waitMs;
      const press = touchAt(x, delay);
      guard.touchStarted(press);
      return guard.shouldAccept(word, press) && guard.shouldSpeak(word, press);
    },
    /** Presses a button that opens something, after touching it for `holdMs`. */
    open(button: string, x: number, waitMs: number, holdMs = 0, isLongPress = false) {
      now += waitMs;
      guard.touchStarted(touchAt(x));
      now += holdMs;
      const isAccepted = guard.shouldAccept(button, touchAt(x));
      if (isAccepted) guard.recordPress(button, touchAt(x), isLongPress);
      return isAccepted;
    },
    /** Lifts the finger, which presses the button that has appeared under it. */
    lift(button: string, x: number, waitMs: number) {
      now += waitMs;
      return guard.shouldAccept(button, touchAt(x));
    },
    press(button: string, waitMs: number) {
      now += waitMs;
      const isAccepted = guard.shouldAccept(button);
      if (isAccepted) guard.recordPress(button);
      return isAccepted;
    },
  };
}

test('speaks a word once for a trembling finger, and ignores presses on buttons that have just appeared', async () => {
  const { say, open, lift, wait } = simulateTouches();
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

  // A long press opens a folder, and the finger is lifted later
  open('folder', 400, 1000, 300, true);
  expect(lift('in it', 400, 900)).toBe(false);
  expect([say('in it', 400, 100), say('in it', 400, 300)]).toEqual([false, true]);
  open('folder', 400, 1000, 300, true);
  wait(1100);
  expect(say('in it', 400, 0)).toBe(true);

  // A slow phone delivers the event of a quick touch late
  open('close', 200, 2000);
  expect([say('uncovered', 205, 900, 800), say('beside', 260, 10)]).toEqual([false, true]);
  // A slow phone is still rendering the new button when the next touch begins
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

test('opens only one folder for a trembling finger, even if it then rests on the next folder', () => {
  const { open, guard, wait } = simulateTouches();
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
  guard.touchEnded();
  expect([open('f', 150, 50), open('f', 150, 350)]).toEqual([false, true]);
});

test('accepts presses by a switch device, but ignores a quick second press on the same button', () => {
  const { open, press } = simulateTouches();
  open('tools', 50, 0);
  expect([press('copy', 20), press('copy', 100), press('close', 20)]).toEqual([true, false, true]);
  expect([press('close', 400), open('close', 50, 20), open('close', 50, 400)]).toEqual([
    true,
    false,
    true,
  ]);
});

test('groups phrases by age, and includes those older than a week only if `hasEarlier` is true', () => {
  const now = Date.UTC(2026, 5, 15);
  const createPhrase = (id: string, hoursAgo: number): UserFavoritePhrase => ({
    id,
    items: [],
    addedAt: toTimestamp(now - hoursAgo * 3_600_000),
  });
  const phrases = [
    createPhrase('old', 24 * 8),
    createPhrase('b', 30),
    createPhrase('a', 2),
    createPhrase('c', 72),
  ];
  const groups = (hasEarlier: boolean) =>
    groupPhrases(phrases, now, hasEarlier).map(
      ({ group, data }) => `${group}: ${data.map(({ id }) => id)}`,
    );
  const recent = ['today: a', 'yesterday: b', 'thisWeek: a,b,c'];
  expect(groups(false)).toEqual(recent);
  expect(groups(true)).toEqual([...recent, 'earlier: old']);
});
