// Without its extension the name leads each platform to its own player.
export { LottieAnimation } from './LottieAnimation';
export type { AnimationSource, LottieAnimationProps } from './types.ts';
