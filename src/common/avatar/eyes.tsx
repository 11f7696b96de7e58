import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';

const BLINK_CYCLE_MS = 3000;
/** Progress of the cycle at which the eye begins to close (0.8), is closed (0.9) and open again. */
const BLINK_STEPS = [0, 0.8, 0.9, 1];
/** Progress of the cycle at which the eye moves aside (0.03 to 0.05) and back (0.4 to 0.45). */
const GLANCE_STEPS = [0, 0.03, 0.05, 0.4, 0.45, 1];

/** A random pause keeps the avatars of a page from all blinking at the same time. */
export function useBlink(): Animated.Value {
  const blink = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const blinkOnce = Animated.timing(blink, {
      toValue: 1,
      duration: BLINK_CYCLE_MS,
      easing: Easing.in(Easing.cubic),
      useNativeDriver: true,
    });
    const loop = Animated.loop(
      Animated.sequence([Animated.delay(Math.random() * BLINK_CYCLE_MS), blinkOnce]),
    );
    loop.start();
    return () => loop.stop();
  }, [blink]);
  return blink;
}

interface EyeProps {
  blink: Animated.Value;
  size: number;
  left: number;
  top: number;
  /** Height of the eye in the middle of a blink, as a fraction of `size`. */
  closedHeight: number;
  /** How far the eye moves to the right between blinks, in points; negative for the left. */
  glance?: number;
}

export const Eye = ({ blink, size, left, top, closedHeight, glance = 0 }: EyeProps) => (
  <Animated.View
    style={{
      position: 'absolute',
      left,
      top,
      width: size,
      height: size,
      borderRadius: size / 2,
      backgroundColor: 'black',
      transform: [
        {
          translateX: blink.interpolate({
            inputRange: GLANCE_STEPS,
            outputRange: [0, 0, glance, glance, 0, 0],
          }),
        },
        { scaleX: blink.interpolate({ inputRange: BLINK_STEPS, outputRange: [1, 1, 2, 1] }) },
        {
          scaleY: blink.interpolate({
            inputRange: BLINK_STEPS,
            outputRange: [1, 1, closedHeight, 1],
          }),
        },
      ],
    }}
  />
);
