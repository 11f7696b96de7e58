import { type Ref, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView as WebScrollView } from 'react-native-web';
import { shell } from '../modules/bridge.ts';

type Scroller = { getScrollableNode(): HTMLElement };
type Props = ScrollViewProps & { ref?: Ref<Scroller> };

const SPEED_WINDOW_MS = 60;

/** Android reports the velocity of the finger, iOS that of the scroll offset, which has the opposite sign. */
const speedSign = () => (shell().device.platform === 'ios' ? -1 : 1);

/** Calls `onEnd` after each drag, with its speed in points per millisecond. Browsers have no such event. */
function watchDrags(list: HTMLElement, onEnd: (speed: { x: number; y: number }) => void) {
  let points: { x: number; y: number; time: number }[] = [];
  const addPoint = (event: Event) => {
    const { clientX: x, clientY: y } =
      event instanceof MouseEvent ? event : ((event as TouchEvent).changedTouches[0] as Touch);
    points.push({ x, y, time: event.timeStamp });
  };
  const start = (event: Event) => {
    points = [];
    addPoint(event);
  };
  const move = (event: Event) => points.length > 0 && addPoint(event);
  const end = ({ timeStamp }: Event) => {
    const lastPoint = points.at(-1);
    const firstPoint = points.find(({ time }) => timeStamp - time < SPEED_WINDOW_MS);
    const hasMoved = points.length > 1;
    points = [];
    if (!hasMoved || !lastPoint) return;
    const time = firstPoint ? lastPoint.time - firstPoint.time : 0;
    const speed = (from: number, to: number) => (time > 0 ? (speedSign() * (to - from)) / time : 0);
    onEnd({ x: speed(firstPoint?.x ?? 0, lastPoint.x), y: speed(firstPoint?.y ?? 0, lastPoint.y) });
  };
  const listeners = [
    ['touchstart', list, start],
    ['touchmove', list, move],
    ['touchend', list, end],
    ['mousedown', list, start],
    ['mousemove', window, move],
    ['mouseup', window, end],
  ] as const;
  for (const [type, target, listener] of listeners)
    target.addEventListener(type, listener, { passive: true });
  return () => {
    for (const [type, target, listener] of listeners) target.removeEventListener(type, listener);
  };
}

export function ScrollView({ onScrollEndDrag, ref, ...props }: Props) {
  const scroller = useRef<Scroller>(null);
  const latestOnEnd = useRef(onScrollEndDrag);
  latestOnEnd.current = onScrollEndDrag;
  const isWatched = onScrollEndDrag !== undefined;
  useEffect(() => {
    const list = scroller.current?.getScrollableNode();
    if (!isWatched || !list) return;
    return watchDrags(list, (velocity) =>
      latestOnEnd.current?.({ nativeEvent: { velocity } } as never),
    );
  }, [isWatched]);
  const setRef = useCallback(
    (instance: Scroller | null) => {
      scroller.current = instance;
      if (typeof ref === 'function') return ref(instance);
      if (ref) ref.current = instance;
    },
    [ref],
  );
  return <WebScrollView {...props} ref={setRef as never} />;
}
