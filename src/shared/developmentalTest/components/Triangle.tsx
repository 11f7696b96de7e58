import { type StyleProp, View, type ViewStyle } from 'react-native';

interface TriangleProps {
  color: string;
  width: number;
  height: number;
  direction: 'up' | 'down';
  style?: StyleProp<ViewStyle>;
}

export const Triangle = ({ color, width, height, direction, style }: TriangleProps) => (
  <View
    style={[
      {
        width: 0,
        height: 0,
        borderStyle: 'solid',
        borderLeftWidth: width / 2,
        borderRightWidth: width / 2,
        borderLeftColor: 'transparent',
        borderRightColor: 'transparent',
      },
      direction === 'up'
        ? { borderBottomWidth: height, borderBottomColor: color }
        : { borderTopWidth: height, borderTopColor: color },
      style,
    ]}
  />
);
