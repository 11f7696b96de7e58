import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, G, Line, Path, Text } from 'react-native-svg';
import { colors, FAMILY_MARGIN, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import type { ChartPoint } from '#progress/averages.ts';

const HEIGHT = 200;
const CHART_TOP = 16;
const LABEL_HEIGHT = 24;
const LABEL_LINE_HEIGHT = 14;
const SIDE_MARGIN = IS_IPAD ? 32 : 16;
/**
 * Space on both sides of the chart, inside the margins. On the left it contains the numbers of the y axis.
 */
const INSET = 18;
const BAR_WIDTH = 12;
const RADIUS = BAR_WIDTH / 2;

interface DayGraphProps {
  /** `undefined` until loaded. */
  data?: ChartPoint[];
  labels: readonly string[];
  /** Colour of the last bar, the current day or week. */
  primaryColor: string;
  /** Colour of the other bars. */
  secondaryColor: string;
}

/** Returns four ticks, from 0 to a multiple of 5 above the highest value. */
export function tickValues(data: readonly ChartPoint[]): number[] {
  const max = Math.max(0, ...data.map(({ y }) => y));
  const top = 5 * Math.ceil((max + 1) / 5);
  return [0, top / 3, (2 * top) / 3, top];
}

/** The bar's top is round, even when the bar is very low. */
function barPath(x: number, top: number, bottom: number): string {
  const radius = Math.min(RADIUS, bottom - top);
  const [left, right] = [x - RADIUS, x + RADIUS];
  return `M${left} ${bottom}V${top + radius}A${RADIUS} ${radius} 0 0 1 ${x} ${top}A${RADIUS} ${radius} 0 0 1 ${right} ${top + radius}V${bottom}Z`;
}

export function DayGraph({ data, labels, primaryColor, secondaryColor }: DayGraphProps) {
  const window = useWindowDimensions();
  const [renderedData, setRenderedData] = useState<ChartPoint[]>();
  useEffect(() => {
    if (!data) return;
    const frame = requestAnimationFrame(() => setRenderedData(data));
    return () => cancelAnimationFrame(frame);
  }, [data]);

  if (!renderedData)
    return (
      <View style={styles.placeholder}>
        <ActivityIndicator />
      </View>
    );

  const count = renderedData.length;
  const ticks = tickValues(renderedData);
  const width = window.width - (IS_X ? 40 : 0);
  const labelLines = Math.max(1, ...labels.map((label) => label.split('\n').length));
  const height = HEIGHT + (labelLines - 1) * LABEL_LINE_HEIGHT;
  const bottom = HEIGHT - LABEL_HEIGHT;
  const leftX = SIDE_MARGIN + INSET;
  const xOf = (x: number) => leftX + (x / count) * (width - 2 * leftX);
  const yOf = (y: number) => bottom - (y / ticks[3]) * (bottom - CHART_TOP);
  const textProps = {
    fontFamily: 'Nunito-Bold',
    fontSize: 12,
    fill: colors.warmGreyTwo,
  };
  return (
    <View style={styles.chart}>
      <Svg width={width} height={height}>
        {ticks.map((tick, i) => (
          <G key={tick}>
            <Line
              x1={xOf(0)}
              x2={xOf(count) + RADIUS}
              y1={yOf(tick)}
              y2={yOf(tick)}
              stroke={colors.whiteThree}
              strokeWidth={i === 0 ? 2 : 1}
            />
            <Text {...textProps} x={leftX - 6} y={yOf(tick) + 4} textAnchor="end">
              {Math.trunc(tick)}
            </Text>
          </G>
        ))}
        {renderedData.map(({ x, y }) => {
          const color = x === count ? primaryColor : secondaryColor;
          if (y) return <Path key={x} d={barPath(xOf(x), yOf(y), bottom)} fill={color} />;
          return x === count && <Circle key={x} cx={xOf(x)} cy={bottom} r={4} fill={color} />;
        })}
        {labels.flatMap((label, i) =>
          label.split('\n').map((line, row) => (
            <Text
              {...textProps}
              // biome-ignore lint/suspicious/noArrayIndexKey: labels have no ID and keep their order
              key={`${i}/${row}`}
              x={xOf(i + 1)}
              y={HEIGHT - 6 + row * LABEL_LINE_HEIGHT}
              textAnchor="middle"
            >
              {line}
            </Text>
          )),
        )}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  placeholder: {
    height: 176,
    marginHorizontal: FAMILY_MARGIN,
    marginVertical: 12,
    borderRadius: 24,
    justifyContent: 'center',
    backgroundColor: '#f2f2f2',
  },
  chart: { pointerEvents: 'none' },
});
