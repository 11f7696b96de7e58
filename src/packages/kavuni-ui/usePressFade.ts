import { useRef } from 'react';
import { Animated } from 'react-native';

/** Opacity of the veil over a pressed button. */
export function usePressFade(pressed: number) {
  const opacity = useRef(new Animated.Value(0)).current;
  const fadeTo = (toValue: number, duration: number) => () =>
    Animated.timing(opacity, { toValue, duration, useNativeDriver: true }).start();
  return { opacity, fadeIn: fadeTo(pressed, 150), fadeOut: fadeTo(0, 300) };
}
