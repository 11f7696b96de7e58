import { expect, test } from 'vitest';
import { createSecondPress } from './secondPress.ts';

interface Finger {
  x?: number;
  y?: number;
  /** How long the phone was busy before it told of the finger. */
  late?: number;
}

/** A finger on a page, with a button that was always there. */
function finger() {
  let now = 10_000;
  const guard = createSecondPress(() => now);
  const at = (x: number, y: number, timestamp = now) =>
    ({ nativeEvent: { pageX: x, pageY: y, timestamp, changedTouches: [] } }) as never;
  const touch = (after: number, { x = 50, y = 50, late = 0 }: Finger = {}) => {
    now += after;
    guard.touched(at(x, y, now - late));
  };
  return {
    guard,
    wait: (ms: number) => {
      now += ms;
    },
    touch,
    press(after: number, { shownAt = 0, ...place }: Finger & { shownAt?: number } = {}) {
      touch(after, place);
      now += 50;
      return guard.counts(shownAt);
    },
    /** A finger that comes down, moves so far and leaves. */
    scroll(after: number, way: number) {
      touch(after);
      now += 100;
      guard.left(at(50, 50 + way));
    },
    now: () => now,
  };
}

test('a second press does nothing where the first has brought up something else', () => {
  const { guard, press, touch, wait, now } = finger();
  expect([press(0), press(200), press(200)]).toEqual([true, true, true]);

  // The page changes a while after the press; one beside it counts at once.
  wait(1000);
  press(0);
  wait(400);
  guard.pageChanged();
  expect([press(100), press(500, { x: 120 })]).toEqual([false, true]);

  press(2000);
  guard.pageChanged();
  expect([press(600), press(500)]).toEqual([false, true]);

  // On a slow phone it still slides in then.
  press(2000);
  guard.pageChanged();
  guard.pageMoves();
  expect([press(400), press(500)]).toEqual([false, false]);
  guard.pageStopped();
  expect([press(300), press(400)]).toEqual([false, true]);

  // "Delete", pressed while the last bit of the way is left
  press(2000);
  guard.pageChanged();
  guard.pageMoves();
  const deletions = [press(500, { x: 120 }), press(200, { x: 120 })];
  guard.pageStopped();
  expect([...deletions, press(200, { x: 120 })]).toEqual([true, true, true]);

  // A slow phone tells late of a quick finger.
  press(2000);
  guard.pageChanged();
  expect(press(1500, { late: 1200 })).toBe(false);

  // An iPhone tells of a finger twice when another one comes with it.
  press(2000);
  guard.pageChanged();
  touch(60_000);
  expect(press(0)).toBe(true);
  // Then quick ones each do their part, as of a digit.
  expect([press(200), press(200)]).toEqual([true, true]);

  // A button may also come up by itself.
  press(2000);
  wait(300);
  expect(press(100, { shownAt: now() })).toBe(false);
});

test('a finger that came down before something else was there never presses that, however slow the phone', async () => {
  const { guard, press, touch, wait, now } = finger();
  // Nothing happens, so the parent presses again. 'Add' becomes 'Remove' just then, and the phone is busy.
  for (const [late, isMeant] of [
    [1100, false],
    [900, false],
    [200, true],
  ] as const) {
    press(2000);
    wait(1000);
    expect(press(1000, { late, shownAt: now() })).toBe(isMeant);
  }

  // Or it does so between the finger's coming and its leaving.
  touch(2000);
  wait(50);
  expect(guard.counts(now())).toBe(false);

  // What else the page has takes long to come: until then none of it is there to be seen.
  press(2000);
  guard.pageChanged();
  wait(900);
  await Promise.resolve();
  expect([press(400), press(500)]).toEqual([false, true]);

  // Times that count from elsewhere say nothing.
  for (const late of [-1e9, 1e9]) {
    const shownAt = now();
    expect(press(2000, { late, shownAt })).toBe(true);
  }
});

test('a child that hammers on changes nothing more, and a finger that has scrolled has seen the page', () => {
  const { guard, press, touch, scroll } = finger();
  press(0);
  guard.pageChanged();
  const presses = Array.from({ length: 6 }, () => press(250));
  expect(presses).toEqual(Array(6).fill(false));
  expect(press(500)).toBe(true);

  press(2000);
  guard.pageChanged();
  touch(100);
  guard.forget();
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

test('a dialog that begins higher than the page comes up under the same finger', () => {
  const { guard, press } = finger();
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

test('a key, a switch or a screen reader presses what it comes to', () => {
  const { guard, press, touch, scroll, wait, now } = finger();
  press(0);
  guard.pageChanged();
  expect(guard.counts(0)).toBe(true);
  // Also after a finger that has pressed nothing.
  scroll(2000, 0);
  wait(100);
  expect(guard.counts(now())).toBe(true);
  // And after a second press that has met nothing, or something that went before the finger left.
  press(2000);
  guard.pageChanged();
  scroll(100, 0);
  wait(1000);
  expect(guard.counts(0)).toBe(true);
  press(2000);
  guard.pageChanged();
  touch(100);
  wait(60_000);
  expect(guard.counts(0)).toBe(true);
});
