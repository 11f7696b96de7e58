import type { Animated } from 'react-native';
import microphone from '#assets/animations/microphone.json';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

/** `anim` is a loudness from 0 to 1. */
export const MicrophoneAnimation = ({ anim }: { anim: Animated.Value | number }) => (
  <LottieAnimation
    source={microphone}
    progress={anim}
    style={{ width: 120, height: 120, alignSelf: 'center' }}
  />
);
