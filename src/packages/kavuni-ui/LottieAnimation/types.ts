import type { Animated, StyleProp, ViewStyle } from 'react-native';

export type AnimationSource = {
  v: string;
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  assets: unknown[];
  layers: unknown[];
};

export type LottieAnimationProps = {
  source: AnimationSource;
  autoPlay?: boolean;
  loop?: boolean;
  /** From 0 to 1. Whoever gives it moves the animation; it then does not play by itself. */
  progress?: number | Animated.Value | Animated.AnimatedInterpolation<number>;
  /** Called when an animation that does not loop has played to its end. */
  onFinish?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
