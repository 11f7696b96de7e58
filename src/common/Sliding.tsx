import { type ComponentProps, useEffect, useState } from 'react';
import { Animated } from 'react-native';

interface SlidingProps extends ComponentProps<typeof Animated.View> {
  /** What moves it, with the native driver. */
  by: Animated.Value;
  /** The `translateY` that it comes to rest with; none while it is away or leaves. */
  restsAt?: number;
}

/**
 * A view that slides in with buttons on it. While a finger moves on a button, React Native compares
 * it with the button's place as React drew it, which follows a natively driven view only when that
 * has stopped: until then each touch would be lost. So React is told the end of the way beforehand.
 */
export function Sliding({ by, restsAt, ...view }: SlidingProps) {
  // Before its first step the phone would show the view where React draws it.
  const [isDriven, setDriven] = useState(false);
  useEffect(() => {
    if (isDriven) return;
    const step = by.addListener(() => setDriven(true));
    return () => by.removeListener(step);
  }, [by, isDriven]);
  const drawn = isDriven &&
    restsAt !== undefined && {
      passthroughAnimatedPropExplicitValues: { style: { transform: [{ translateY: restsAt }] } },
    };
  return <Animated.View {...view} {...drawn} />;
}
