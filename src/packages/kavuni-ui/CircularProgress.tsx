import type { ReactElement, ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { G, type Linecap, Path } from 'react-native-svg';
import { colors } from './colors.ts';

interface Dash {
  width: number;
  gap: number;
}

interface Point {
  x: number;
  y: number;
}

interface CircularProgressProps {
  size: number;
  /** Stroke width of the filled part. */
  width: number;
  backgroundWidth?: number;
  /** Filled part in percent. */
  fill: number;
  tintColor?: string;
  backgroundColor?: string;
  /** Whether the background is also drawn behind the filled part. */
  tintTransparency?: boolean;
  /** Where the ring begins, in degrees clockwise from the top. */
  rotation?: number;
  arcSweepAngle?: number;
  lineCap?: Linecap;
  fillLineCap?: Linecap;
  dashedBackground?: Dash;
  dashedTint?: Dash;
  /** Space around the ring on each side. Makes the view larger than `size`, and the ring smaller. */
  padding?: number;
  renderCap?: (at: { center: Point }) => ReactNode;
  children?: (fill: number) => ReactNode;
  childrenContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** `angle`: degrees clockwise from the top. */
export function pointOnRing(center: number, radius: number, angle: number): Point {
  const radians = ((angle - 90) * Math.PI) / 180;
  return { x: center + radius * Math.cos(radians), y: center + radius * Math.sin(radians) };
}

export function arcPath(center: number, radius: number, from: number, to: number): string {
  // An SVG arc that starts and ends at the same point, as a full ring would, is not drawn
  const start = pointOnRing(center, radius, to * 0.9999);
  const end = pointOnRing(center, radius, from);
  const largeArcFlag = to - from > 180 ? 1 : 0;
  return `M ${start.x} ${start.y} A ${radius} ${radius} 0 ${largeArcFlag} 0 ${end.x} ${end.y}`;
}

const toDashArray = ({ width, gap }: Dash) => (gap > 0 ? [width, gap] : undefined);
const NO_DASHES = { width: 0, gap: 0 };

export function CircularProgress({
  size,
  width,
  backgroundWidth,
  fill,
  tintColor = 'black',
  backgroundColor,
  tintTransparency = true,
  rotation = 90,
  arcSweepAngle = 360,
  lineCap = 'butt',
  fillLineCap = lineCap,
  dashedBackground = NO_DASHES,
  dashedTint = NO_DASHES,
  padding = 0,
  renderCap,
  children,
  childrenContainerStyle,
  style,
}: CircularProgressProps) {
  const maxStrokeWidth = Math.max(width, backgroundWidth ?? 0);
  const center = size / 2 + padding / 2;
  const radius = size / 2 - maxStrokeWidth / 2 - padding / 2;
  const percent = Math.min(Math.max(fill, 0), 100);
  const filledAngle = (arcSweepAngle * percent) / 100;
  const innerSize = size - 2 * maxStrokeWidth;
  const svgSize = size + padding;

  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: Math.round(percent) }}
      style={style}
    >
      <Svg width={svgSize} height={svgSize}>
        <G rotation={rotation} originX={svgSize / 2} originY={svgSize / 2}>
          {backgroundColor && (
            <Path
              d={arcPath(center, radius, tintTransparency ? 0 : filledAngle, arcSweepAngle)}
              stroke={backgroundColor}
              strokeWidth={backgroundWidth ?? width}
              strokeLinecap={lineCap}
              strokeDasharray={toDashArray(dashedBackground)}
              fill="transparent"
            />
          )}
          {fill > 0 && (
            <Path
              d={arcPath(center, radius, 0, filledAngle)}
              stroke={tintColor}
              strokeWidth={width}
              strokeLinecap={fillLineCap}
              strokeDasharray={toDashArray(dashedTint)}
              fill="transparent"
            />
          )}
          {renderCap?.({ center: pointOnRing(center, radius, filledAngle) })}
        </G>
      </Svg>
      {children && (
        <View
          style={[
            {
              position: 'absolute',
              top: maxStrokeWidth + padding / 2,
              left: maxStrokeWidth + padding / 2,
              width: innerSize,
              height: innerSize,
              borderRadius: innerSize / 2,
              alignItems: 'center',
              justifyContent: 'center',
              overflow: 'hidden',
            },
            childrenContainerStyle,
          ]}
        >
          {children(fill)}
        </View>
      )}
    </View>
  );
}

interface SimpleCircularProgressProps
  extends Pick<
    CircularProgressProps,
    'fill' | 'tintColor' | 'backgroundColor' | 'childrenContainerStyle' | 'style'
  > {
  size?: 'small' | 'medium' | 'large';
  children?: ReactElement;
}

export function SimpleCircularProgress({
  size = 'small',
  tintColor = colors.orange.primary2,
  backgroundColor = colors.grayscale.a2light,
  children,
  ...rest
}: SimpleCircularProgressProps) {
  return (
    <CircularProgress
      {...rest}
      {...(size === 'small' ? { size: 56, width: 6 } : { size: 96, width: 9 })}
      rotation={0}
      lineCap="round"
      tintColor={tintColor}
      backgroundColor={backgroundColor}
    >
      {() => children}
    </CircularProgress>
  );
}
