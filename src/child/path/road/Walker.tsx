import { useEffect, useMemo, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { pointAt } from './geometry.ts';

const SIZE = 58;
const MS_PER_LEVEL = 1400;
/** A longer walk skips its first levels. */
const MAX_LEVELS_WALKED = 3;
const POINTS_PER_LEVEL = 8;

interface WalkerProps {
  level: number;
  from: number;
  color?: string;
  scale: number;
  onArrive(): void;
}

/** Returns the arguments for `interpolate` that turn a level's number into its position. */
function roadBetween(from: number, to: number, scale: number) {
  const count = POINTS_PER_LEVEL * Math.max(1, to - from);
  const inputRange = Array.from({ length: count + 1 }, (_, i) => from + i / POINTS_PER_LEVEL);
  const points = inputRange.map(pointAt);
  return {
    x: { inputRange, outputRange: points.map(({ x }) => x * scale) },
    y: { inputRange, outputRange: points.map(({ y }) => y * scale) },
  };
}

/** The child's avatar, which hops along the road to `level`. */
export function Walker({ level, from, color, scale, onArrive }: WalkerProps) {
  const start = from > level ? level : Math.max(from, level - MAX_LEVELS_WALKED);
  const position = useRef(new Animated.Value(start)).current;
  const hop = useRef(new Animated.Value(0)).current;
  const latestOnArrive = useLatest(onArrive);
  const { x, y } = useMemo(() => roadBetween(start, level, scale), [start, level, scale]);

  useEffect(() => {
    position.setValue(start);
    if (start === level) {
      if (from !== level) latestOnArrive.current();
      return;
    }
    const walk = Animated.timing(position, {
      toValue: level,
      delay: 500,
      duration: MS_PER_LEVEL * (level - start),
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: true,
    });
    walk.start(({ finished }) => finished && latestOnArrive.current());
    return () => walk.stop();
  }, [from, start, level, position]);

  useEffect(() => {
    const hopTo = (toValue: number) =>
      Animated.timing(hop, {
        toValue,
        duration: 900,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: true,
      });
    const loop = Animated.loop(Animated.sequence([hopTo(1), hopTo(0)]));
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
        transform: [
          { translateX: position.interpolate(x) },
          { translateY: position.interpolate(y) },
        ],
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
