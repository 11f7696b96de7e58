import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Upcoming } from '#common/upcoming.tsx';
import type { StageFrame } from '../../learningPath.ts';

export interface SpeechLearningPathProps {
  /** The stages to draw; the others only keep their place. */
  visibleFrom: number;
  visibileTo: number;
  setFrames: (frames: StageFrame[]) => void;
  horizontal?: boolean;
  iconSize?: 'large' | 'small';
}

export const SpeechLearningPath = memo(function SpeechLearningPath(_: SpeechLearningPathProps) {
  return (
    <View style={styles.path}>
      <Upcoming title="Pathway" icon="pathway" />
    </View>
  );
});

const styles = StyleSheet.create({ path: { height: 600 } });
