import type { GestureResponderEvent, NativeTouchEvent, PressableProps, View } from 'react-native';
import { findViewsAt, listenToTouches } from '#sdk/native/fingers/index.ts';

/** While several fingers are down, one that stays longer than this belongs to a resting hand. */
const RESTING_MS = 1000;
/** A finger that moves less than this, in points, presses its button even if it ends beside it. */
const MAX_PRESS_MOVE = 48;
/** React Native's values for a long press: its maximum movement, in points, and its duration. */
const MAX_LONG_PRESS_MOVE = 10;
const LONG_PRESS_MS = 500;
/** Two touches that are closer than this, in points and in time, come from the same hand. */
const SAME_HAND_DISTANCE = 100;
const SAME_HAND_MS = 80;
/** Points around a touch at which to look for a button whose `hitSlop` was touched. */
const HIT_SLOP_OFFSETS = [
  [-8, 0],
  [8, 0],
  [0, -8],
  [0, 8],
];

export type ButtonProps = Pick<
  PressableProps,
  'disabled' | 'hitSlop' | 'delayLongPress' | 'onPressIn' | 'onPressOut' | 'onPress' | 'onLongPress'
>;

interface Finger {
  start: NativeTouchEvent;
  /**
   * Whether another hand presses at the same time. A hand that was already resting on the screen
   * doesn't count. If true, the finger can't long-press, and presses nothing if it stays too long.
   */
  hasOtherHand: boolean;
  /** The touched button, and its props at that time. */
  view?: View;
  button?: ButtonProps;
  longPressTimer?: ReturnType<typeof setTimeout>;
  hasLongPressed?: boolean;
}

const buttons = new Map<View, ButtonProps>();
const fingers = new Map<string, Finger>();
let rootView: View | undefined;
let openDialogs = 0;
/**
 * Whether presses are handled here, not by React Native. Becomes true when a second finger touches
 * the screen, and false at the next touch with a single finger or with a dialog open.
 */
let isMultiTouch = false;

const distance = (a: NativeTouchEvent, b: NativeTouchEvent) =>
  Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);
/** `delayLongPress` can be longer than `RESTING_MS`, for users who press slowly. */
const isResting = ({ start, button }: Finger, now: NativeTouchEvent) =>
  now.timestamp - start.timestamp > Math.max(RESTING_MS, button?.delayLongPress ?? 0);
const toPressEvent = (touch: NativeTouchEvent) =>
  ({ nativeEvent: { ...touch, changedTouches: [touch], touches: [] } }) as never;

/**
 * Whether `findViewsAt` works, which uses internals of React Native that may change with its version.
 * If not, all presses are left to React Native.
 */
const canFindViews = () => rootView !== undefined && findViewsAt(rootView, 0, 0).includes(rootView);

function buttonAt({ pageX, pageY }: NativeTouchEvent) {
  const find = ([x, y]: number[]) => {
    const view =
      rootView && findViewsAt(rootView, pageX + x, pageY + y).find((view) => buttons.has(view));
    return view && { view, button: buttons.get(view) };
  };
  const foundButton =
    find([0, 0]) ?? HIT_SLOP_OFFSETS.map(find).find((candidate) => candidate?.button?.hitSlop);
  return foundButton?.button?.disabled ? undefined : foundButton;
}

const isNear = (finger: Finger, start: NativeTouchEvent) =>
  distance(finger.start, start) < SAME_HAND_DISTANCE;

/**
 * Whether a new touch belongs to the press of `finger`, and shouldn't press anything itself. True
 * for a touch on the same button, unless `finger` is resting there. Elsewhere, true for a touch of
 * the same hand.
 */
function isSamePress(finger: Finger, start: NativeTouchEvent, view?: View): boolean {
  if (!finger.view) return false;
  if (finger.view === view) return !isResting(finger, start);
  return start.timestamp - finger.start.timestamp < SAME_HAND_MS && isNear(finger, start);
}

function startLongPress(finger: Finger): void {
  const { start, hasOtherHand, button } = finger;
  if (!button?.onLongPress || hasOtherHand || finger.longPressTimer) return;
  finger.longPressTimer = setTimeout(() => {
    finger.hasLongPressed = true;
    button.onLongPress?.(toPressEvent(start));
  }, button.delayLongPress ?? LONG_PRESS_MS);
}

function releaseFinger(finger: Finger, touch = finger.start): void {
  fingers.delete(finger.start.identifier);
  clearTimeout(finger.longPressTimer);
  if (isMultiTouch) finger.button?.onPressOut?.(toPressEvent(touch));
}

/** Ends all current touches without a press, as when a finger scrolls or has opened a dialog. */
export function releaseFingers(): void {
  for (const finger of fingers.values()) releaseFinger(finger);
}

/**
 * Lets several fingers press buttons at the same time. React Native handles only one finger: while
 * a hand rests on the screen, or when two hands type, the wrong button or none would be pressed.
 * Returns an unsubscribe function.
 */
export function handleMultiTouch(root: View): () => void {
  rootView = root;
  return listenToTouches({
    topTouchStart({ changedTouches, touches }) {
      const isDown = ({ start }: Finger) =>
        touches.some(({ identifier }) => identifier === start.identifier);
      for (const finger of fingers.values()) if (!isDown(finger)) releaseFinger(finger);

      isMultiTouch = touches.length > 1 && !openDialogs && (isMultiTouch || canFindViews());
      for (const start of changedTouches) {
        const trackedFinger = fingers.get(start.identifier);
        // iOS sends all new touches to each touched view, so the same touch can arrive twice
        if (trackedFinger?.start.timestamp === start.timestamp) continue;
        if (trackedFinger) releaseFinger(trackedFinger);
        const otherFingers = [...fingers.values()];
        const finger: Finger = { start, hasOtherHand: false };
        fingers.set(start.identifier, finger);
        if (!isMultiTouch) continue;
        const touchedButton = buttonAt(start);
        const pressingFinger = otherFingers.find((other) =>
          isSamePress(other, start, touchedButton?.view),
        );
        // From now on, React Native's long press is ignored, so start our own timer
        if (pressingFinger) startLongPress(pressingFinger);
        // A palm causes several touches, which start and end at any time
        const isPalm = otherFingers.filter((other) => isNear(other, start)).length > 1;
        if (pressingFinger || isPalm) continue;

        finger.hasOtherHand = otherFingers.some((other) => !isResting(other, start));
        for (const other of otherFingers) {
          other.hasOtherHand = true;
          clearTimeout(other.longPressTimer);
        }
        Object.assign(finger, touchedButton);
        touchedButton?.button?.onPressIn?.(toPressEvent(start));
        startLongPress(finger);
      }
    },
    topTouchMove({ changedTouches }) {
      for (const touch of changedTouches) {
        const finger = fingers.get(touch.identifier);
        if (finger && distance(finger.start, touch) > MAX_LONG_PRESS_MOVE)
          clearTimeout(finger.longPressTimer);
      }
    },
    topTouchEnd({ changedTouches }) {
      for (const touch of changedTouches) {
        const finger = fingers.get(touch.identifier);
        if (!finger) continue;
        releaseFinger(finger, touch);
        const { start, view, button, hasOtherHand, hasLongPressed } = finger;
        if (!isMultiTouch || !view || hasLongPressed || (hasOtherHand && isResting(finger, touch)))
          continue;
        const isNearStart = distance(start, touch) < MAX_PRESS_MOVE;
        if (isNearStart ? buttons.has(view) : buttonAt(touch)?.view === view)
          button?.onPress?.(toPressEvent(touch));
      }
    },
    topTouchCancel({ changedTouches }) {
      for (const { identifier } of changedTouches) {
        const finger = fingers.get(identifier);
        if (finger) releaseFinger(finger);
      }
    },
    topScrollBeginDrag: releaseFingers,
  });
}

/** Stores the button that React Native has found under a single finger, in case a second follows. */
export function handlePressIn(view: View | null, { nativeEvent }: GestureResponderEvent): void {
  const finger = isMultiTouch ? undefined : fingers.get(nativeEvent.identifier);
  if (finger && view) Object.assign(finger, { view, button: buttons.get(view) });
}

/**
 * Whether to ignore React Native's press event because this module handles the touch. Never true
 * for screen readers, whose presses have no touches.
 */
export const isHandled = ({ nativeEvent }: GestureResponderEvent): boolean =>
  isMultiTouch && nativeEvent.changedTouches !== undefined;

/** Lets every finger press the button. Returns a function that removes it. */
export function addButton(view: View, button: ButtonProps): () => void {
  buttons.set(view, button);
  return () => buttons.delete(view);
}

/** Leaves presses to React Native while a dialog is open. Returns a function to call afterwards. */
export function dialogOpened(): () => void {
  releaseFingers();
  openDialogs += 1;
  return () => {
    openDialogs -= 1;
  };
}
