import type { StyleProp, ViewStyle } from 'react-native';

export interface SilentVideoProps {
  source: number | string;
  fit?: 'cover' | 'contain';
  /** Called when the video has ended or can't be played. Without `onEnd`, the video loops. */
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
