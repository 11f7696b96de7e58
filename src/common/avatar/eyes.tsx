import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';

const RUN = 3000;
const POINTS = [0, 0.8, 0.9, 1];
const GLANCE = [0, 0.03, 0.05, 0.4, 0.45, 1];

/** Drives a pair of eyes for as long as they are shown; no two pairs blink together for long. */
export function useBlink(): Animated.Value {
  const blink = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const run = Animated.timing(blink, {
      toValue: 1,
      duration: RUN,
      easing: Easing.in(Easing.cubic),
      useNativeDriver: true,
    });
    const loop = Animated.loop(Animated.sequence([Animated.delay(Math.random() * RUN), run]));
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
  /** How much of the eye stays open in the middle of a blink. */
  open: number;
  /** How far it looks aside between two blinks; to the left when negative. */
  glance?: number;
}

export const Eye = ({ blink, size, left, top, open, glance = 0 }: EyeProps) => (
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
            inputRange: GLANCE,
            outputRange: [0, 0, glance, glance, 0, 0],
          }),
        },
        { scaleX: blink.interpolate({ inputRange: POINTS, outputRange: [1, 1, 2, 1] }) },
        { scaleY: blink.interpolate({ inputRange: POINTS, outputRange: [1, 1, open, 1] }) },
      ],
    }}
  />
);
