import { StyleSheet, View } from 'react-native';
import type { Stage, UserStageProgressItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { colors } from '#packages/kavuni-ui/index.ts';
import { Collection } from '../../components/Collection.tsx';
import type { PreparedExercise } from '../../slice.ts';
import { COLUMN_WIDTH, ROW_HEIGHT, rowsOf } from './layout.ts';
import { type ExerciseState, PracticeButton } from './PracticeButton.tsx';
import { calculateVariables, StageHeader, type StageRecord } from './StageHeader.tsx';

export interface StageBlockProps {
  stage: Stage;
  isUnlocked: boolean;
  exercises: PreparedExercise[];
  stageProgress: StageRecord;
  isFirst: boolean;
  /** Number of exercises in a row; `undefined` if the path is horizontal. */
  columnCount?: number;
  /** Only for a horizontal path; depends on the height of the screen. */
  iconSize?: 'large' | 'small';
}

export function getExerciseState(
  isUnlocked: boolean,
  stageProgress: StageRecord,
  exerciseProgress: Partial<UserStageProgressItem> | undefined,
): ExerciseState {
  if (!isUnlocked) return 'inactive';
  if (exerciseProgress?.skipped || stageProgress?.skipped) return 'skipped';
  const { currentProgress = 0, stars = 0 } = exerciseProgress ?? {};
  if (stageProgress?.completed && currentProgress < 1 && stars === 0) return 'new';
  return stars >= 1 ? 'completed' : 'inprogress';
}

export function StageBlock(props: StageBlockProps) {
  const { stage, isUnlocked, exercises, stageProgress, isFirst, columnCount, iconSize } = props;
  const { useSpecialWrapper, stars, totalStars, ...headerProps } = calculateVariables(
    isUnlocked,
    exercises,
    stageProgress,
  );
  const renderButton = (exercise: PreparedExercise) => {
    const exerciseProgress = stageProgress?.items?.[exercise.id];
    const { requiredCompletion } =
      stage.exercises.find(({ exerciseId }) => exerciseId === exercise.id) ?? {};
    return (
      <PracticeButton
        key={exercise.id}
        exercise={exercise}
        stage={stage}
        progress={exerciseProgress}
        requiredProgress={requiredCompletion || 1}
        state={getExerciseState(isUnlocked, stageProgress, exerciseProgress)}
      />
    );
  };

  if (!columnCount) {
    const isSmall = iconSize === 'small';
    return (
      <View
        testID={`stage-${stage.id}`}
        style={[styles.horizontal, isSmall && styles.small, useSpecialWrapper && styles.locked]}
      >
        <StageHeader stage={stage} {...headerProps} maxLines={4} dynamicWidth />
        <Collection
          data={exercises}
          numColumns={2}
          style={{ flexDirection: 'row', marginTop: isSmall ? -32 : -12 }}
          columnWrapperStyle={styles.column}
          renderItem={({ item }) => (
            <View style={{ height: SLOT_HEIGHTS[iconSize ?? 'normal'] }}>{renderButton(item)}</View>
          )}
        />
      </View>
    );
  }
  const hasLine = isUnlocked && !isFirst;
  return (
    <View
      testID={`stage-${stage.id}`}
      style={[styles.stage, hasLine && styles.line, useSpecialWrapper && styles.locked]}
    >
      <View style={styles.header}>
        <StageHeader stage={stage} {...headerProps} />
      </View>
      {rowsOf(exercises, columnCount).map((row) => (
        <View
          key={`row-${row.map(({ id }) => id).join('-')}`}
          style={[styles.row, row.length < columnCount && styles.shortRow]}
        >
          {row.map(renderButton)}
        </View>
      ))}
    </View>
  );
}

const SLOT_HEIGHTS = { large: 260, normal: 232, small: 224 };

const styles = StyleSheet.create({
  stage: { flex: 1, paddingHorizontal: 8 },
  line: { borderTopWidth: 2, borderTopColor: colors.grayscale.a2light },
  locked: {
    margin: 8,
    borderWidth: 3,
    borderRadius: 24,
    borderColor: colors.grayscale.a2light,
    backgroundColor: 'white',
  },
  header: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  row: {
    height: ROW_HEIGHT,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
  shortRow: { maxWidth: 400 },
  horizontal: { flex: 1, paddingTop: 24, paddingLeft: 24 },
  small: { paddingTop: 0 },
  column: { flexDirection: 'column', width: COLUMN_WIDTH },
});
