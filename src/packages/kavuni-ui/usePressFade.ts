import { useRef } from 'react';
import { Animated } from 'react-native';

/** Animates the overlay that shows that a button is pressed. */
export function usePressFade(pressedOpacity: number) {
  const opacity = useRef(new Animated.Value(0)).current;
  const fadeTo = (toValue: number, duration: number) => () =>
    Animated.timing(opacity, { toValue, duration, useNativeDriver: true }).start();
  return { opacity, fadeIn: fadeTo(pressedOpacity, 150), fadeOut: fadeTo(0, 300) };
}
