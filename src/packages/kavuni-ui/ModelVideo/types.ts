import type { StyleProp, ViewStyle } from 'react-native';

export interface ModelVideoProps {
  /** URL. That of a local file begins with `file://`. */
  source: string;
  /** URL of an image that is shown until the video is ready. */
  poster?: string;
  paused: boolean;
  /** 1 is the normal speed. */
  rate?: number;
  onLoad?: () => void;
  onReadyForDisplay?: () => void;
  style?: StyleProp<ViewStyle>;
}
