import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { type Ref, useEffect, useRef } from 'react';
import { Animated, View } from 'react-native';
import type { LottieAnimationProps } from './types.ts';

type PlayerProps = Omit<LottieAnimationProps, 'progress'> & {
  progress?: number;
  /** An animated value moves its component only while that hands on the ref. */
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
  const box = useRef<View>(null);
  const player = useRef<AnimationItem>(null);
  const finish = useRef(onFinish);
  finish.current = onFinish;
  const driven = progress !== undefined;

  useEffect(() => {
    const item = lottie.loadAnimation({
      container: box.current as unknown as Element,
      renderer: 'svg',
      loop,
      autoplay: autoPlay && !driven,
      // The player writes into the data it is given.
      animationData: structuredClone(source),
    });
    item.addEventListener('complete', () => finish.current?.());
    player.current = item;
    return () => item.destroy();
  }, [source, loop, autoPlay, driven]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new player starts at frame 0
  useEffect(() => {
    if (progress === undefined) return;
    const frames = source.op - source.ip;
    // Layers end before the last frame's end, so 1 has to stay just inside.
    const frame = Math.min(Math.max(progress, 0) * frames, frames - 0.01);
    player.current?.goToAndStop(frame, true);
  }, [progress, source, loop, autoPlay]);

  return (
    <View ref={ref} style={style} testID={testID}>
      <View ref={box} style={{ flex: 1 }} />
    </View>
  );
}

const AnimatedPlayer = Animated.createAnimatedComponent(Player);

export function LottieAnimation(props: LottieAnimationProps) {
  return <AnimatedPlayer {...props} />;
}
