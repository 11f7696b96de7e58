import type { GestureResponderEvent } from 'react-native';
import { FINGERTIP, fingerTime, tellReady } from '#packages/kavuni-ui/press/secondPress.ts';

/** A second touch of the same card says its word once. */
const WORD_PAUSE = 1000;
/** So long a finger may tremble after a press. */
export const TURN_PAUSE = 350;

/** Of a clock that nobody sets: a board must not fall silent until the phone's own has caught up. */
const pressTime = () => performance.now();

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** Where the finger was. A switch, a screen reader and a key press without one. */
function spotOf(press?: Press) {
  const { pageX: x = 0, pageY: y = 0 } = press?.nativeEvent ?? {};
  return x || y ? { x, y } : undefined;
}

/**
 * Decides which presses count. A finger that still trembles touches its button again, or whatever
 * has just come up in its place; neither was meant. Another button beside it always was.
 */
export function createPressGuard(now = pressTime) {
  const words = new Map<string, number>();
  let last = { button: '', spot: spotOf(), at: Number.NEGATIVE_INFINITY };
  let cameAt = Number.NEGATIVE_INFINITY;
  /** Whether the finger still lies on what it has pressed by staying there. */
  let isHeld = false;

  /** A finger goes up. Only then can it tremble on what it has opened. */
  function leave(press?: Press): void {
    if (isHeld) last.at = fingerTime(press, now());
    isHeld = false;
  }
  return {
    leave,
    /** A finger comes down. */
    touch(press?: Press): void {
      isHeld = false;
      cameAt = fingerTime(press, now());
    },
    isMeant(button: string, press?: Press): boolean {
      const spot = spotOf(press);
      if (spot) leave(press);
      // What it saw when it came down, however long it then rests there
      const at = spot ? cameAt : now();
      if (at - last.at >= TURN_PAUSE) return true;
      const isNear =
        spot && last.spot && Math.hypot(spot.x - last.spot.x, spot.y - last.spot.y) < FINGERTIP;
      return button !== last.button && !isNear;
    },
    /** A button has done its work: something else may lie there now. */
    pressed(button: string, press?: Press, byHolding = false): void {
      const own = { button, spot: spotOf(press), at: now() };
      last = own;
      isHeld = byHolding;
      tellReady((at) => {
        own.at = at;
      }, now);
    },
    /** Whether a word is to be said: once, however often it is touched. */
    says(word: string, press?: Press): boolean {
      const at = fingerTime(press, now());
      if (at - (words.get(word) ?? Number.NEGATIVE_INFINITY) < WORD_PAUSE) return false;
      words.set(word, at);
      return true;
    },
  };
}

/** One for all that the boards show and their menus, since each part of them uncovers others. */
export const pressGuard = createPressGuard();
