import { type ComponentProps, useEffect, useState } from 'react';
import { Animated } from 'react-native';

interface SlidingProps extends ComponentProps<typeof Animated.View> {
  /** The natively driven value that moves the view. */
  animatedValue: Animated.Value;
  /** Final `translateY` of the animation; `undefined` while the view is hidden or slides out. */
  finalTranslateY?: number;
}

/**
 * A view with buttons that slides in. React Native cancels a press if the finger moves and is not
 * where React last rendered the button. React learns the position of a natively driven view only
 * when the animation has ended. So this component sets the final position beforehand.
 */
export function Sliding({ animatedValue, finalTranslateY, ...viewProps }: SlidingProps) {
  // Until the animation's first step, `finalTranslateY` would show the view at its final position.
  const [isDriven, setDriven] = useState(false);
  useEffect(() => {
    if (isDriven) return;
    const listener = animatedValue.addListener(() => setDriven(true));
    return () => animatedValue.removeListener(listener);
  }, [animatedValue, isDriven]);
  const finalPosition = isDriven &&
    finalTranslateY !== undefined && {
      passthroughAnimatedPropExplicitValues: {
        style: { transform: [{ translateY: finalTranslateY }] },
      },
    };
  return <Animated.View {...viewProps} {...finalPosition} />;
}
