import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { AppText, type AppTextProps } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

interface ChipProps extends Pick<AppTextProps, 'rich'> {
  title: string;
  isChosen?: boolean;
  /** Whether only one chip of its group can be chosen. */
  isRadio?: boolean;
  testID?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  titleStyle?: AppTextProps['style'];
}

export const Chip = ({
  title,
  isChosen = false,
  isRadio = false,
  testID,
  rich,
  onPress,
  style,
  titleStyle,
}: ChipProps) => (
  <Pressable
    testID={testID}
    accessibilityRole={isRadio ? 'radio' : 'button'}
    accessibilityState={isRadio ? { checked: isChosen } : { selected: isChosen }}
    onPress={onPress}
    style={({ pressed }) => [
      styles.chip,
      isChosen && styles.chosen,
      pressed && styles.pressed,
      style,
    ]}
  >
    <AppText variant="body3" rich={rich} style={titleStyle}>
      {title}
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: 44,
    paddingVertical: 6,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.lavenderBlue,
  },
  chosen: { borderColor: colors.lightPeriwinkle, backgroundColor: colors.lightPeriwinkle },
  pressed: { opacity: 0.7 },
});
