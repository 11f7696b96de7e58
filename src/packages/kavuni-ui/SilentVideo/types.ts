import type { StyleProp, ViewStyle } from 'react-native';

export interface SilentVideoProps {
  source: number | string;
  fit?: 'cover' | 'contain';
  /** Without it the video loops. It is told too when the video cannot be played. */
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
