import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import graphDot from '#assets/animations/graphDot.json';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { Triangle } from '#packages/kavuni-ui/Triangle.tsx';
import { IS_IOS } from '#sdk/native/platform.ts';
import { FiveStars } from './FiveStars.tsx';

const TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.graph_tsx';
const HEIGHT = 200;
const DOT_SIZE = 16;
const LINE_WIDTH = 6;

/** Positions of the dots, in per cent of the graph's width and height. */
const POINTS = [
  [6, 0],
  [25, 25],
  [50, 50],
  [70, 75],
  [92, 100],
] as const;

const dotPositions = (width: number) =>
  POINTS.map(([x, y]) => ({ x: (x * width) / 100, y: (y * HEIGHT) / 100 }));

type DotPosition = ReturnType<typeof dotPositions>[number];

function segmentBetween(from: DotPosition, to: DotPosition) {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  return {
    length: Math.hypot(dx, dy),
    style: {
      left: from.x + DOT_SIZE / 2,
      bottom: from.y - LINE_WIDTH / 2,
      transform: [{ rotate: `${360 - (Math.atan2(dy, dx) * 180) / Math.PI}deg` }],
    },
  };
}

function useGrowth() {
  const [growth] = useState(() => ({
    points: new Animated.Value(0),
    line: new Animated.Value(0),
    bubble: new Animated.Value(0),
  }));
  useEffect(() => {
    const animate = (
      value: Animated.Value,
      duration: number,
      easing: (progress: number) => number,
    ) =>
      // The native driver can't animate the width of the line.
      Animated.timing(value, { toValue: 1, duration, easing, useNativeDriver: false });
    const animation = Animated.sequence([
      Animated.delay(500),
      animate(growth.points, 600, Easing.inOut(Easing.ease)),
      animate(growth.line, 900, Easing.linear),
      animate(growth.bubble, 600, Easing.linear),
    ]);
    animation.start();
    return () => animation.stop();
  }, [growth]);
  return growth;
}

/** Shows the progress that six months of practice promise. The graph is the same for every child. */
export function GrowthGraph() {
  const windowWidth = useWindowDimensions().width;
  const width = windowWidth > 468 ? 400 : windowWidth - 72;
  const { points, line, bubble } = useGrowth();
  const interpolate = (value: Animated.Value, outputRange: number[] | string[]) =>
    value.interpolate({ inputRange: [0, 1], outputRange: outputRange as number[] });
  const dots = dotPositions(width);

  return (
    <View style={{ width }}>
      <Animated.View
        style={[
          styles.bubble,
          {
            opacity: bubble,
            transform: [
              { perspective: 1000 },
              { scale: bubble },
              { rotateX: interpolate(bubble, ['30deg', '0deg']) },
            ],
          },
        ]}
      >
        <View style={styles.box}>
          <AppText variant="subbody4" allowFontScaling={false}>
            {t(`${TEXT_PREFIX}.after6Months`)}
          </AppText>
          <FiveStars size={18} />
        </View>
        <Triangle
          color="white"
          width={16}
          height={12}
          direction="down"
          style={{ marginRight: 0.08 * width - 16 }}
        />
      </Animated.View>

      <View style={styles.graph}>
        {[0, 50, 100, 150, 200].map((bottom) => (
          <View key={bottom} style={[styles.grid, { bottom, opacity: bottom ? 0.2 : 0.5 }]} />
        ))}
        {dots.slice(1).map((to, index) => {
          const { length, style } = segmentBetween(dots[index], to);
          return (
            <Animated.View
              key={to.x}
              style={[
                styles.segment,
                style,
                {
                  width: line.interpolate({
                    inputRange: [index / 5, (index + 1) / 5],
                    outputRange: [0, length],
                    extrapolate: 'clamp',
                  }),
                },
              ]}
            />
          );
        })}
        {dots.map(({ x, y }, index) => (
          <Animated.View
            key={x}
            style={[
              styles.dotBox,
              { left: x, transform: [{ translateY: interpolate(points, [0, -y]) }] },
            ]}
          >
            {index === dots.length - 1 && (
              <LottieAnimation source={graphDot} autoPlay loop style={styles.halo} />
            )}
            <View style={styles.dot} />
          </Animated.View>
        ))}
      </View>

      <View style={styles.months}>
        {(['now', '3Months', '6Months'] as const).map((month) => (
          <AppText key={month} variant="footer3" allowFontScaling={false} style={styles.month}>
            {t(`${TEXT_PREFIX}.${month}`)}
          </AppText>
        ))}
      </View>
      <Triangle
        color="white"
        width={16}
        height={12}
        direction="up"
        style={{ marginTop: 12, marginLeft: 0.06 * width }}
      />
      <View style={[styles.box, styles.today]}>
        <AppText variant="subbody4" allowFontScaling={false} style={styles.centred}>
          {t(`${TEXT_PREFIX}.startingToday`)}
        </AppText>
      </View>
    </View>
  );
}

const haloSize = IS_IOS ? 31 : 32;
const haloOffset = IS_IOS ? -2.75 : -4;

const styles = StyleSheet.create({
  bubble: { alignItems: 'flex-end', marginTop: 16, marginBottom: 16 },
  box: {
    alignItems: 'center',
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  graph: { height: HEIGHT },
  grid: { position: 'absolute', left: 0, right: 0, height: 1, backgroundColor: 'white' },
  segment: {
    position: 'absolute',
    height: LINE_WIDTH,
    borderRadius: LINE_WIDTH / 2,
    backgroundColor: 'white',
    transformOrigin: 'left center',
  },
  dotBox: { position: 'absolute', bottom: -DOT_SIZE / 2, width: DOT_SIZE, height: DOT_SIZE },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: 'white',
    boxShadow: '1px 1px 3px rgba(0, 0, 0, 0.25)',
  },
  halo: {
    position: 'absolute',
    left: haloOffset - 4,
    top: haloOffset - 4,
    width: haloSize,
    height: haloSize,
    opacity: 0.8,
  },
  months: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 16,
    marginLeft: 0,
  },
  month: { color: 'white', opacity: 0.5 },
  // Leaves room for the French "aujourd'hui"
  today: { alignSelf: 'flex-start', maxWidth: 100, paddingHorizontal: 8 },
  centred: { textAlign: 'center' },
});
