import { type StyleProp, View, type ViewStyle } from 'react-native';
import { colors, FAMILY_MARGIN } from '#app/constants/layout.ts';

interface DividerProps {
  thick?: boolean;
  inset?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Divider({ thick, inset, style }: DividerProps) {
  return (
    <View
      style={[
        thick
          ? { height: 20, backgroundColor: colors.whiteTwo }
          : { height: 1, backgroundColor: colors.whiteThree },
        inset && { marginHorizontal: FAMILY_MARGIN },
        style,
      ]}
    />
  );
}
