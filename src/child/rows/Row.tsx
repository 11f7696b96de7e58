import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
} from 'react-native';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { Sliding } from '#common/Sliding.tsx';
import { useFlingDown } from './useFlingDown.ts';
import { useSlide } from './useSlide.ts';

const MIN_SWIPE_SPEED = 0.5;

export type OnScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

interface RowProps {
  testID?: string;
  isOpen: boolean;
  /** The side of the screen from which the row slides in. */
  side: 'above' | 'below';
  /** Space before the first card and after the last one. */
  insets: [left: number, right: number];
  onScroll: OnScroll;
  onFlingDown?: () => void;
  /** Scrolls back to the start of the row. */
  rewind?: Ref<() => void>;
  children: ReactNode;
}

function playSwipe({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
  const speed = nativeEvent.velocity?.x ?? 0;
  if (speed <= -MIN_SWIPE_SPEED) KavuniSoundController.swipeLeft();
  else if (speed >= MIN_SWIPE_SPEED) KavuniSoundController.swipeRight();
}

/** All rows of child mode have the same position, and at most one is open. */
export function Row({
  testID,
  isOpen,
  side,
  insets: [paddingLeft, paddingRight],
  onScroll,
  onFlingDown,
  rewind,
  children,
}: RowProps) {
  const { style, ...slide } = useSlide(isOpen, side);
  const fling = useFlingDown(onFlingDown);
  const scroller = useRef<ScrollView>(null);
  useImperativeHandle(
    rewind,
    () => () => scroller.current?.scrollTo({ x: 0, animated: false }),
    [],
  );
  return (
    <Sliding
      {...fling}
      {...slide}
      testID={testID}
      pointerEvents={isOpen ? 'auto' : 'none'}
      aria-hidden={!isOpen}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      style={[StyleSheet.absoluteFill, style]}
    >
      <Animated.ScrollView
        ref={scroller}
        horizontal
        scrollEnabled={isOpen}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={8}
        onScroll={onScroll}
        onScrollEndDrag={playSwipe}
        contentContainerStyle={[styles.cards, { paddingLeft, paddingRight }]}
      >
        {children}
      </Animated.ScrollView>
    </Sliding>
  );
}

const styles = StyleSheet.create({ cards: { minWidth: '100%', alignItems: 'center' } });
