/*
 * Draws the child's avatar on the road and moves it from one level to another, bobbing as it goes.
 * The road between the two levels is sampled into points, and one animated value running from 0 to
 * 1 is mapped onto them for both x and y. A second, independent value drives the endless bobbing.
 * When `level`, `from` or `scale` changes the walk, the running animation is stopped and a new one
 * starts from the beginning; `onArrive` is called only after a walk that ran to its end.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import { ChildAvatar } from '#shared/avatar/ChildAvatar.tsx';
import { pointAt } from './geometry.ts';

const SIZE = 58;
/**
 * Milliseconds for each level of distance, so the average pace is the same for short and long
 * walks.
 */
const STEP_TIME = 1400;
/** A longer way is not walked in full. */
const LONGEST = 3;
/**
 * Interpolation is linear between samples, so this decides how closely the walk follows the curves
 * of the road.
 */
const POINTS_PER_LEVEL = 8;

interface WalkerProps {
  level: number;
  /** Where the walk to the level starts. */
  from: number;
  /**
   * Without it the border and the pointer are white.
   */
  color?: string;
  scale: number;
  /**
   * Not called if there is no way to go, nor for a walk that is cut short.
   */
  onArrive(): void;
}

/**
 * Samples the road evenly by level: from 4 to 7 there are 24 steps and therefore 25 points, with
 * `inputRange` running from 0 to 1 in steps of 1/24. The three arrays must keep the same length,
 * as `interpolate` pairs them by index. At least one step is made even if both ends are equal,
 * which avoids dividing by zero and gives `interpolate` the two points it needs.
 */
function way(from: number, to: number, scale: number) {
  const count = Math.max(1, Math.ceil(Math.abs(to - from) * POINTS_PER_LEVEL));
  const levels = Array.from({ length: count + 1 }, (_, i) => from + ((to - from) * i) / count);
  const points = levels.map(pointAt);
  return {
    inputRange: levels.map((_, i) => i / count),
    x: points.map(({ x }) => x * scale),
    y: points.map(({ y }) => y * scale),
  };
}

/** The child, hopping along the road to its level. */
export function Walker({ level, from, color, scale, onArrive }: WalkerProps) {
  // Going from 2 to 10, the walk starts at level 7 and covers only the last three levels.
  const start = Math.max(from, level - LONGEST);
  const progress = useRef(new Animated.Value(0)).current;
  const hop = useRef(new Animated.Value(0)).current;
  // Keeps the latest callback within reach of the effect without being one of its dependencies.
  // Otherwise a parent that passes a new function on each render would restart the walk each time.
  const arrive = useRef(onArrive);
  arrive.current = onArrive;
  // Held in state and replaced by the effect that also resets `progress`. Computed during render,
  // a new path would first be drawn with the old progress of 1, showing the avatar at its goal
  // before it sets off.
  const [path, setPath] = useState(() => way(start, level, scale));

  useEffect(() => {
    setPath(way(start, level, scale));
    // Nothing to walk: the avatar is put at the end of the path at once, and `onArrive` is not
    // called.
    if (start === level) {
      progress.setValue(1);
      return;
    }
    progress.setValue(0);
    // Three levels take 3 × 1400 = 4200 ms, after a pause of half a second. The native driver can
    // animate transforms but not layout properties, which is why the position is animated by
    // `translateX` and `translateY`, while `left` and `top` stay fixed.
    const walk = Animated.timing(progress, {
      toValue: 1,
      delay: 500,
      duration: STEP_TIME * Math.abs(level - start),
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: true,
    });
    // `finished` is false when the cleanup stops the walk, so an interrupted walk doesn't report
    // an arrival.
    walk.start(({ finished }) => finished && arrive.current());
    return () => walk.stop();
  }, [start, level, scale, progress]);

  // One round lasts 1.8 seconds and ends at 0, where the next begins, so the loop shows no jump.
  // It depends on nothing but `hop` and therefore goes on undisturbed when the level changes.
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

  // At scale 1 this gives a `left` of -29 and a `top` of -92: centred on the road point and lifted
  // above it. The outer view follows the road and the inner one bobs, so each has its own
  // transform. The last view has no size; its transparent side borders and coloured top border
  // form the triangle that points down at the road.
  const size = SIZE * scale;
  const { inputRange } = path;
  return (
    <Animated.View
      pointerEvents="none"
      style={{
        position: 'absolute',
        left: -size / 2,
        top: -size - 34 * scale,
        transform: [
          { translateX: progress.interpolate({ inputRange, outputRange: path.x }) },
          { translateY: progress.interpolate({ inputRange, outputRange: path.y }) },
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
