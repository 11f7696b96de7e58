import { useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { LPLevel } from '#games/path/slice.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { FindMe } from './FindMe.tsx';
import { HEIGHT, LEVELS_PER_STRETCH, pointAt, STRETCH_LENGTH } from './geometry.ts';
import { LevelStop, type StopState } from './LevelStop.tsx';
import { Mist } from './Mist.tsx';
import { Scenery } from './Scenery.tsx';
import { Sky } from './Sky.tsx';
import { Walker } from './Walker.tsx';

const LENGTH_AFTER_LAST_LEVEL = 300;

export interface RoadProps {
  /** In ascending order, without the start (level 0). */
  levels: readonly LPLevel[];
  /** Returns a game's image URLs. A new array each time would render all levels again. */
  picturesOf(gameId: string): readonly string[];
  currentLevel: number;
  /** The level from which the child's avatar walks to `currentLevel`. */
  from: number;
  color?: string;
  onChoose(level: LPLevel): void;
  onArrive(): void;
  onLocked(): void;
}

const stateOf = (level: number, current: number): StopState =>
  level < current ? 'done' : level === current ? 'next' : 'later';

/** Renders only the part of the learning path near the window. */
export function Road(props: RoadProps) {
  const [window, setWindow] = useState({ width: 0, height: 0 });
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setWindow({ width: layout.width, height: layout.height });
  return (
    <View style={StyleSheet.absoluteFill} onLayout={measure}>
      {window.height > 0 && <Landscape {...props} {...window} />}
    </View>
  );
}

function Landscape({
  levels,
  currentLevel,
  from,
  picturesOf,
  color,
  onChoose,
  onArrive,
  onLocked,
  width,
  height,
}: RoadProps & { width: number; height: number }) {
  const scale = height / HEIGHT;
  const lastLevel = levels.at(-1)?.level ?? 0;
  const childLevel = Math.min(currentLevel, lastLevel + 1);
  const roadLength = Math.max(width, (pointAt(lastLevel).x + LENGTH_AFTER_LAST_LEVEL) * scale);
  const scrollOffsetOf = (level: number) =>
    Math.max(0, Math.min(pointAt(level).x * scale - width / 2, roadLength - width));

  const scrollView = useRef<{ scrollTo(to: { x: number; animated: boolean }): void }>(null);
  const initialOffset = useRef(scrollOffsetOf(from)).current;
  const scroll = useRef(new Animated.Value(initialOffset)).current;
  const stretchAt = (x: number) => Math.max(0, Math.floor(x / scale / STRETCH_LENGTH));
  const [stretch, setStretch] = useState(stretchAt(initialOffset));
  const onScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { x: scroll } } }], {
        useNativeDriver: true,
        listener: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) =>
          setStretch(Math.max(0, Math.floor(nativeEvent.contentOffset.x / scale / STRETCH_LENGTH))),
      }),
    [scroll, scale],
  );

  const childOffset = scrollOffsetOf(childLevel);
  const isFirstScroll = useRef(true);
  useEffect(() => {
    scrollView.current?.scrollTo({ x: childOffset, animated: !isFirstScroll.current });
    isFirstScroll.current = false;
  }, [childOffset]);

  const latest = useLatest({ levels, childLevel, onChoose, onLocked });
  const pressLevel = useRef((number: number) => {
    const { levels, childLevel, onChoose, onLocked } = latest.current;
    const level = levels.find(({ level }) => level === number);
    if (level && number <= childLevel) onChoose(level);
    else onLocked();
  }).current;

  const childStretch = stretchAt(pointAt(childLevel).x * scale);
  const lastVisibleStretch = stretchAt(stretch * STRETCH_LENGTH * scale + width);
  const childSide =
    childStretch < stretch ? 'left' : childStretch > lastVisibleStretch + 1 ? 'right' : undefined;
  // Old phones render slowly, so show the window's part of the road first, then its surroundings
  const rendersSurroundings = useDeferredValue(true, false);
  const lastNeededStretch = stretchAt(Math.max(initialOffset, childOffset) + width);
  const firstStretch = Math.max(0, stretch - Number(rendersSurroundings));
  const lastStretch = Math.min(
    stretchAt(roadLength),
    rendersSurroundings ? lastVisibleStretch + 2 : Math.max(lastVisibleStretch, lastNeededStretch),
  );
  const stretches = Array.from(
    { length: lastStretch - firstStretch + 1 },
    (_, i) => firstStretch + i,
  );
  const renderedLevels = levels.filter(
    ({ level }) =>
      level > (firstStretch - 0.5) * LEVELS_PER_STRETCH &&
      level <= (lastStretch + 1) * LEVELS_PER_STRETCH,
  );
  return (
    <>
      <Sky scroll={scroll} stretch={stretch} scale={scale} />
      <Animated.ScrollView
        ref={scrollView as never}
        testID="learningPath"
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={{ x: initialOffset, y: 0 }}
        onScroll={onScroll}
      >
        <View style={{ width: roadLength, height, overflow: 'hidden' }}>
          {stretches.map((stretch) => (
            <Scenery key={stretch} stretch={stretch} scale={scale} />
          ))}
          <Mist length={roadLength} scale={scale} />
          {renderedLevels.map(({ level, gameId = '', starsEarned = 0 }) => (
            <LevelStop
              key={level}
              level={level}
              state={stateOf(level, childLevel)}
              stars={starsEarned}
              pictures={picturesOf(gameId)}
              scale={scale}
              onPress={pressLevel}
            />
          ))}
          <Walker level={childLevel} from={from} color={color} scale={scale} onArrive={onArrive} />
        </View>
      </Animated.ScrollView>
      {childSide && (
        <FindMe
          side={childSide}
          level={childLevel}
          color={color}
          scale={scale}
          onPress={() => scrollView.current?.scrollTo({ x: childOffset, animated: true })}
        />
      )}
    </>
  );
}
