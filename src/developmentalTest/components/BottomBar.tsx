import { StyleSheet, View } from 'react-native';
import { colors, r } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { ScrollWithBar, type ScrollWithBarProps } from '#packages/kavuni-ui/ScrollWithBar.tsx';
import { WhiteGradient } from './WhiteGradient.tsx';

/** A scrolling page whose content fades out behind the buttons at the bottom. */
export const ScrollBehindBar = ({ bar, ...rest }: ScrollWithBarProps) => (
  <ScrollWithBar
    space={148}
    color={colors.lavenderBlue}
    barStyle={styles.bar}
    bar={
      <>
        <WhiteGradient />
        <View style={styles.touchShield} />
        {bar}
      </>
    }
    {...rest}
  />
);

interface PillButtonProps {
  title: string;
  onPress: () => void;
  testID?: string;
  color?: string;
  disabled?: boolean;
  disabledColor?: string;
}

export const PillButton = ({
  title,
  onPress,
  testID,
  color = colors.lavenderBlue,
  disabled = false,
  disabledColor = colors.greyishBrown25,
}: PillButtonProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [
      styles.pill,
      { backgroundColor: disabled ? disabledColor : color },
      pressed && styles.pressed,
    ]}
  >
    <AppText variant="buttonWhite">{title}</AppText>
  </Pressable>
);

const FADE_HEIGHT = 32;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingTop: FADE_HEIGHT,
    paddingBottom: r(16, 48, 48, 48),
    paddingHorizontal: 28,
  },
  // Catches touches beside buttons or on disabled ones, which would press content hidden behind the bar.
  touchShield: { position: 'absolute', top: FADE_HEIGHT, left: 0, right: 0, bottom: 0 },
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 400,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 24,
    borderRadius: 28,
  },
  pressed: { opacity: 0.8 },
});
