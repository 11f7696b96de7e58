import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { CARD_HEIGHT, CARD_MARGIN, IS_ANDROID, IS_IPAD } from '#app/constants/layout.ts';

const WIDTH = 300;
const HEIGHT = 160;

/** Placeholders for the card's texts. */
const LINES = [
  { left: 12, top: 50, width: 71, height: 22, borderRadius: 11 },
  { left: 12, top: 80, width: 220, height: 22, borderRadius: 11 },
  { left: 12, top: 110, width: 140, height: 22, borderRadius: 11 },
  { left: 242, top: 130, width: 40, height: 16, borderRadius: 8 },
];

/** A light that moves across all lines together. */
function Shimmer() {
  const lightPosition = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const animation = Animated.loop(
      Animated.timing(lightPosition, { toValue: 1, duration: 1000, useNativeDriver: true }),
    );
    animation.start();
    return () => animation.stop();
  }, [lightPosition]);
  const translateX = lightPosition.interpolate({
    inputRange: [0, 1],
    outputRange: [-WIDTH, WIDTH],
  });
  return LINES.map((line) => (
    <View key={line.top} style={[styles.line, line]}>
      <Animated.View style={[styles.light, { left: -line.left, transform: [{ translateX }] }]}>
        <Svg width={WIDTH} height={HEIGHT}>
          <Defs>
            <LinearGradient id="light">
              <Stop offset="0" stopColor="#D8D8D8" />
              <Stop offset="0.5" stopColor="white" />
              <Stop offset="1" stopColor="#D8D8D8" />
            </LinearGradient>
          </Defs>
          <Rect width={WIDTH} height={HEIGHT} fill="url(#light)" />
        </Svg>
      </Animated.View>
    </View>
  ));
}

export function LoadingCard() {
  return (
    <View style={styles.card}>{IS_ANDROID ? <View style={styles.plain} /> : <Shimmer />}</View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: IS_IPAD ? '50%' : undefined,
    height: CARD_HEIGHT,
    marginHorizontal: CARD_MARGIN,
    marginVertical: IS_IPAD ? CARD_MARGIN : CARD_MARGIN / 2,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#F1F1F1',
  },
  line: { position: 'absolute', overflow: 'hidden', backgroundColor: '#D8D8D8' },
  light: { position: 'absolute', top: 0 },
  plain: { width: WIDTH, height: HEIGHT, borderRadius: 12, backgroundColor: '#D8D8D8' },
});
