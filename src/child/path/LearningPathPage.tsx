import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { Sliding } from '#common/Sliding.tsx';
import { LearningPathView } from './LearningPathView.tsx';

const HIDDEN_OFFSET = 1048;

function SlidingPath() {
  const [offset] = useState(() => new Animated.Value(HIDDEN_OFFSET));
  useEffect(() => {
    const rise = Animated.timing(offset, {
      toValue: 0,
      duration: 400,
      easing: Easing.out(Easing.quad),
      useNativeDriver: true,
    });
    rise.start();
    return () => rise.stop();
  }, [offset]);
  return (
    <Sliding
      animatedValue={offset}
      finalTranslateY={0}
      style={[StyleSheet.absoluteFill, { transform: [{ translateY: offset }] }]}
    >
      <LearningPathView />
    </Sliding>
  );
}

/** The learning path, behind the header's buttons. */
export const LearningPathPage = ({ page }: { page: string }) =>
  page === 'lp' ? <SlidingPath /> : null;
