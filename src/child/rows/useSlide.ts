import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { SCREEN_LONG } from '#app/constants/layout.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { SWING } from '../springs.ts';

const SIDES = {
  above: { hidden: 1, invisible: 0.3, way: -SCREEN_LONG },
  below: { hidden: 0.8, invisible: 0.7, way: SCREEN_LONG },
};

/** Moves a row in from beyond the screen's edge, and out again. */
export function useSlide(isOpen: boolean, side: keyof typeof SIDES) {
  const { hidden, invisible, way } = SIDES[side];
  const [place] = useState(() => new Animated.Value(hidden));
  useEffect(() => {
    const slide = Animated.spring(place, {
      ...SWING,
      toValue: isOpen ? 0 : hidden,
      velocity: 0.03,
    });
    slide.start();
    secondPressGuard.transitionStarted();
    return () => slide.stop();
  }, [place, isOpen, hidden]);
  const style = {
    opacity: place.interpolate({
      inputRange: [0, invisible],
      outputRange: [1, 0],
      extrapolate: 'clamp',
    }),
    transform: [{ translateY: place.interpolate({ inputRange: [0, 1], outputRange: [0, way] }) }],
  };
  return { by: place, restsAt: isOpen ? 0 : undefined, style };
}
