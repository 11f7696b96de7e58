import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from './theme.tsx';

const SIZES = { hairline: StyleSheet.hairlineWidth, thin: 1, normal: 2, bold: 4, xxbold: 8 };

const POSITIONS = {
  full: {},
  center: { marginHorizontal: 16 },
  left: { marginRight: 16 },
  right: { marginLeft: 16 },
};

interface DividerProps {
  size?: keyof typeof SIZES | number;
  position?: keyof typeof POSITIONS;
  style?: StyleProp<ViewStyle>;
}

export function Divider({ size = 'normal', position = 'full', style }: DividerProps) {
  const { divider } = useTheme();
  const height = typeof size === 'number' ? size : SIZES[size];
  return <View style={[POSITIONS[position], { height, backgroundColor: divider }, style]} />;
}
