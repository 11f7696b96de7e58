import { expect, test } from 'vitest';
import { createSecondPressGuard } from './secondPress.ts';

interface TouchOptions {
  x?: number;
  y?: number;
  /** Milliseconds by which the touch event arrives late, as on a busy phone. */
  delay?: number;
}

/** `shownAt` is when the pressed button has appeared, by default long ago. */
function setUp() {
  let now = 10_000;
  const guard = createSecondPressGuard(() => now);
  const toEvent = (x: number, y: number, timestamp = now) =>
    ({ nativeEvent: { pageX: x, pageY: y, timestamp, changedTouches: [] } }) as never;
  const touch = (afterMs: number, { x = 50, y = 50, delay = 0 }: TouchOptions = {}) => {
    now += afterMs;
    guard.touchStarted(toEvent(x, y, now - delay));
  };
  return {
    guard,
    wait: (ms: number) => {
      now += ms;
    },
    touch,
    press(afterMs: number, { shownAt = 0, ...options }: TouchOptions & { shownAt?: number } = {}) {
      touch(afterMs, options);
      now += 50;
      return guard.acceptPress(shownAt);
    },
    scroll(afterMs: number, distance: number) {
      touch(afterMs);
      now += 100;
      guard.touchEnded(toEvent(50, 50 + distance));
    },
    now: () => now,
  };
}

test('ignores a second press at the same spot when the first one has changed the content', () => {
  const { guard, press, touch, wait, now } = setUp();
  expect([press(0), press(200), press(200)]).toEqual([true, true, true]);

  // The content changes some time after the press. A press at another spot is accepted at once.
  wait(1000);
  press(0);
  wait(400);
  guard.pageChanged();
  expect([press(100), press(500, { x: 120 })]).toEqual([false, true]);

  press(2000);
  guard.pageChanged();
  expect([press(600), press(500)]).toEqual([false, true]);

  // On a slow phone, the transition is still running.
  press(2000);
  guard.pageChanged();
  guard.transitionStarted();
  expect([press(400), press(500)]).toEqual([false, false]);
  guard.transitionEnded();
  expect([press(300), press(400)]).toEqual([false, true]);

  // Repeated presses of "Delete", which begin just before the transition ends
  press(2000);
  guard.pageChanged();
  guard.transitionStarted();
  const deletions = [press(500, { x: 120 }), press(200, { x: 120 })];
  guard.transitionEnded();
  expect([...deletions, press(200, { x: 120 })]).toEqual([true, true, true]);

  // On a slow phone, the event of a quick press arrives late.
  press(2000);
  guard.pageChanged();
  expect(press(1500, { delay: 1200 })).toBe(false);

  // iOS reports a touch twice when a second finger touches the screen at the same time.
  press(2000);
  guard.pageChanged();
  touch(60_000);
  expect(press(0)).toBe(true);
  // Further quick presses are accepted too, as when typing the same digit.
  expect([press(200), press(200)]).toEqual([true, true]);

  // The button appears without a change of the page.
  press(2000);
  wait(300);
  expect(press(100, { shownAt: now() })).toBe(false);
});

test('ignores a press that began before its button appeared, also on a slow phone', async () => {
  const { guard, press, touch, wait, now } = setUp();
  // The phone is busy, so the parent presses "Add" again, just when it becomes "Remove".
  for (const [delay, isAccepted] of [
    [1100, false],
    [900, false],
    [200, true],
  ] as const) {
    press(2000);
    wait(1000);
    expect(press(1000, { delay, shownAt: now() })).toBe(isAccepted);
  }

  // The button appears between the start and the end of the touch.
  touch(2000);
  wait(50);
  expect(guard.acceptPress(now())).toBe(false);

  // Rendering the rest of the page takes long. Until it has finished, users see nothing new.
  press(2000);
  guard.pageChanged();
  wait(900);
  await Promise.resolve();
  expect([press(400), press(500)]).toEqual([false, true]);

  // Timestamps from another clock are ignored.
  for (const delay of [-1e9, 1e9]) {
    const shownAt = now();
    expect(press(2000, { delay, shownAt })).toBe(true);
  }
});

test('ignores all quick presses after a change of content, but accepts a press after scrolling', () => {
  const { guard, press, touch, scroll } = setUp();
  press(0);
  guard.pageChanged();
  const presses = Array.from({ length: 6 }, () => press(250));
  expect(presses).toEqual(Array(6).fill(false));
  expect(press(500)).toBe(true);

  press(2000);
  guard.pageChanged();
  touch(100);
  guard.clearTouch();
  expect(press(100)).toBe(true);

  press(2000);
  guard.pageChanged();
  scroll(100, 5);
  expect(press(100)).toBe(false);
  press(2000);
  guard.pageChanged();
  scroll(100, 90);
  expect(press(100)).toBe(true);
});

test('ignores a second press at the same spot after a dialog has shifted the coordinates', () => {
  const { guard, press } = setUp();
  press(0);
  guard.dialogChanged(40);
  expect(press(300, { y: 90 })).toBe(false);
  expect(press(1000, { y: 90 })).toBe(true);
  guard.dialogChanged(-40);
  expect(press(300)).toBe(false);
  press(1000);
  guard.dialogChanged(40);
  expect(press(300, { y: 10 })).toBe(true);
});

test('accepts presses by keyboard, switch device and screen reader', () => {
  const { guard, press, touch, scroll, wait, now } = setUp();
  press(0);
  guard.pageChanged();
  expect(guard.acceptPress(0)).toBe(true);
  // A button has just appeared, and the touch before the keyboard press hit no button.
  scroll(2000, 0);
  wait(100);
  expect(guard.acceptPress(now())).toBe(true);
  // The content has changed, and the last touch hit no button, or one that was unmounted.
  press(2000);
  guard.pageChanged();
  scroll(100, 0);
  wait(1000);
  expect(guard.acceptPress(0)).toBe(true);
  press(2000);
  guard.pageChanged();
  touch(100);
  wait(60_000);
  expect(guard.acceptPress(0)).toBe(true);
});
