import { memo, useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, G, LinearGradient, Rect, Stop } from 'react-native-svg';
import { HEIGHT, STRETCH_LENGTH } from './geometry.ts';
import { landOf, STRETCHES_PER_LAND } from './lands.ts';

const LAND_LENGTH = STRETCH_LENGTH * STRETCHES_PER_LAND;
const CLOUD_LAP_MS = 120_000;

/** These clouds repeat every `CLOUD_LAP_LENGTH` units. */
const CLOUDS = [
  { x: 90, y: 54, size: 1 },
  { x: 420, y: 96, size: 0.7 },
  { x: 700, y: 40, size: 0.85 },
  { x: 980, y: 88, size: 1.1 },
  { x: 1290, y: 58, size: 0.75 },
];
const CLOUD_LAP_LENGTH = 1500;

const Clouds = memo(({ scale, from }: { scale: number; from: number }) => (
  <Svg
    width={CLOUD_LAP_LENGTH * scale}
    height={150 * scale}
    viewBox={`0 0 ${CLOUD_LAP_LENGTH} 150`}
    style={{ position: 'absolute', left: from * scale }}
  >
    {CLOUDS.map(({ x, y, size }) => (
      <G key={x} transform={`translate(${x} ${y - 30}) scale(${size})`} fill="white" opacity={0.8}>
        <Ellipse cx={65} cy={36} rx={60} ry={13} />
        <Ellipse cx={48} cy={26} rx={25} ry={18} />
        <Ellipse cx={80} cy={24} rx={30} ry={22} />
      </G>
    ))}
  </Svg>
));

const SunAndHaze = memo(({ scale }: { scale: number }) => (
  <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
    <Defs>
      <LinearGradient id="light" x1={0} x2={0} y1={0} y2={1}>
        <Stop offset={0} stopColor="white" stopOpacity={0} />
        <Stop offset={0.5} stopColor="white" stopOpacity={0.65} />
      </LinearGradient>
    </Defs>
    <Circle cx="62%" cy="22%" r={58 * scale} fill="#fffbe0" opacity={0.35} />
    <Circle cx="62%" cy="22%" r={40 * scale} fill="#fff8d0" opacity={0.9} />
    <Rect width="100%" height="100%" fill="url(#light)" />
  </Svg>
));

interface SkyProps {
  scroll: Animated.Value;
  /** The first stretch in the window. */
  stretch: number;
  scale: number;
}

/** The colour depends on the land, and the clouds move slowly. */
export function Sky({ scroll, stretch, scale }: SkyProps) {
  const drift = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(drift, {
        toValue: 1,
        duration: CLOUD_LAP_MS,
        easing: Easing.linear,
        useNativeDriver: true,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [drift]);

  const landIndex = Math.floor(stretch / STRETCHES_PER_LAND);
  const landEnd = (landIndex + 1) * LAND_LENGTH * scale;
  const lapLength = CLOUD_LAP_LENGTH * scale;
  const cloudOffset = Animated.add(
    Animated.multiply(scroll, 0.12),
    Animated.multiply(drift, lapLength),
  );
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}>
      <View style={[StyleSheet.absoluteFill, { backgroundColor: landOf(stretch).sky }]} />
      <Animated.View
        key={landIndex}
        style={[
          StyleSheet.absoluteFill,
          {
            backgroundColor: landOf(stretch + STRETCHES_PER_LAND).sky,
            opacity: scroll.interpolate({
              inputRange: [landEnd - STRETCH_LENGTH * scale, landEnd],
              outputRange: [0, 1],
              extrapolate: 'clamp',
            }),
          },
        ]}
      />
      <SunAndHaze scale={scale} />
      <Animated.View
        style={{
          height: HEIGHT * scale,
          transform: [
            { translateX: Animated.multiply(Animated.modulo(cloudOffset, lapLength), -1) },
          ],
        }}
      >
        <Clouds scale={scale} from={0} />
        <Clouds scale={scale} from={CLOUD_LAP_LENGTH} />
      </Animated.View>
    </View>
  );
}
