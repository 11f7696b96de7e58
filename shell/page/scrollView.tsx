import { type Ref, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView as WebScrollView } from 'react-native-web';
import { shell } from '../modules/bridge.ts';

type Scroller = { getScrollableNode(): HTMLElement };
type Props = ScrollViewProps & { ref?: Ref<Scroller> };

const LATEST = 60;

/** Android tells how fast the finger moved, iOS how fast the list did: the other way. */
const direction = () => (shell().device.platform === 'ios' ? -1 : 1);

/** Tells the end of each drag and its speed, in points a millisecond, which a browser does not. */
function watchDrags(list: HTMLElement, onEnd: (speed: { x: number; y: number }) => void) {
  let path: { x: number; y: number; time: number }[] = [];
  const add = (event: Event) => {
    const { clientX: x, clientY: y } =
      event instanceof MouseEvent ? event : ((event as TouchEvent).changedTouches[0] as Touch);
    path.push({ x, y, time: event.timeStamp });
  };
  const start = (event: Event) => {
    path = [];
    add(event);
  };
  const move = (event: Event) => path.length > 0 && add(event);
  const end = ({ timeStamp }: Event) => {
    const last = path.at(-1);
    const first = path.find(({ time }) => timeStamp - time < LATEST);
    const hasMoved = path.length > 1;
    path = [];
    if (!hasMoved || !last) return;
    const time = first ? last.time - first.time : 0;
    const speed = (from: number, to: number) => (time > 0 ? (direction() * (to - from)) / time : 0);
    onEnd({ x: speed(first?.x ?? 0, last.x), y: speed(first?.y ?? 0, last.y) });
  };
  const listeners = [
    ['touchstart', list, start],
    ['touchmove', list, move],
    ['touchend', list, end],
    ['mousedown', list, start],
    ['mousemove', window, move],
    ['mouseup', window, end],
  ] as const;
  for (const [type, where, listen] of listeners)
    where.addEventListener(type, listen, { passive: true });
  return () => {
    for (const [type, where, listen] of listeners) where.removeEventListener(type, listen);
  };
}

export function ScrollView({ onScrollEndDrag, ref, ...props }: Props) {
  const scroller = useRef<Scroller>(null);
  const tell = useRef(onScrollEndDrag);
  tell.current = onScrollEndDrag;
  const isWatched = onScrollEndDrag !== undefined;
  useEffect(() => {
    const list = scroller.current?.getScrollableNode();
    if (!isWatched || !list) return;
    return watchDrags(list, (velocity) => tell.current?.({ nativeEvent: { velocity } } as never));
  }, [isWatched]);
  const hold = useCallback(
    (held: Scroller | null) => {
      scroller.current = held;
      if (typeof ref === 'function') return ref(held);
      if (ref) ref.current = held;
    },
    [ref],
  );
  return <WebScrollView {...props} ref={hold as never} />;
}
