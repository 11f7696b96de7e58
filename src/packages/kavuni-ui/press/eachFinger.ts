import type { GestureResponderEvent, NativeTouchEvent, PressableProps, View } from 'react-native';
import { hearFingers, viewsAt } from '#sdk/native/fingers/index.ts';

/** A finger that stays down longer than this beside others belongs to a resting hand. */
const RESTING_MS = 1000;
/** A finger may leave its button during a press if it moves less than this, in points. */
const MAX_PRESS_MOVE = 48;
/** How far a finger may move during a long press, in points, and its duration: React Native's values. */
const MAX_LONG_PRESS_MOVE = 10;
const LONG_PRESS_MS = 500;
/** Fingers belong to one hand if they touch within this distance, in points, and this time. */
const SAME_HAND_DISTANCE = 100;
const SAME_HAND_MS = 80;
/** Where to look for a small button whose `hitSlop` was touched. */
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
  /** The touch event with which it came down. */
  start: NativeTouchEvent;
  /** Whether a finger of another hand came down shortly before it, or at any time after it. */
  isJoined: boolean;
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
/** Whether presses are handled here: from the second finger until the next touch by a single one. */
let isMultiTouch = false;

const distance = (a: NativeTouchEvent, b: NativeTouchEvent) =>
  Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);
/** Users who press slowly may have set a longer `delayLongPress`. */
const isResting = ({ start, button }: Finger, now: NativeTouchEvent) =>
  now.timestamp - start.timestamp > Math.max(RESTING_MS, button?.delayLongPress ?? 0);
const toPressEvent = (touch: NativeTouchEvent) =>
  ({ nativeEvent: { ...touch, changedTouches: [touch], touches: [] } }) as never;

/** If this version of React Native can't find views by position, it goes on handling presses itself. */
const canFindViews = () => rootView !== undefined && viewsAt(rootView, 0, 0).includes(rootView);

function buttonAt({ pageX, pageY }: NativeTouchEvent) {
  const find = ([x, y]: number[]) => {
    const view =
      rootView && viewsAt(rootView, pageX + x, pageY + y).find((view) => buttons.has(view));
    return view && { view, button: buttons.get(view) };
  };
  const found = find([0, 0]) ?? HIT_SLOP_OFFSETS.map(find).find((near) => near?.button?.hitSlop);
  return found?.button?.disabled ? undefined : found;
}

const isNear = (finger: Finger, start: NativeTouchEvent) =>
  distance(finger.start, start) < SAME_HAND_DISTANCE;

/**
 * Whether a new touch belongs to another finger's press: it is of the same hand, or on the same button
 * while that finger isn't resting.
 */
function isSamePress(finger: Finger, start: NativeTouchEvent, view?: View): boolean {
  if (!finger.view) return false;
  if (finger.view === view) return !isResting(finger, start);
  return start.timestamp - finger.start.timestamp < SAME_HAND_MS && isNear(finger, start);
}

function startLongPress(finger: Finger): void {
  const { start, isJoined, button } = finger;
  if (!button?.onLongPress || isJoined || finger.longPressTimer) return;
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

/** Stops handling all fingers that are down: they scroll a list, or have opened something else. */
export function releaseFingers(): void {
  for (const finger of fingers.values()) releaseFinger(finger);
}

/**
 * Lets several fingers press buttons at the same time. React Native handles only one: when a hand rests
 * on the screen or two hands type, it presses no button or the wrong one. So from the second finger on,
 * presses are handled here. Returns an unsubscribe function.
 */
export function handleMultiTouch(root: View): () => void {
  rootView = root;
  return hearFingers({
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
        const others = [...fingers.values()];
        const finger: Finger = { start, isJoined: false };
        fingers.set(start.identifier, finger);
        if (!isMultiTouch) continue;
        const found = buttonAt(start);
        const pressingFinger = others.find((other) => isSamePress(other, start, found?.view));
        // React Native's long press is ignored during multi-touch, so start our own timer.
        if (pressingFinger) startLongPress(pressingFinger);
        // A palm causes several touches, which start and end at any time
        const isPalm = others.filter((other) => isNear(other, start)).length > 1;
        if (pressingFinger || isPalm) continue;

        finger.isJoined = others.some((other) => !isResting(other, start));
        for (const other of others) {
          other.isJoined = true;
          clearTimeout(other.longPressTimer);
        }
        Object.assign(finger, found);
        found?.button?.onPressIn?.(toPressEvent(start));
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
        const { start, view, button, isJoined, hasLongPressed } = finger;
        if (!isMultiTouch || !view || hasLongPressed || (isJoined && isResting(finger, touch)))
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

/** Stores which button React Native has found for the first finger, in case a second one follows. */
export function handlePressIn(view: View | null, { nativeEvent }: GestureResponderEvent): void {
  const finger = isMultiTouch ? undefined : fingers.get(nativeEvent.identifier);
  if (finger && view) Object.assign(finger, { view, button: buttons.get(view) });
}

/**
 * Whether to ignore React Native's press event because this module handles the touch. Never true for
 * screen readers, whose presses have no touches.
 */
export const isHandled = ({ nativeEvent }: GestureResponderEvent): boolean =>
  isMultiTouch && nativeEvent.changedTouches !== undefined;

/** Lets every finger press the button. Returns a function that removes it. */
export function addButton(view: View, button: ButtonProps): () => void {
  buttons.set(view, button);
  return () => buttons.delete(view);
}

/** Leaves presses to React Native while a dialog is open. Returns a function to call when it closes. */
export function dialogOpened(): () => void {
  releaseFingers();
  openDialogs += 1;
  return () => {
    openDialogs -= 1;
  };
}
