import { type ReactNode, useState } from 'react';
import {
  Animated,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon } from './Icon.tsx';
import { useTheme } from './theme.tsx';

/** The arrow is not shown if at most this much of the content is hidden, in points. */
const MAX_HIDDEN_HEIGHT = 16;

const ARROW_SIZE = 32;
/** Height of the arrow without the empty space around it. */
const ARROW_HEIGHT = 18;

export interface ScrollWithBarProps
  extends Pick<ScrollViewProps, 'contentContainerStyle' | 'children'> {
  /** Buttons below the content, which don't scroll. */
  bar: ReactNode;
  /** With `position: 'absolute'`, the content also scrolls behind the bar. */
  barStyle?: StyleProp<ViewStyle>;
  /** Minimum padding below the content. */
  space?: number;
  /** Colour of the arrow. */
  color?: string;
}

/** Shows an arrow above the buttons while more content can be scrolled into view. */
export function ScrollWithBar({
  bar,
  barStyle,
  space = 0,
  color,
  contentContainerStyle,
  children,
}: ScrollWithBarProps) {
  const { primary } = useTheme();
  const [offset] = useState(() => new Animated.Value(0));
  const [trackOffset] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], { useNativeDriver: true }),
  );
  const [height, setHeight] = useState(0);
  const [barTop, setBarTop] = useState(Number.POSITIVE_INFINITY);
  const [contentHeight, setContentHeight] = useState(0);
  const coveredHeight = Math.max(0, height - barTop);
  const paddingBottom = Math.max(space, coveredHeight);
  const lastArrowOffset =
    contentHeight - paddingBottom - (height - coveredHeight) - MAX_HIDDEN_HEIGHT;
  return (
    <View style={styles.page}>
      <Animated.ScrollView
        scrollEventThrottle={16}
        style={styles.page}
        contentContainerStyle={[contentContainerStyle, { paddingBottom }]}
        onScroll={trackOffset}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, newHeight) => setContentHeight(newHeight)}
      >
        {children}
      </Animated.ScrollView>
      <View
        pointerEvents="box-none"
        style={barStyle}
        onLayout={({ nativeEvent }) => setBarTop(nativeEvent.layout.y)}
      >
        {lastArrowOffset > 0 && (
          <Animated.View
            testID="moreBelow"
            style={[
              styles.arrow,
              {
                opacity: offset.interpolate({
                  inputRange: [lastArrowOffset - 1, lastArrowOffset],
                  outputRange: [1, 0],
                  extrapolate: 'clamp',
                }),
              },
            ]}
          >
            <Icon
              name="chevron-down"
              size={ARROW_SIZE}
              color={color ?? primary}
              style={styles.icon}
            />
          </Animated.View>
        )}
        {bar}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  icon: { lineHeight: ARROW_HEIGHT },
  // Overlaps the content instead of taking space
  arrow: {
    zIndex: 1,
    alignSelf: 'center',
    height: ARROW_HEIGHT,
    marginTop: -ARROW_HEIGHT,
    pointerEvents: 'none',
  },
});
