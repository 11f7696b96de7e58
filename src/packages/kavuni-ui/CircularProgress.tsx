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

export interface CircularProgressProps {
  size: number;
  width: number;
  backgroundWidth?: number;
  fill: number;
  tintColor?: string;
  backgroundColor?: string;
  /** Whether the background also runs below the filled part. */
  tintTransparency?: boolean;
  rotation?: number;
  arcSweepAngle?: number;
  lineCap?: Linecap;
  fillLineCap?: Linecap;
  dashedBackground?: Dash;
  dashedTint?: Dash;
  padding?: number;
  renderCap?: (at: { center: Point }) => ReactNode;
  children?: (fill: number) => ReactNode;
  childrenContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Angle 0 is the top; angles grow clockwise. */
export function pointOnRing(center: number, radius: number, angle: number): Point {
  const radians = ((angle - 90) * Math.PI) / 180;
  return { x: center + radius * Math.cos(radians), y: center + radius * Math.sin(radians) };
}

export function arcPath(center: number, radius: number, from: number, to: number): string {
  // A full circle would begin and end in one point, and so draw nothing
  const start = pointOnRing(center, radius, to * 0.9999);
  const end = pointOnRing(center, radius, from);
  const large = to - from > 180 ? 1 : 0;
  return `M ${start.x} ${start.y} A ${radius} ${radius} 0 ${large} 0 ${end.x} ${end.y}`;
}

const dashes = ({ width, gap }: Dash) => (gap > 0 ? [width, gap] : undefined);
const SOLID = { width: 0, gap: 0 };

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
  dashedBackground = SOLID,
  dashedTint = SOLID,
  padding = 0,
  renderCap,
  children,
  childrenContainerStyle,
  style,
}: CircularProgressProps) {
  const stroke = Math.max(width, backgroundWidth ?? 0);
  const center = size / 2 + padding / 2;
  const radius = size / 2 - stroke / 2 - padding / 2;
  const percent = Math.min(Math.max(fill, 0), 100);
  const filled = (arcSweepAngle * percent) / 100;
  const inner = size - 2 * stroke;
  const side = size + padding;

  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: Math.round(percent) }}
      style={style}
    >
      <Svg width={side} height={side}>
        <G rotation={rotation} originX={side / 2} originY={side / 2}>
          {backgroundColor && (
            <Path
              d={arcPath(center, radius, tintTransparency ? 0 : filled, arcSweepAngle)}
              stroke={backgroundColor}
              strokeWidth={backgroundWidth ?? width}
              strokeLinecap={lineCap}
              strokeDasharray={dashes(dashedBackground)}
              fill="transparent"
            />
          )}
          {fill > 0 && (
            <Path
              d={arcPath(center, radius, 0, filled)}
              stroke={tintColor}
              strokeWidth={width}
              strokeLinecap={fillLineCap}
              strokeDasharray={dashes(dashedTint)}
              fill="transparent"
            />
          )}
          {renderCap?.({ center: pointOnRing(center, radius, filled) })}
        </G>
      </Svg>
      {children && (
        <View
          style={[
            {
              position: 'absolute',
              top: stroke + padding / 2,
              left: stroke + padding / 2,
              width: inner,
              height: inner,
              borderRadius: inner / 2,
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

export interface SimpleCircularProgressProps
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
