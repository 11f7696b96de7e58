import {
  type Ref,
  startTransition,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { useWindowDimensions } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { lpCurrentStage, pathKeyOf, type StageFrame, visibleArea } from '../../learningPath.ts';
import { SpeechLearningPath } from '../path/index.tsx';

export interface PathHandle {
  /** Call this when the list has scrolled. `velocity` is in points per ms. */
  onScroll: (position: number, velocity: number) => void;
}

interface MovingPathProps {
  ref: Ref<PathHandle>;
  /**
   * Called with the scroll offset of the child's current stage: on first layout, for another child, and
   * after the developmental test. Also when the stages have changed, unless the user has scrolled.
   */
  onCurrentStage?: (stageOffset: number) => void;
  horizontal?: boolean;
}

/**
 * Renders only the stages near the screen. It keeps their indexes in its own state, so that showing other
 * stages doesn't render the whole page.
 */
export function MovingPath({ ref, onCurrentStage, horizontal }: MovingPathProps) {
  const window = useWindowDimensions();
  // The page scrolls along the longer side. On mount the device may still be rotating.
  const viewSize = Math.max(window.width, window.height);
  const height = Math.min(window.width, window.height);
  const [visibleStages, setVisibleStages] = useState({ from: 0, to: 1 });
  const requestedStages = useRef(visibleStages);
  const stageFrames = useRef<StageFrame[]>([]);
  const scrollOffset = useRef(0);

  const updateVisibleStages = useCallback(
    (velocity: number) => {
      const next = visibleArea(scrollOffset.current, viewSize, stageFrames.current, velocity);
      if (next.from === requestedStages.current.from && next.to === requestedStages.current.to)
        return;
      requestedStages.current = next;
      // Scrolling need not wait for the new stages, as they are rendered half a screen ahead.
      startTransition(() => setVisibleStages(next));
    },
    [viewSize],
  );

  const pathKey = useAppSelector(pathKeyOf);
  /** The last call of `onCurrentStage`. */
  const lastReport = useRef<{ pathKey: string; stageOffset: number }>(undefined);
  const latest = useLatest({ pathKey, onCurrentStage });
  const reportCurrentStage = useCallback(() => {
    const { start: stageOffset } = stageFrames.current[lpCurrentStage().index] ?? {};
    const { pathKey, onCurrentStage } = latest.current;
    if (stageOffset === undefined || !onCurrentStage || lastReport.current?.pathKey === pathKey)
      return;
    lastReport.current = { pathKey, stageOffset };
    scrollOffset.current = stageOffset;
    onCurrentStage(stageOffset);
    updateVisibleStages(0);
  }, [updateVisibleStages]);

  const setFrames = useCallback(
    (next: StageFrame[]) => {
      const joinStarts = (frames: StageFrame[]) => frames.map(({ start }) => start).join();
      const haveStagesMoved = joinStarts(next) !== joinStarts(stageFrames.current);
      stageFrames.current = next;
      // Follow the current stage if the user hasn't scrolled. Phones round the offset, hence "< 1".
      if (
        haveStagesMoved &&
        lastReport.current &&
        Math.abs(scrollOffset.current - lastReport.current.stageOffset) < 1
      )
        lastReport.current = undefined;
      reportCurrentStage();
      updateVisibleStages(0);
    },
    [reportCurrentStage, updateVisibleStages],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `pathKey` may change the current stage
  useEffect(reportCurrentStage, [pathKey, reportCurrentStage]);

  useImperativeHandle(
    ref,
    () => ({
      onScroll(position, velocity) {
        scrollOffset.current = position;
        updateVisibleStages(velocity);
      },
    }),
    [updateVisibleStages],
  );

  return (
    <SpeechLearningPath
      horizontal={horizontal}
      iconSize={
        horizontal ? (height > 1000 ? 'large' : height < 800 ? 'small' : undefined) : undefined
      }
      visibleFrom={visibleStages.from}
      visibileTo={visibleStages.to}
      setFrames={setFrames}
    />
  );
}
