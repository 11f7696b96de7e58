import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import type { AppSelectTheme } from '../themes.ts';

const LAP_MS = 45_000;

const styles = StyleSheet.create({ layer: { position: 'absolute', inset: 0, overflow: 'hidden' } });

interface DriftProps {
  parallax: AppSelectTheme['parallax'];
  scale: number;
  /** How much lower the second picture of clouds is than the first, in points. */
  drop: number;
}

/**
 * Moves clouds or snowflakes across the screen in a loop. The picture is shown twice, half a lap
 * apart. Each copy fades in and out at the ends of its lap.
 */
export function Drift({ parallax, scale, drop }: DriftProps) {
  const { src, width, height, orientation, outputRange } = parallax;
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: LAP_MS,
        easing: Easing.linear,
        useNativeDriver: true,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [progress]);

  const [from, to] = outputRange.map((end) => end * scale) as [number, number];
  const middle = (from + to) / 2;
  const isHorizontal = orientation === 'horizontal';
  const renderImage = (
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
      {renderImage(
        80 * scale,
        progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] }),
        progress.interpolate({ inputRange: [0, 0.08, 0.9, 1], outputRange: [0, 1, 1, 0] }),
      )}
      {renderImage(
        80 * scale + drop,
        progress.interpolate({
          inputRange: [0, 0.4999, 0.5, 1],
          outputRange: [middle, to, from, middle],
        }),
        progress.interpolate({
          inputRange: [0, 0.4, 0.5, 0.58, 1],
          outputRange: [1, 1, 0, 1, 1],
        }),
      )}
    </View>
  );
}
