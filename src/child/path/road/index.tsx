import { useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { LPLevel } from '#games/path/slice.ts';
import { FindMe } from './FindMe.tsx';
import { HEIGHT, LEVELS_PER_STRETCH, pointAt, STRETCH } from './geometry.ts';
import { LevelStop, type StopState } from './LevelStop.tsx';
import { Mist } from './Mist.tsx';
import { Scenery } from './Scenery.tsx';
import { Sky } from './Sky.tsx';
import { Walker } from './Walker.tsx';

/** Of the road beyond its last level. */
const OUTLOOK = 300;

export interface RoadProps {
  /** In rising order; the start is no level. */
  levels: readonly LPLevel[];
  /** Of a game. */
  /** Addresses, always the same ones for a game. */
  picturesOf(gameId: string): readonly string[];
  currentLevel: number;
  /** The level from which the child comes. */
  from: number;
  color?: string;
  onChoose(level: LPLevel): void;
  onArrive(): void;
  onLocked(): void;
}

const stateOf = (level: number, current: number): StopState =>
  level < current ? 'done' : level === current ? 'next' : 'later';

/** The road of levels. Only what is near the window is drawn, however long the road. */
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
  const last = levels.at(-1)?.level ?? 0;
  const here = Math.min(currentLevel, last + 1);
  const length = Math.max(width, (pointAt(last).x + OUTLOOK) * scale);
  const placeOf = (level: number) =>
    Math.max(0, Math.min(pointAt(level).x * scale - width / 2, length - width));

  const list = useRef<{ scrollTo(to: { x: number; animated: boolean }): void }>(null);
  const start = useRef(placeOf(from)).current;
  const scroll = useRef(new Animated.Value(start)).current;
  const stretchAt = (x: number) => Math.max(0, Math.floor(x / scale / STRETCH));
  const [stretch, setStretch] = useState(stretchAt(start));
  const onScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { x: scroll } } }], {
        useNativeDriver: true,
        listener: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) =>
          setStretch(Math.max(0, Math.floor(nativeEvent.contentOffset.x / scale / STRETCH))),
      }),
    [scroll, scale],
  );

  const place = placeOf(here);
  const isFirst = useRef(true);
  useEffect(() => {
    list.current?.scrollTo({ x: place, animated: !isFirst.current });
    isFirst.current = false;
  }, [place]);

  const choose = useRef({ levels, here, onChoose, onLocked });
  choose.current = { levels, here, onChoose, onLocked };
  const press = useRef((number: number) => {
    const { levels, here, onChoose, onLocked } = choose.current;
    const level = levels.find(({ level }) => level === number);
    if (level && number <= here) onChoose(level);
    else onLocked();
  }).current;

  const home = stretchAt(pointAt(here).x * scale);
  const end = stretchAt(stretch * STRETCH * scale + width);
  const side = home < stretch ? 'left' : home > end + 1 ? 'right' : undefined;
  // An old phone takes long to draw: the child sees the road before what lies beyond the window is there
  const isWhole = useDeferredValue(true, false);
  const edge = stretchAt(Math.max(start, place) + width);
  const first = Math.max(0, stretch - Number(isWhole));
  const until = Math.min(stretchAt(length), isWhole ? end + 2 : Math.max(end, edge));
  const shown = Array.from({ length: until - first + 1 }, (_, i) => first + i);
  const near = levels.filter(
    ({ level }) =>
      level > (first - 0.5) * LEVELS_PER_STRETCH && level <= (until + 1) * LEVELS_PER_STRETCH,
  );
  return (
    <>
      <Sky scroll={scroll} stretch={stretch} scale={scale} />
      <Animated.ScrollView
        ref={list as never}
        testID="learningPath"
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={{ x: start, y: 0 }}
        onScroll={onScroll}
      >
        <View style={{ width: length, height, overflow: 'hidden' }}>
          {shown.map((stretch) => (
            <Scenery key={stretch} stretch={stretch} scale={scale} />
          ))}
          <Mist length={length} scale={scale} />
          {near.map(({ level, gameId = '', starsEarned = 0 }) => (
            <LevelStop
              key={level}
              level={level}
              state={stateOf(level, here)}
              stars={starsEarned}
              pictures={picturesOf(gameId)}
              scale={scale}
              onPress={press}
            />
          ))}
          <Walker level={here} from={from} color={color} scale={scale} onArrive={onArrive} />
        </View>
      </Animated.ScrollView>
      {side && (
        <FindMe
          side={side}
          level={here}
          color={color}
          scale={scale}
          onPress={() => list.current?.scrollTo({ x: place, animated: true })}
        />
      )}
    </>
  );
}
