import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { Sliding } from '#common/Sliding.tsx';
import { LearningPathView } from './LearningPathView.tsx';

const BELOW = 1048;

function Rising() {
  const [offset] = useState(() => new Animated.Value(BELOW));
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
      by={offset}
      restsAt={0}
      style={[StyleSheet.absoluteFill, { transform: [{ translateY: offset }] }]}
    >
      <LearningPathView />
    </Sliding>
  );
}

/** Covers the child's page while that shows the learning path. */
export const LearningPathPage = ({ page }: { page: string }) => (page === 'lp' ? <Rising /> : null);
