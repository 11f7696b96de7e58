import { memo, useEffect, useMemo } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import type { SpeechUser, Stage } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { useTheme } from '#packages/kavuni-ui/index.ts';
import {
  isUnlocked,
  lpSelector,
  markCompletedStages,
  type StageFrame,
} from '../../learningPath.ts';
import { LearningPathEnd } from './LearningPathEnd.tsx';
import { blocksOf, columnCountOf } from './layout.ts';
import { StageBlock, type StageBlockProps } from './StageBlock.tsx';

export interface SpeechLearningPathProps {
  /** Indexes of the first and the last stage to render. Empty boxes reserve space for the others. */
  visibleFrom: number;
  visibileTo: number;
  /** Called with the positions of all stages, when these may have changed. */
  setFrames: (frames: StageFrame[]) => void;
  horizontal?: boolean;
  iconSize?: 'large' | 'small';
}

interface SlotProps extends StageBlockProps {
  /** Height on a vertical path, width on a horizontal path. */
  size: number;
  isRendered: boolean;
}

/** `memo` ensures that scrolling renders only stages that appear or disappear. */
const StageSlot = memo(function StageSlot({ size, isRendered, ...block }: SlotProps) {
  return (
    <View style={block.columnCount ? { height: size } : { width: size }}>
      {isRendered && <StageBlock {...block} />}
    </View>
  );
});

const countStars = (stages: readonly Stage[], records: SpeechUser['stages']): number =>
  stages
    .flatMap(({ id }) => Object.values(records[id]?.items ?? {}))
    .filter(({ stars }) => stars > 0).length;

export const SpeechLearningPath = memo(function SpeechLearningPath({
  visibleFrom,
  visibileTo,
  setFrames,
  horizontal = false,
  iconSize,
}: SpeechLearningPathProps) {
  const stages = useAppSelector(lpSelector);
  const exercises = useAppSelector((state) => state.speech.exercises);
  const userStages = useAppSelector((state) => state.speech.user.stages);
  const { background } = useTheme();
  const { width } = useWindowDimensions();
  const columnCount = horizontal ? undefined : columnCountOf(width);

  const blocks = useMemo(
    () => blocksOf(stages, exercises, columnCount),
    [stages, exercises, columnCount],
  );
  useEffect(
    () => setFrames(blocks.map(({ start, end, size }) => ({ start, end, size }))),
    [blocks, setFrames],
  );
  const records = useMemo(() => markCompletedStages(stages, userStages), [stages, userStages]);
  const stars = useMemo(() => countStars(stages, records), [stages, records]);
  if (!stages.length || !exercises.length) return null;

  return (
    <View style={{ backgroundColor: background, flexDirection: horizontal ? 'row' : 'column' }}>
      {blocks.map(({ stage, exercises: stageExercises, size }, index) => {
        const record = records[stage.id];
        return (
          <StageSlot
            key={stage.id}
            size={size}
            isRendered={visibleFrom <= index && index <= visibileTo}
            stage={stage}
            isUnlocked={isUnlocked(stages, index, records)}
            exercises={stageExercises}
            stageProgress={record}
            isFirst={index === 0}
            columnCount={columnCount}
            iconSize={iconSize}
          />
        );
      })}
      <LearningPathEnd
        currentProgress={stars}
        maxProgress={blocks.reduce((sum, block) => sum + block.exercises.length, 0)}
      />
    </View>
  );
});
