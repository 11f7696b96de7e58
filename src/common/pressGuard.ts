import type { GestureResponderEvent } from 'react-native';
import {
  SAME_SPOT_DISTANCE,
  touchTime,
  trackShownAt,
} from '#packages/kavuni-ui/press/secondPress.ts';

/** Repeated presses of a card within this time speak its word only once. */
const REPEATED_WORD_MS = 1000;
/** Touches within this time after a press may come from a trembling finger. */
export const TREMOR_MS = 350;

/** Not `Date.now()`: if the clock was set back an hour, a card would ignore presses for an hour. */
const currentTime = () => performance.now();

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** Returns `undefined` for presses by switch access, screen reader or key. */
function positionOf(press?: Press) {
  const { pageX: x = 0, pageY: y = 0 } = press?.nativeEvent ?? {};
  return x || y ? { x, y } : undefined;
}

/**
 * Filters out accidental presses by trembling fingers. Soon after a press, these hit the same
 * button again, or another one that has just appeared in its place. A press of another button
 * elsewhere always counts.
 */
export function createPressGuard(now = currentTime) {
  const spokenAt = new Map<string, number>();
  let lastPress = { button: '', position: positionOf(), at: Number.NEGATIVE_INFINITY };
  let touchedAt = Number.NEGATIVE_INFINITY;
  let isLongPressHeld = false;

  /** Call on press out. After a long press, `TREMOR_MS` is counted from this moment. */
  function touchEnded(press?: Press): void {
    if (isLongPressHeld) lastPress.at = touchTime(press, now());
    isLongPressHeld = false;
  }
  return {
    touchEnded,
    /** Call on press in. */
    touchStarted(press?: Press): void {
      isLongPressHeld = false;
      touchedAt = touchTime(press, now());
    },
    shouldAccept(button: string, press?: Press): boolean {
      const position = positionOf(press);
      if (position) touchEnded(press);
      // The start of the touch counts: a slow press may last longer than `TREMOR_MS`
      const pressedAt = position ? touchedAt : now();
      if (pressedAt - lastPress.at >= TREMOR_MS) return true;
      const isNear =
        position &&
        lastPress.position &&
        Math.hypot(position.x - lastPress.position.x, position.y - lastPress.position.y) <
          SAME_SPOT_DISTANCE;
      return button !== lastPress.button && !isNear;
    },
    /** Call after a button's action, which may have put another button in its place. */
    recordPress(button: string, press?: Press, isLongPress = false): void {
      const newPress = { button, position: positionOf(press), at: now() };
      lastPress = newPress;
      isLongPressHeld = isLongPress;
      trackShownAt((shownAt) => {
        newPress.at = shownAt;
      }, now);
    },
    shouldSpeak(word: string, press?: Press): boolean {
      const pressedAt = touchTime(press, now());
      if (pressedAt - (spokenAt.get(word) ?? Number.NEGATIVE_INFINITY) < REPEATED_WORD_MS)
        return false;
      spokenAt.set(word, pressedAt);
      return true;
    },
  };
}

/** Shared by the boards and their menus, since a press in one may reveal a button of the other. */
export const pressGuard = createPressGuard();
