import type { GestureResponderEvent, NativeTouchEvent, PressableProps, View } from 'react-native';
import { hearFingers, viewsAt } from '#sdk/native/fingers/index.ts';

/** Fingers that lie there together for so long are a hand that rests, in ms. */
const REST = 1000;
/** So far a finger may slide while it presses, in points, also out of its button. */
const REACH = 48;
/** And while it stays to open more, after which time: as with React Native. */
const HOLD_REACH = 10;
const HOLD_TIME = 500;
/** Fingers of one hand lie that near to each other, and come within so many ms. */
const HAND = 100;
const TOGETHER = 80;
/** Beside a small button, where its `hitSlop` is. */
const BESIDE = [
  [-8, 0],
  [8, 0],
  [0, -8],
  [0, 8],
];

/** What a button does when a finger comes, leaves, presses or stays. */
export type ButtonProps = Pick<
  PressableProps,
  'disabled' | 'hitSlop' | 'delayLongPress' | 'onPressIn' | 'onPressOut' | 'onPress' | 'onLongPress'
>;

interface Finger {
  /** How it came down. */
  start: NativeTouchEvent;
  /** Whether another hand's came at about the same time, or later. */
  isJoined: boolean;
  /** What it touches, and what that did then. */
  view?: View;
  button?: ButtonProps;
  hold?: ReturnType<typeof setTimeout>;
  hasHeld?: boolean;
}

const buttons = new Map<View, ButtonProps>();
const fingers = new Map<string, Finger>();
let page: View | undefined;
let dialogs = 0;
/** From the second finger on, until all have left. */
let areMany = false;

const distance = (a: NativeTouchEvent, b: NativeTouchEvent) =>
  Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);
/** Who presses slowly may have set a longer hold. */
const rests = ({ start, button }: Finger, now: NativeTouchEvent) =>
  now.timestamp - start.timestamp > Math.max(REST, button?.delayLongPress ?? 0);
const pressOf = (touch: NativeTouchEvent) =>
  ({ nativeEvent: { ...touch, changedTouches: [touch], touches: [] } }) as never;

/** Another version of React Native may not tell what lies where: then it hears its one finger. */
const canFind = () => page !== undefined && viewsAt(page, 0, 0).includes(page);

function buttonAt({ pageX, pageY }: NativeTouchEvent) {
  const find = ([x, y]: number[]) => {
    const view = page && viewsAt(page, pageX + x, pageY + y).find((view) => buttons.has(view));
    return view && { view, button: buttons.get(view) };
  };
  const found = find([0, 0]) ?? BESIDE.map(find).find((near) => near?.button?.hitSlop);
  return found?.button?.disabled ? undefined : found;
}

const isNear = (finger: Finger, start: NativeTouchEvent) => distance(finger.start, start) < HAND;

/** Whether a finger only comes along with one that presses: from the same hand, or to its button. */
function comesWith(one: Finger, start: NativeTouchEvent, view?: View): boolean {
  if (!one.view) return false;
  if (one.view === view) return !rests(one, start);
  return start.timestamp - one.start.timestamp < TOGETHER && isNear(one, start);
}

function startHold(finger: Finger): void {
  const { start, isJoined, button } = finger;
  if (!button?.onLongPress || isJoined || finger.hold) return;
  finger.hold = setTimeout(() => {
    finger.hasHeld = true;
    button.onLongPress?.(pressOf(start));
  }, button.delayLongPress ?? HOLD_TIME);
}

function letGo(finger: Finger, touch = finger.start): void {
  fingers.delete(finger.start.identifier);
  clearTimeout(finger.hold);
  if (areMany) finger.button?.onPressOut?.(pressOf(touch));
}

/** None that lies there now presses anything: it moves a list, or has opened something else. */
export function letAllGo(): void {
  for (const finger of fingers.values()) letGo(finger);
}

/**
 * React Native hears one finger. Beside a hand that rests, or with two that type, a button does
 * nothing, or another one does it. So as soon as there are two, each is heard here. Gives the way to
 * end it.
 */
export function hearEachFinger(root: View): () => void {
  page = root;
  return hearFingers({
    topTouchStart({ changedTouches, touches }) {
      const isDown = ({ start }: Finger) =>
        touches.some(({ identifier }) => identifier === start.identifier);
      for (const finger of fingers.values()) if (!isDown(finger)) letGo(finger);

      areMany = touches.length > 1 && !dialogs && (areMany || canFind());
      for (const start of changedTouches) {
        const known = fingers.get(start.identifier);
        // An iPhone tells each view of all fingers that have just come
        if (known?.start.timestamp === start.timestamp) continue;
        if (known) letGo(known);
        const others = [...fingers.values()];
        const finger: Finger = { start, isJoined: false };
        fingers.set(start.identifier, finger);
        if (!areMany) continue;
        const found = buttonAt(start);
        const leader = others.find((one) => comesWith(one, start, found?.view));
        // React Native's own hold no longer counts
        if (leader) startHold(leader);
        // The points of a palm come and go
        const isInPalm = others.filter((one) => isNear(one, start)).length > 1;
        if (leader || isInPalm) continue;

        finger.isJoined = others.some((other) => !rests(other, start));
        for (const other of others) {
          other.isJoined = true;
          clearTimeout(other.hold);
        }
        Object.assign(finger, found);
        found?.button?.onPressIn?.(pressOf(start));
        startHold(finger);
      }
    },
    topTouchMove({ changedTouches }) {
      for (const touch of changedTouches) {
        const finger = fingers.get(touch.identifier);
        if (finger && distance(finger.start, touch) > HOLD_REACH) clearTimeout(finger.hold);
      }
    },
    topTouchEnd({ changedTouches }) {
      for (const touch of changedTouches) {
        const finger = fingers.get(touch.identifier);
        if (!finger) continue;
        letGo(finger, touch);
        const { start, view, button, isJoined, hasHeld } = finger;
        if (!areMany || !view || hasHeld || (isJoined && rests(finger, touch))) continue;
        const hasStayed = distance(start, touch) < REACH;
        if (hasStayed ? buttons.has(view) : buttonAt(touch)?.view === view)
          button?.onPress?.(pressOf(touch));
      }
    },
    topTouchCancel({ changedTouches }) {
      for (const { identifier } of changedTouches) {
        const finger = fingers.get(identifier);
        if (finger) letGo(finger);
      }
    },
    topScrollBeginDrag: letAllGo,
  });
}

/** React Native has found the button of the first finger, before a second one joins it. */
export function firstTouched(view: View | null, { nativeEvent }: GestureResponderEvent): void {
  const finger = areMany ? undefined : fingers.get(nativeEvent.identifier);
  if (finger && view) Object.assign(finger, { view, button: buttons.get(view) });
}

/** Whether React Native tells of a finger that is heard here. */
export const isHeard = ({ nativeEvent }: GestureResponderEvent): boolean =>
  areMany && nativeEvent.changedTouches !== undefined;

/** A button is there for each finger. Gives the way to take it back. */
export function addButton(view: View, button: ButtonProps): () => void {
  buttons.set(view, button);
  return () => buttons.delete(view);
}

/** Nothing below it can be touched. Gives the way to end it. */
export function dialogOpened(): () => void {
  letAllGo();
  dialogs += 1;
  return () => {
    dialogs -= 1;
  };
}
