import { type ComponentProps, useEffect, useState } from 'react';
import { Animated } from 'react-native';

interface SlidingProps extends ComponentProps<typeof Animated.View> {
  /** The natively driven value that moves the view. */
  by: Animated.Value;
  /** Final `translateY` of the animation; `undefined` while the view is hidden or slides out. */
  restsAt?: number;
}

/**
 * A view with buttons that slides in. When a finger moves on a button, React Native checks whether
 * the finger is still where React last rendered the button, and cancels the press if not. React
 * learns the position of a natively driven view only when the animation has ended. So this
 * component sets the final position beforehand.
 */
export function Sliding({ by, restsAt, ...viewProps }: SlidingProps) {
  // Until the animation's first step, `restsAt` would show the view at its final position.
  const [isDriven, setDriven] = useState(false);
  useEffect(() => {
    if (isDriven) return;
    const listener = by.addListener(() => setDriven(true));
    return () => by.removeListener(listener);
  }, [by, isDriven]);
  const finalPosition = isDriven &&
    restsAt !== undefined && {
      passthroughAnimatedPropExplicitValues: { style: { transform: [{ translateY: restsAt }] } },
    };
  return <Animated.View {...viewProps} {...finalPosition} />;
}
