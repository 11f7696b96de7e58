import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

/** A finger that has lain there for so long when another one comes is a hand that rests, in ms. */
const REST = 500;
/** So far a finger may tremble. */
const REACH = 48;

interface Finger<Item> {
  item?: Item;
  x: number;
  y: number;
  at: number;
}

/**
 * React Native hears one finger: beside a hand that rests on the board it would say nothing, or what
 * lies under the hand. So as soon as there are two, the board itself looks what each one touches.
 */
export function useHands<Item>(
  itemAt: (x: number, y: number) => Item | undefined,
  press: (item: Item) => void,
) {
  const fingers = useRef(new Map<string, Finger<Item>>()).current;
  const areMany = useRef(false);
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) =>
      nativeEvent.touches.length > 1,
    onTouchStart({ nativeEvent: { touches, changedTouches } }: GestureResponderEvent) {
      const now = performance.now();
      areMany.current = touches.length > 1;
      if (!areMany.current) fingers.clear();
      for (const finger of fingers.values()) if (now - finger.at > REST) finger.item = undefined;
      for (const { identifier, pageX: x, pageY: y } of changedTouches)
        fingers.set(identifier, { item: itemAt(x, y), x, y, at: now });
    },
    onTouchEnd({ nativeEvent: { changedTouches } }: GestureResponderEvent) {
      for (const { identifier, pageX, pageY } of changedTouches) {
        const finger = fingers.get(identifier);
        fingers.delete(identifier);
        if (!areMany.current || !finger?.item) continue;
        if (Math.hypot(pageX - finger.x, pageY - finger.y) < REACH) press(finger.item);
      }
    },
    onTouchCancel: () => fingers.clear(),
  };
}
