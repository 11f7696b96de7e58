import { useState } from 'react';
import { Animated, Easing } from 'react-native';

export function usePressScale() {
  const [scale] = useState(() => new Animated.Value(1));
  const scaleTo = (toValue: number, duration: number, delay = 0) =>
    Animated.timing(scale, {
      toValue,
      duration,
      delay,
      easing: Easing.out(Easing.quad),
      useNativeDriver: true,
    });
  return {
    scaled: { transform: [{ scale }] },
    /** Calls `onEnd` when the card has shrunk, or was released before that. */
    press: (onEnd?: () => void) => scaleTo(0.96, 150).start(onEnd),
    release: (delay?: number) => scaleTo(1, 300, delay).start(),
  };
}
