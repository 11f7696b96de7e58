import LottieView from 'lottie-react-native';
import { useLayoutEffect, useRef } from 'react';
import { Animated } from 'react-native';
import type { LottieAnimationProps } from './types.ts';

const AnimatedLottieView = Animated.createAnimatedComponent(LottieView);

export function LottieAnimation({
  source,
  autoPlay = false,
  loop = true,
  progress,
  onFinish,
  style,
  testID,
}: LottieAnimationProps) {
  const view = useRef<LottieView>(null);
  const shouldPlay = autoPlay && progress === undefined;
  // Calls `play` instead of setting `autoPlay`: iOS reuses the native view, and `autoPlay` would
  // stay set for the next animation. `useEffect` would run late while the app starts or loads a
  // page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `source` has to be started
  useLayoutEffect(() => {
    if (shouldPlay) view.current?.play();
  }, [shouldPlay, source]);
  return (
    <AnimatedLottieView
      ref={view}
      source={source}
      loop={loop}
      progress={progress}
      onAnimationFinish={(isCancelled: boolean) => {
        if (!isCancelled) onFinish?.();
      }}
      style={style}
      testID={testID}
    />
  );
}
