import { type ReactNode, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Divider } from '../Divider.tsx';
import { KavuniText } from '../KavuniText.tsx';
import { useTheme } from '../theme.tsx';
import { estimateLines, fitWords } from '../wordSize.ts';
import { SIDE_INSET } from './measures.ts';

type AnimatedViewStyle = Animated.WithAnimatedValue<StyleProp<ViewStyle>>;

/** Width of a back button with the space beside it. */
const BACK_WIDTH = 40;

const TITLE_SIZE = 21;
const TITLE_LINES = 2;

const measureWidth =
  (setWidth: (width: number) => void) =>
  ({ nativeEvent }: LayoutChangeEvent) =>
    setWidth(nativeEvent.layout.width + 8);

interface BarProps {
  title?: string;
  left?: ReactNode;
  right?: ReactNode;
  children?: ReactNode;
  progressBar?: boolean;
  /** Filled part of the progress line, in per cent. */
  progressBarOffset?: number;
  bottomDivider?: boolean;
  bottom?: ReactNode;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  titleContainerStyle?: AnimatedViewStyle;
  bottomDividerStyle?: AnimatedViewStyle;
}

export function Bar({
  title = '',
  left,
  right,
  children,
  progressBar,
  progressBarOffset = 0,
  bottomDivider,
  bottom,
  style,
  titleStyle,
  titleContainerStyle,
  bottomDividerStyle,
}: BarProps) {
  const { primary } = useTheme();
  const [leftWidth, setLeftWidth] = useState(BACK_WIDTH);
  const [rightWidth, setRightWidth] = useState(0);
  const { width } = useWindowDimensions();
  const availableWidth = width - 2 * SIDE_INSET;
  const widerSide = Math.max(leftWidth, rightWidth, BACK_WIDTH);
  const centredSize = fitWords(title, availableWidth - 2 * widerSide, TITLE_SIZE);
  // To be in the middle of the page, the title leaves the width of the wider side free on both
  // sides. If it then needs too many lines, it uses all the space between the two sides instead.
  const isCentred =
    estimateLines(title, availableWidth - 2 * widerSide, centredSize) <= TITLE_LINES;
  const [leftSpace, rightSpace] = isCentred ? [widerSide, widerSide] : [leftWidth, rightWidth];
  return (
    <View style={style}>
      <View style={styles.row}>
        <Animated.View
          style={[
            styles.titleLayer,
            { paddingLeft: SIDE_INSET + leftSpace, paddingRight: SIDE_INSET + rightSpace },
            titleContainerStyle,
          ]}
        >
          <KavuniText
            variant="headline"
            accessible={false}
            accessibilityRole="header"
            numberOfLines={TITLE_LINES}
            style={[
              styles.title,
              { fontSize: fitWords(title, availableWidth - leftSpace - rightSpace, TITLE_SIZE) },
              titleStyle,
            ]}
          >
            {title}
          </KavuniText>
        </Animated.View>
        <View onLayout={measureWidth(setLeftWidth)}>{left}</View>
        <View onLayout={measureWidth(setRightWidth)}>{right}</View>
      </View>
      {children}
      {progressBar && (
        <View
          accessibilityRole="progressbar"
          accessibilityValue={{ min: 0, max: 100, now: progressBarOffset }}
          style={styles.progress}
        >
          <View
            style={{ width: `${progressBarOffset}%`, height: '100%', backgroundColor: primary }}
          />
        </View>
      )}
      {bottomDivider && (
        <Animated.View style={bottomDividerStyle}>
          <Divider size="thin" />
        </Animated.View>
      )}
      {bottom}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 64,
    paddingVertical: 16,
    paddingHorizontal: SIDE_INSET,
  },
  titleLayer: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  title: { textAlign: 'center', lineHeight: 26 },
  progress: { height: 2, marginHorizontal: -8 },
});
