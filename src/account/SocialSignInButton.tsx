import { StyleSheet, View } from 'react-native';
import { IS_SMALL } from '#app/constants/layout.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';

interface SocialSignInButtonProps {
  backgroundColor: string;
  textColor: string;
  icon: IconName;
  text: string;
  onPress: () => void;
  testID?: string;
  disabled?: boolean;
}

/** Button colours and icons that the providers prescribe. */
export const providerStyles = {
  google: { backgroundColor: '#EA4335', textColor: 'white', icon: 'google' },
  apple: { backgroundColor: 'white', textColor: 'black', icon: 'apple-brand' },
  facebook: { backgroundColor: '#1877F2', textColor: 'white', icon: 'facebook' },
} as const;

/** For light backgrounds, on which Apple's white button would not be visible. */
export const providerStylesOnLight = {
  ...providerStyles,
  apple: { ...providerStyles.apple, backgroundColor: 'black', textColor: 'white' },
} as const;

export type SocialProvider = keyof typeof providerStyles;

export const continueTexts = {
  google: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithGoogle',
  apple: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithApple',
  facebook: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithFacebook',
} as const;

export function SocialSignInButton({
  backgroundColor,
  textColor,
  icon,
  text,
  onPress,
  testID,
  disabled,
}: SocialSignInButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor }, pressed && styles.pressed]}
    >
      <Icon name={icon} size={21} color={textColor} style={styles.icon} />
      <KavuniText maxFontSizeMultiplier={1.2} style={[styles.text, { color: textColor }]}>
        {text}
      </KavuniText>
      <View style={styles.spacer} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: IS_SMALL ? 10 : 16,
    borderRadius: 30,
  },
  pressed: { opacity: 0.75 },
  icon: { marginLeft: 16 },
  text: {
    flex: 1,
    marginVertical: IS_SMALL ? 10 : 17,
    fontFamily: 'Nunito-ExtraBold',
    fontSize: IS_SMALL ? 17 : 19,
    textAlign: 'center',
  },
  // About as wide as the icon and its margin, so that the text is centred in the button.
  spacer: { width: 38, height: 22 },
});
