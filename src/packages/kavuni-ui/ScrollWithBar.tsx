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

/** So little of the content's end may be hidden without a sign. */
const HARDLY = 16;

const ARROW = 32;
/** Of the arrow's own height without the air around it. */
const ARROW_ROOM = 18;

export interface ScrollWithBarProps
  extends Pick<ScrollViewProps, 'contentContainerStyle' | 'children'> {
  /** Buttons that stay at the lower edge. */
  bar: ReactNode;
  /** With an absolute position, the content scrolls on behind the bar. */
  barStyle?: StyleProp<ViewStyle>;
  /** What the content keeps free at its end, at the least. */
  space?: number;
  /** Of the arrow. */
  color?: string;
}

/** An arrow over the buttons tells that the content goes on below them, wherever it is cut. */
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
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], { useNativeDriver: true }),
  );
  const [height, setHeight] = useState(0);
  const [barTop, setBarTop] = useState(Number.POSITIVE_INFINITY);
  const [contentHeight, setContentHeight] = useState(0);
  const covered = Math.max(0, height - barTop);
  const paddingBottom = Math.max(space, covered);
  /** How far one has to scroll to have seen all that counts. */
  const end = contentHeight - paddingBottom - (height - covered) - HARDLY;
  return (
    <View style={styles.page}>
      <Animated.ScrollView
        scrollEventThrottle={16}
        style={styles.page}
        contentContainerStyle={[contentContainerStyle, { paddingBottom }]}
        onScroll={follow}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, now) => setContentHeight(now)}
      >
        {children}
      </Animated.ScrollView>
      <View
        pointerEvents="box-none"
        style={barStyle}
        onLayout={({ nativeEvent }) => setBarTop(nativeEvent.layout.y)}
      >
        {end > 0 && (
          <Animated.View
            testID="moreBelow"
            style={[
              styles.arrow,
              {
                opacity: offset.interpolate({
                  inputRange: [end - 1, end],
                  outputRange: [1, 0],
                  extrapolate: 'clamp',
                }),
              },
            ]}
          >
            <Icon name="chevron-down" size={ARROW} color={color ?? primary} style={styles.icon} />
          </Animated.View>
        )}
        {bar}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  icon: { lineHeight: ARROW_ROOM },
  // Takes no room of its own.
  arrow: {
    zIndex: 1,
    alignSelf: 'center',
    height: ARROW_ROOM,
    marginTop: -ARROW_ROOM,
    pointerEvents: 'none',
  },
});
