import { useEffect, useMemo, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { pointAt } from './geometry.ts';

const SIZE = 58;
const STEP_TIME = 1400;
/** A longer way is not walked in full. */
const LONGEST = 3;
const POINTS_PER_LEVEL = 8;

interface WalkerProps {
  level: number;
  /** Where the walk to the level starts. */
  from: number;
  color?: string;
  scale: number;
  onArrive(): void;
}

/** The road between two levels, as places for the levels on it. */
function way(from: number, to: number, scale: number) {
  const count = POINTS_PER_LEVEL * Math.max(1, to - from);
  const inputRange = Array.from({ length: count + 1 }, (_, i) => from + i / POINTS_PER_LEVEL);
  const points = inputRange.map(pointAt);
  return {
    x: { inputRange, outputRange: points.map(({ x }) => x * scale) },
    y: { inputRange, outputRange: points.map(({ y }) => y * scale) },
  };
}

/** The child, hopping along the road to its level. */
export function Walker({ level, from, color, scale, onArrive }: WalkerProps) {
  const start = from > level ? level : Math.max(from, level - LONGEST);
  const place = useRef(new Animated.Value(start)).current;
  const hop = useRef(new Animated.Value(0)).current;
  const arrive = useRef(onArrive);
  arrive.current = onArrive;
  const { x, y } = useMemo(() => way(start, level, scale), [start, level, scale]);

  useEffect(() => {
    place.setValue(start);
    if (start === level) {
      if (from !== level) arrive.current();
      return;
    }
    const walk = Animated.timing(place, {
      toValue: level,
      delay: 500,
      duration: STEP_TIME * (level - start),
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: true,
    });
    walk.start(({ finished }) => finished && arrive.current());
    return () => walk.stop();
  }, [from, start, level, place]);

  useEffect(() => {
    const swing = (toValue: number) =>
      Animated.timing(hop, {
        toValue,
        duration: 900,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: true,
      });
    const loop = Animated.loop(Animated.sequence([swing(1), swing(0)]));
    loop.start();
    return () => loop.stop();
  }, [hop]);

  const size = SIZE * scale;
  return (
    <Animated.View
      pointerEvents="none"
      style={{
        position: 'absolute',
        left: -size / 2,
        top: -size - 34 * scale,
        transform: [{ translateX: place.interpolate(x) }, { translateY: place.interpolate(y) }],
      }}
    >
      <Animated.View
        style={{
          alignItems: 'center',
          transform: [
            { translateY: hop.interpolate({ inputRange: [0, 1], outputRange: [0, -7 * scale] }) },
          ],
        }}
      >
        <ChildAvatar
          size={size}
          color={color}
          style={{ borderWidth: 3 * scale, borderColor: color ?? 'white' }}
        />
        <View
          style={{
            width: 0,
            height: 0,
            marginTop: -2 * scale,
            borderLeftWidth: 8 * scale,
            borderRightWidth: 8 * scale,
            borderTopWidth: 10 * scale,
            borderLeftColor: 'transparent',
            borderRightColor: 'transparent',
            borderTopColor: color ?? 'white',
          }}
        />
      </Animated.View>
    </Animated.View>
  );
}
