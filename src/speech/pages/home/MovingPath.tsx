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
import { lpCurrentStage, type StageFrame, trackOf, visibleArea } from '../../learningPath.ts';
import { SpeechLearningPath } from '../path/index.tsx';

export interface PathHandle {
  /** The list has moved, at a speed in points a millisecond. */
  move: (position: number, velocity: number) => void;
}

interface MovingPathProps {
  ref: Ref<PathHandle>;
  /** Gets where the child's stage begins: at first, for another child, and after its test. */
  onPlace?: (start: number) => void;
  horizontal?: boolean;
}

/** Draws the stages near the screen. As the list moves nothing else of the page is drawn anew. */
export function MovingPath({ ref, onPlace, horizontal }: MovingPathProps) {
  const window = useWindowDimensions();
  // The page scrolls along the longer side; the device may still be turning when it is made.
  const viewSize = Math.max(window.width, window.height);
  const height = Math.min(window.width, window.height);
  const [visible, setVisible] = useState({ from: 0, to: 1 });
  const asked = useRef(visible);
  const frames = useRef<StageFrame[]>([]);
  const offset = useRef(0);

  const update = useCallback(
    (velocity: number) => {
      const next = visibleArea(offset.current, viewSize, frames.current, velocity);
      if (next.from === asked.current.from && next.to === asked.current.to) return;
      asked.current = next;
      // There is half a view of time: no scroll waits for the drawing of a stage.
      startTransition(() => setVisible(next));
    },
    [viewSize],
  );

  const track = useAppSelector(trackOf);
  const placed = useRef<{ track: string; start: number }>(undefined);
  const latest = useRef({ track, onPlace });
  latest.current = { track, onPlace };
  const place = useCallback(() => {
    const { start } = frames.current[lpCurrentStage().index] ?? {};
    const { track, onPlace } = latest.current;
    if (start === undefined || !onPlace || placed.current?.track === track) return;
    placed.current = { track, start };
    offset.current = start;
    onPlace(start);
    update(0);
  }, [update]);

  const setFrames = useCallback(
    (next: StageFrame[]) => {
      const startsOf = (all: StageFrame[]) => all.map(({ start }) => start).join();
      const hasChanged = startsOf(next) !== startsOf(frames.current);
      frames.current = next;
      // The service has changed the path. A phone rounds where a list stands.
      if (hasChanged && placed.current && Math.abs(offset.current - placed.current.start) < 1)
        placed.current = undefined;
      place();
      update(0);
    },
    [place, update],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves the child's place
  useEffect(place, [track, place]);

  useImperativeHandle(
    ref,
    () => ({
      move(position, velocity) {
        offset.current = position;
        update(velocity);
      },
    }),
    [update],
  );

  return (
    <SpeechLearningPath
      horizontal={horizontal}
      iconSize={
        horizontal ? (height > 1000 ? 'large' : height < 800 ? 'small' : undefined) : undefined
      }
      visibleFrom={visible.from}
      visibileTo={visible.to}
      setFrames={setFrames}
    />
  );
}
