import type { GestureResponderEvent } from 'react-native';
import { FINGERTIP, touchTime, trackShownAt } from '#packages/kavuni-ui/press/secondPress.ts';

/** Presses of the same card within this time speak its word once. */
const REPEATED_WORD_MS = 1000;
/** Touches within this time after a press may come from a trembling finger. */
export const TREMOR_MS = 350;

/** Not `Date.now()`: if the clock was set back, a card could not be pressed again until the clock catches up. */
const pressTime = () => performance.now();

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** Returns the touch position; `undefined` for presses by switch, screen reader or key. */
function spotOf(press?: Press) {
  const { pageX: x = 0, pageY: y = 0 } = press?.nativeEvent ?? {};
  return x || y ? { x, y } : undefined;
}

/**
 * Filters out accidental presses by trembling fingers: those that hit the same button again, or another one
 * that has just appeared in its place. A press on a button elsewhere always counts.
 */
export function createPressGuard(now = pressTime) {
  const spokenAt = new Map<string, number>();
  let last = { button: '', spot: spotOf(), at: Number.NEGATIVE_INFINITY };
  let touchedAt = Number.NEGATIVE_INFINITY;
  /** Whether the finger is still down after a long press. */
  let isHeld = false;

  /** Call on press out. After a long press, the time for trembling begins only now. */
  function leave(press?: Press): void {
    if (isHeld) last.at = touchTime(press, now());
    isHeld = false;
  }
  return {
    leave,
    /** Call on press in. */
    touch(press?: Press): void {
      isHeld = false;
      touchedAt = touchTime(press, now());
    },
    isMeant(button: string, press?: Press): boolean {
      const spot = spotOf(press);
      if (spot) leave(press);
      // What counts is when the touch began, however long it lasted
      const at = spot ? touchedAt : now();
      if (at - last.at >= TREMOR_MS) return true;
      const isNear =
        spot && last.spot && Math.hypot(spot.x - last.spot.x, spot.y - last.spot.y) < FINGERTIP;
      return button !== last.button && !isNear;
    },
    /** Call after a button's action, which may have put another button in its place. */
    pressed(button: string, press?: Press, byHolding = false): void {
      const own = { button, spot: spotOf(press), at: now() };
      last = own;
      isHeld = byHolding;
      trackShownAt((at) => {
        own.at = at;
      }, now);
    },
    /** Whether to speak a word. False for quickly repeated presses. */
    says(word: string, press?: Press): boolean {
      const at = touchTime(press, now());
      if (at - (spokenAt.get(word) ?? Number.NEGATIVE_INFINITY) < REPEATED_WORD_MS) return false;
      spokenAt.set(word, at);
      return true;
    },
  };
}

/** Shared by the boards and their menus, since a press in one may uncover a button of the other. */
export const pressGuard = createPressGuard();
