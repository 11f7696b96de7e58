import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { type Ref, useEffect, useRef } from 'react';
import { Animated, View } from 'react-native';
import { useLatest } from '../useLatest.ts';
import type { LottieAnimationProps } from './types.ts';

type PlayerProps = Omit<LottieAnimationProps, 'progress'> & {
  progress?: number;
  /** `Animated` updates a component only if the component passes on this ref. */
  ref?: Ref<View>;
};

function Player({
  source,
  autoPlay = false,
  loop = true,
  progress,
  onFinish,
  style,
  testID,
  ref,
}: PlayerProps) {
  const container = useRef<View>(null);
  const player = useRef<AnimationItem>(null);
  const onFinishRef = useLatest(onFinish);
  const hasProgress = progress !== undefined;

  useEffect(() => {
    const animation = lottie.loadAnimation({
      container: container.current as unknown as Element,
      renderer: 'svg',
      loop,
      autoplay: autoPlay && !hasProgress,
      // The player modifies the data that it gets
      animationData: structuredClone(source),
    });
    animation.addEventListener('complete', () => onFinishRef.current?.());
    player.current = animation;
    return () => animation.destroy();
  }, [source, loop, autoPlay, hasProgress]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new player starts at frame 0
  useEffect(() => {
    if (progress === undefined) return;
    const frames = source.op - source.ip;
    // At the very end, no layer is visible any more: stop just before it
    const frame = Math.min(Math.max(progress, 0) * frames, frames - 0.01);
    player.current?.goToAndStop(frame, true);
  }, [progress, source, loop, autoPlay]);

  return (
    <View ref={ref} style={style} testID={testID}>
      <View ref={container} style={{ flex: 1 }} />
    </View>
  );
}

const AnimatedPlayer = Animated.createAnimatedComponent(Player);

export function LottieAnimation(props: LottieAnimationProps) {
  return <AnimatedPlayer {...props} />;
}
