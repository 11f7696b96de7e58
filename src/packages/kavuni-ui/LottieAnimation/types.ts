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
  /** Position from 0 to 1. If it is set, the animation doesn't play by itself. */
  progress?: number | Animated.Value | Animated.AnimatedInterpolation<number>;
  /** Called when an animation that doesn't loop has finished. */
  onFinish?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
