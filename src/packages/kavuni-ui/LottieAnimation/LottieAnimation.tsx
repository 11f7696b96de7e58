import LottieView, { type AnimationObject } from 'lottie-react-native';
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
  return (
    <AnimatedLottieView
      source={source as AnimationObject}
      autoPlay={autoPlay && progress === undefined}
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
