import type { StyleProp, ViewStyle } from 'react-native';

export interface LoopingVideoProps {
  source: number | string;
  style?: StyleProp<ViewStyle>;
}
