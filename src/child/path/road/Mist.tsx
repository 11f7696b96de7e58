import { memo } from 'react';
import Svg, { Defs, Ellipse, LinearGradient, Rect, Stop } from 'react-native-svg';
import { HEIGHT } from './geometry.ts';

const WIDTH = 260;

/** Hides the end of the road. */
export const Mist = memo(({ length, scale }: { length: number; scale: number }) => (
  <Svg
    width={WIDTH * scale}
    height={HEIGHT * scale}
    viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
    style={{ position: 'absolute', left: length - WIDTH * scale }}
  >
    <Defs>
      <LinearGradient id="mist" x1={0} x2={1} y1={0} y2={0}>
        <Stop offset={0} stopColor="white" stopOpacity={0} />
        <Stop offset={0.8} stopColor="white" stopOpacity={0.95} />
      </LinearGradient>
    </Defs>
    <Rect width={WIDTH} height={HEIGHT} fill="url(#mist)" />
    <Ellipse cx={230} cy={190} rx={70} ry={34} fill="white" opacity={0.9} />
    <Ellipse cx={190} cy={250} rx={64} ry={30} fill="white" opacity={0.7} />
    <Ellipse cx={240} cy={300} rx={90} ry={42} fill="white" opacity={0.9} />
    <Ellipse cx={170} cy={350} rx={70} ry={28} fill="white" opacity={0.6} />
  </Svg>
));
