import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { OVERSHOOT_SPRING } from '../springs.ts';

/**
 * An open row has the position 0, and position 1 is `distance` points away. A closing row becomes
 * fully transparent at `transparentAt`, and stops at `hiddenAt`.
 */
const SIDES = {
  above: { hiddenAt: 1, transparentAt: 0.3, distance: -SCREEN_LONG_SIDE },
  below: { hiddenAt: 0.8, transparentAt: 0.7, distance: SCREEN_LONG_SIDE },
};

export function useSlide(isOpen: boolean, side: keyof typeof SIDES) {
  const { hiddenAt, transparentAt, distance } = SIDES[side];
  const [position] = useState(() => new Animated.Value(hiddenAt));
  useEffect(() => {
    const slide = Animated.spring(position, {
      ...OVERSHOOT_SPRING,
      toValue: isOpen ? 0 : hiddenAt,
      velocity: 0.03,
    });
    slide.start();
    secondPressGuard.transitionStarted();
    return () => slide.stop();
  }, [position, isOpen, hiddenAt]);
  const style = {
    opacity: position.interpolate({
      inputRange: [0, transparentAt],
      outputRange: [1, 0],
      extrapolate: 'clamp',
    }),
    transform: [
      { translateY: position.interpolate({ inputRange: [0, 1], outputRange: [0, distance] }) },
    ],
  };
  return { animatedValue: position, finalTranslateY: isOpen ? 0 : undefined, style };
}
