import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import type { StageItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SummaryCard } from '../../components/SummaryCard.tsx';
import { lpCurrentStage, trackOf } from '../../learningPath.ts';
import { PracticeButton } from './PracticeButton.tsx';
import { calculateVariables, StageHeader } from './StageHeader.tsx';

interface LearningPathSummaryCardProps {
  onPress: () => void;
  testID?: string;
}

function snapshot() {
  const { exercises: all } = store.getState().speech;
  const { stage, progress } = lpCurrentStage();
  const ids = new Set(stage?.exercises.map(({ exerciseId }) => exerciseId));
  const exercises = all.filter(({ id }) => ids.has(id));
  const exerciseOf = (item?: StageItem) => exercises.find(({ id }) => id === item?.exerciseId);
  const item = stage?.exercises.find(exerciseOf);
  const exercise = exerciseOf(item);
  return stage && item && exercise && { stage, progress, item, exercise, exercises };
}

function Snapshot({ onPress, testID }: LearningPathSummaryCardProps) {
  const [current] = useState(snapshot);
  if (!current) return null;
  const { stage, progress, item, exercise, exercises } = current;
  const { descriptionColor: _, ...look } = calculateVariables(true, exercises, progress);
  return (
    <SummaryCard button onPress={onPress} testID={testID} style={styles.card}>
      <View style={styles.header}>
        <StageHeader
          stage={stage}
          titleColor={look.titleColor}
          descriptionText={look.descriptionText}
          descriptionImage={look.descriptionImage}
          maxLines={4}
        />
      </View>
      <PracticeButton
        exercise={exercise}
        stage={stage}
        progress={progress?.items?.[item.exerciseId]}
        requiredProgress={item.requiredCompletion}
        state="landscape"
        hideInfo
        onPress={onPress}
      />
    </SummaryCard>
  );
}

/** Where the child is on the path, as it was when the card appeared. */
export function LearningPathSummaryCard(props: LearningPathSummaryCardProps) {
  const track = useAppSelector(trackOf);
  const isLoaded = useAppSelector((state) => state.speech.exercises.length > 0);
  return isLoaded && <Snapshot key={track} {...props} />;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  header: { width: 192 },
});
