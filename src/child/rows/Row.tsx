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

const FAST = 0.5;

export type OnScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

interface RowProps {
  testID?: string;
  isOpen: boolean;
  /** Where it comes from. */
  side: 'above' | 'below';
  /** Space before its first and after its last card. */
  insets: [left: number, right: number];
  onScroll: OnScroll;
  onFlingDown?: () => void;
  /** Goes back to the start of the row. */
  rewind?: Ref<() => void>;
  children: ReactNode;
}

function playSwipe({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
  const speed = nativeEvent.velocity?.x ?? 0;
  if (speed <= -FAST) KavuniSoundController.swipeLeft();
  else if (speed >= FAST) KavuniSoundController.swipeRight();
}

/** Cards side by side. All rows of child mode lie in the same place, one of them open. */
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
