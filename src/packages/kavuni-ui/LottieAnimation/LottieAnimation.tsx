import LottieView, { type AnimationObject } from 'lottie-react-native';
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
  const plays = autoPlay && progress === undefined;
  // `autoPlay` stays on in the native view, which an iPhone uses again for the next animation.
  // With the drawing itself: a later effect waits while the app starts or loads a page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another animation begins anew
  useLayoutEffect(() => {
    if (plays) view.current?.play();
  }, [plays, source]);
  return (
    <AnimatedLottieView
      ref={view}
      source={source as AnimationObject}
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
