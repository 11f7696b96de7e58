import { type ComponentProps, useEffect, useReducer } from 'react';
import { Animated } from 'react-native';

/** No list stands still for that long while it moves, in ms. */
const REST = 100;

interface ListHeaderProps extends ComponentProps<typeof Animated.View> {
  /** The offset of the list, if one moves the header with the native driver. */
  scroll?: Animated.Value;
}

/**
 * A header with buttons, or one of them, which moves with a list. React Native takes a finger that moves for gone if
 * React drew the button elsewhere. It has the header drawn anew when a finger has moved the list;
 * after each other move, like one to another tab's place, this does.
 */
export function ListHeader({ scroll, ...view }: ListHeaderProps) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    if (!scroll) return;
    let timer: ReturnType<typeof setTimeout>;
    const step = scroll.addListener(() => {
      clearTimeout(timer);
      timer = setTimeout(redraw, REST);
    });
    return () => {
      clearTimeout(timer);
      scroll.removeListener(step);
    };
  }, [scroll]);
  return <Animated.View {...view} />;
}
