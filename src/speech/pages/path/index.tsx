import { memo, useEffect, useMemo } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import type { SpeechUser, Stage } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { useTheme } from '#packages/kavuni-ui/index.ts';
import { isUnlocked, lpSelector, type StageFrame, stageRecords } from '../../learningPath.ts';
import { LearningPathEnd } from './LearningPathEnd.tsx';
import { blocksOf, rowLength } from './layout.ts';
import { StageBlock, type StageBlockProps } from './StageBlock.tsx';

export interface SpeechLearningPathProps {
  /** The stages to draw; the others only keep their place. */
  visibleFrom: number;
  visibileTo: number;
  setFrames: (frames: StageFrame[]) => void;
  horizontal?: boolean;
  iconSize?: 'large' | 'small';
}

interface SlotProps extends StageBlockProps {
  size: number;
  isDrawn: boolean;
}

/** While the path moves, only the slots at its edges change. */
const Slot = memo(function Slot({ size, isDrawn, ...block }: SlotProps) {
  return (
    <View style={block.inRow ? { height: size } : { width: size }}>
      {isDrawn && <StageBlock {...block} />}
    </View>
  );
});

const countStars = (stages: readonly Stage[], records: SpeechUser['stages']): number =>
  stages
    .flatMap(({ id }) => Object.values(records[id]?.items ?? {}))
    .filter(({ stars }) => stars > 0).length;

/** The stages of the child's track, one after the other. */
export const SpeechLearningPath = memo(function SpeechLearningPath({
  visibleFrom,
  visibileTo,
  setFrames,
  horizontal = false,
  iconSize,
}: SpeechLearningPathProps) {
  const stages = useAppSelector(lpSelector);
  const exercises = useAppSelector((state) => state.speech.exercises);
  const told = useAppSelector((state) => state.speech.user.stages);
  const { background } = useTheme();
  const { width } = useWindowDimensions();
  const inRow = horizontal ? undefined : rowLength(width);

  const blocks = useMemo(() => blocksOf(stages, exercises, inRow), [stages, exercises, inRow]);
  useEffect(
    () => setFrames(blocks.map(({ start, end, size }) => ({ start, end, size }))),
    [blocks, setFrames],
  );
  const records = useMemo(() => stageRecords(stages, told), [stages, told]);
  const stars = useMemo(() => countStars(stages, records), [stages, records]);
  if (!stages.length || !exercises.length) return null;

  return (
    <View style={{ backgroundColor: background, flexDirection: horizontal ? 'row' : 'column' }}>
      {blocks.map(({ stage, exercises: shown, size }, index) => {
        const record = records[stage.id];
        return (
          <Slot
            key={stage.id}
            size={size}
            isDrawn={visibleFrom <= index && index <= visibileTo}
            stage={stage}
            isUnlocked={isUnlocked(stages, index, records)}
            exercises={shown}
            stageProgress={record}
            isFirst={index === 0}
            inRow={inRow}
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
