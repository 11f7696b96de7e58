import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import type { StageItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SummaryCard } from '../../components/SummaryCard.tsx';
import { lpCurrentStage, pathKeyOf } from '../../learningPath.ts';
import { PracticeButton } from './PracticeButton.tsx';
import { calculateVariables, StageHeader } from './StageHeader.tsx';

interface LearningPathSummaryCardProps {
  onPress: () => void;
  testID?: string;
}

/** Returns the current stage with its first available exercise; `undefined` if there is none. */
function takeSnapshot() {
  const { exercises: allExercises } = store.getState().speech;
  const { stage, progress } = lpCurrentStage();
  const exerciseIds = new Set(stage?.exercises.map(({ exerciseId }) => exerciseId));
  const exercises = allExercises.filter(({ id }) => exerciseIds.has(id));
  const findExercise = (item?: StageItem) => exercises.find(({ id }) => id === item?.exerciseId);
  const item = stage?.exercises.find(findExercise);
  const exercise = findExercise(item);
  return stage && item && exercise && { stage, progress, item, exercise, exercises };
}

function SnapshotCard({ onPress, testID }: LearningPathSummaryCardProps) {
  const [snapshot] = useState(takeSnapshot);
  if (!snapshot) return null;
  const { stage, progress, item, exercise, exercises } = snapshot;
  const { descriptionColor: _, ...header } = calculateVariables(true, exercises, progress);
  return (
    <SummaryCard button onPress={onPress} testID={testID} style={styles.card}>
      <View style={styles.header}>
        <StageHeader
          stage={stage}
          titleColor={header.titleColor}
          descriptionText={header.descriptionText}
          descriptionImage={header.descriptionImage}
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

/** Shows the child's current stage. Progress made while the card is mounted doesn't change it. */
export function LearningPathSummaryCard(props: LearningPathSummaryCardProps) {
  const pathKey = useAppSelector(pathKeyOf);
  const isLoaded = useAppSelector((state) => state.speech.exercises.length > 0);
  return isLoaded && <SnapshotCard key={pathKey} {...props} />;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  header: { width: 192 },
});
