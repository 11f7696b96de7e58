import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { IS_IPAD } from '#app/constants/layout.ts';

const frontHillPath = (width: number, height: number): string => {
  const middle = width / 2;
  return IS_IPAD
    ? `M0 48C150 16 300 0 ${middle} 0c148 0 298 16 ${middle} 48v${height - 48}H0V48z`
    : `M0 28C${0.16 * width} 9 ${0.33 * width} 0 ${middle} 0` +
        `C${0.67 * width} 0 ${0.84 * width} 9 ${width} 28v${height - 28}H0V28z`;
};

/** Points by which the back hill rises above the front one. */
const RISE = IS_IPAD ? 60 : 36;

const backHillPath = (width: number, height: number): string =>
  `M0 ${0.9 * RISE}C${0.08 * width} ${0.2 * RISE} ${0.18 * width} 0 ${0.3 * width} 0` +
  `S${0.56 * width} ${0.7 * RISE} ${0.7 * width} ${0.75 * RISE}` +
  `S${0.9 * width} ${0.35 * RISE} ${width} ${0.3 * RISE}V${height}H0Z`;

const styles = StyleSheet.create({
  land: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
  // Longer than any page
  foot: { position: 'absolute', left: 0, right: 0, height: 3000 },
});

interface HillProps {
  top: number;
  width: number;
  height: number;
  colors: readonly [foot: string, top: string];
  /** Tints a second hill in the background. Without it, there is none. */
  haze?: string;
}

/** Below the hill, the colour of its foot fills the rest of the page. */
export const Hill = ({ top, width, height, colors: [foot, crest], haze }: HillProps) => (
  <View pointerEvents="none" style={[styles.land, { top: top - RISE }]}>
    <Svg width={width} height={height + RISE} style={StyleSheet.absoluteFill}>
      <Defs>
        <LinearGradient id="land" gradientUnits="userSpaceOnUse" x1="0" y1={height} x2="0" y2="0">
          <Stop offset="0" stopColor={foot} />
          <Stop offset="1" stopColor={crest} />
        </LinearGradient>
      </Defs>
      {haze && <Path d={backHillPath(width, height)} fill={haze} />}
      {haze && <Path d={backHillPath(width, height)} fill={crest} opacity={0.5} />}
      <Path transform={`translate(0 ${RISE})`} d={frontHillPath(width, height)} fill="url(#land)" />
    </Svg>
    <View style={[styles.foot, { top: height + RISE - 1, backgroundColor: foot }]} />
  </View>
);
