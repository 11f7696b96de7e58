import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import type { AppSelectTheme } from '../themes.ts';

const LAP = 45_000;

const styles = StyleSheet.create({ layer: { position: 'absolute', inset: 0, overflow: 'hidden' } });

export interface DriftProps {
  parallax: AppSelectTheme['parallax'];
  scale: number;
  /** How much lower the second of two banks of clouds hangs. */
  drop: number;
}

/**
 * Clouds or flakes that pass by without end: a second picture follows half a lap behind, and both
 * fade where their lap begins and ends.
 */
export function Drift({ parallax, scale, drop }: DriftProps) {
  const { src, width, height, orientation, outputRange } = parallax;
  const lap = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(lap, {
        toValue: 1,
        duration: LAP,
        easing: Easing.linear,
        useNativeDriver: true,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [lap]);

  const [from, to] = outputRange.map((end) => end * scale) as [number, number];
  const middle = (from + to) / 2;
  const isHorizontal = orientation === 'horizontal';
  const picture = (
    top: number,
    position: Animated.AnimatedInterpolation<number>,
    opacity: typeof position,
  ) => (
    <Animated.Image
      source={src}
      style={{
        position: 'absolute',
        top: isHorizontal ? top : 0,
        left: 0,
        width: width * scale,
        height: height * scale,
        opacity,
        transform: [isHorizontal ? { translateX: position } : { translateY: position }],
      }}
    />
  );
  return (
    <View pointerEvents="none" style={styles.layer}>
      {picture(
        80 * scale,
        lap.interpolate({ inputRange: [0, 1], outputRange: [from, to] }),
        lap.interpolate({ inputRange: [0, 0.08, 0.9, 1], outputRange: [0, 1, 1, 0] }),
      )}
      {picture(
        80 * scale + drop,
        lap.interpolate({
          inputRange: [0, 0.4999, 0.5, 1],
          outputRange: [middle, to, from, middle],
        }),
        lap.interpolate({
          inputRange: [0, 0.4, 0.5, 0.58, 1],
          outputRange: [1, 1, 0, 1, 1],
        }),
      )}
    </View>
  );
}
