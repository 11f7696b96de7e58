import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { createPressGuard } from './pressGuard.ts';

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
