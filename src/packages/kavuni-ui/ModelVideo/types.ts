import type { StyleProp, ViewStyle } from 'react-native';

export interface ModelVideoProps {
  /** Of the film; one of the phone's own files begins with "file://". */
  source: string;
  /** Stands there until the film can be seen. */
  poster?: string;
  paused: boolean;
  /** 1 is the normal speed. */
  rate?: number;
  onLoad?: () => void;
  onReadyForDisplay?: () => void;
  style?: StyleProp<ViewStyle>;
}
