import { type ComponentProps, useEffect, useState } from 'react';
import { Animated } from 'react-native';

interface SlidingProps extends ComponentProps<typeof Animated.View> {
  /** The value that moves the view, driven natively. */
  by: Animated.Value;
  /** The final `translateY`; `undefined` while the view is hidden or slides out. */
  restsAt?: number;
}

/**
 * A view with buttons that slides in. React Native cancels a press when the finger moves and the button isn't
 * where React last rendered it. For a natively driven view React learns the position only when the animation
 * has ended, so this sets the final position beforehand.
 */
export function Sliding({ by, restsAt, ...view }: SlidingProps) {
  // Before the animation's first step the view would be shown at its final position.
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
  return <Animated.View {...view} {...finalPosition} />;
}
