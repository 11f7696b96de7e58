import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Icon, Row, useTheme } from '#packages/kavuni-ui/index.ts';

interface RowButtonProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** The last row of a card, which opens a page with more details. */
export function RowButton(props: RowButtonProps) {
  const { disabledContrast } = useTheme();
  return (
    <Row
      {...props}
      accessibilityRole="button"
      divider="top"
      RightElement={<Icon name="chevron-right" size={21} color={disabledContrast} />}
    />
  );
}
