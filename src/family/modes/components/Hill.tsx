import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { IS_IPAD } from '#app/constants/layout.ts';

const outline = (width: number, height: number): string => {
  const middle = width / 2;
  return IS_IPAD
    ? `M0 48C150 16 300 0 ${middle} 0c148 0 298 16 ${middle} 48v${height - 48}H0V48z`
    : `M0 28C62 9 125 0 ${middle} 0 249.707 0 312 9 ${width} 28v${height - 28}H0V28z`;
};

const styles = StyleSheet.create({
  hill: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  // The page can be pulled up beyond its end.
  ground: { position: 'absolute', left: 0, right: 0, bottom: -1000, height: 1001 },
});

export interface HillProps {
  top: number;
  width: number;
  height: number;
  colors: readonly [foot: string, top: string];
}

export const Hill = ({ top, width, height, colors: [foot, crest] }: HillProps) => (
  <View pointerEvents="none" style={[styles.hill, { top }]}>
    <Svg width={width} height={height}>
      <Defs>
        <LinearGradient id="land" x1="0" y1="1" x2="0" y2="0">
          <Stop offset="0" stopColor={foot} />
          <Stop offset="1" stopColor={crest} />
        </LinearGradient>
      </Defs>
      <Path d={outline(width, height)} fill="url(#land)" />
    </Svg>
    <View style={[styles.ground, { backgroundColor: foot }]} />
  </View>
);
