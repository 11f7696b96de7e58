import { type ComponentProps, useEffect, useReducer } from 'react';
import { Animated } from 'react-native';

/** A list that reports no scrolling for this long has stopped. */
const SCROLL_END_MS = 100;

interface ListHeaderProps extends ComponentProps<typeof Animated.View> {
  /** The list's scroll offset, if it moves the header through the native driver. */
  scroll?: Animated.Value;
}

/**
 * A header with buttons that moves with a list. React Native cancels a press if the finger moves
 * and is not where React last rendered the button. React learns the new position after the user has
 * scrolled, but not after code has scrolled, for example when the tab changes. So this component
 * renders the header again whenever the list stops.
 */
export function ListHeader({ scroll, ...viewProps }: ListHeaderProps) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    if (!scroll) return;
    let timer: ReturnType<typeof setTimeout>;
    const listener = scroll.addListener(() => {
      clearTimeout(timer);
      timer = setTimeout(rerender, SCROLL_END_MS);
    });
    return () => {
      clearTimeout(timer);
      scroll.removeListener(listener);
    };
  }, [scroll]);
  return <Animated.View {...viewProps} />;
}
