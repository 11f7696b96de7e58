import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

export const SWITCH_IMAGE_SIZE = IS_IPAD ? 45 : 28;

interface ModeSwitchButtonProps {
  image: ReactNode;
  title: string;
  switchText: string;
  onPress: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

export function ModeSwitchButton({
  image,
  title,
  switchText,
  onPress,
  testID,
  style,
}: ModeSwitchButtonProps) {
  // Whether the small text comes before or after the title depends on the language
  const position = t('HeaderButton.position');
  const smallText = (isPulledUp: boolean) => (
    <AppText allowFontScaling={false} style={[styles.switchText, isPulledUp && styles.pulledUp]}>
      {switchText}
    </AppText>
  );
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={(position === 'after' ? [title, switchText] : [switchText, title]).join(
        ' ',
      )}
      testID={testID}
      onPress={onPress}
      android_ripple={{ color: 'white' }}
      style={({ pressed }) => [styles.pill, IS_IOS && pressed && { opacity: 0.6 }, style]}
    >
      <View style={styles.circle}>{image}</View>
      <View style={styles.texts}>
        {position === 'before' && smallText(false)}
        <AppText bold allowFontScaling={false} style={[styles.title, styles.pulledUp]}>
          {title}
        </AppText>
        {position === 'after' && smallText(true)}
      </View>
    </Pressable>
  );
}

const BLUE = 'rgb(0, 171, 255)';

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 60,
    overflow: 'hidden',
    backgroundColor: BLUE,
  },
  circle: { padding: 12, borderRadius: 60, backgroundColor: BLUE },
  texts: { paddingRight: 20 },
  title: { fontSize: IS_IPAD ? 24 : 20, color: 'white' },
  switchText: { fontSize: IS_IPAD ? 14 : 12, color: 'white' },
  pulledUp: { marginTop: -5 },
});
