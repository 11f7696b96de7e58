import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors, FAMILY_MARGIN, IS_IOS, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { goBack as goBackInApp, navigate } from '#app/navigation/service.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';

const MODES = {
  back: { icon: 'chevron-left', label: 'kavuni.packages.kavuni-ui.navigation_tsx.goBack' },
  close: { icon: 'xmark', label: 'parentalZone.cancelText' },
  menu: { icon: 'gear', label: 'kavuni.family.routes_tsx.settings' },
} as const;

interface TopBarProps {
  mode: keyof typeof MODES;
  title?: string;
  showLogo?: boolean;
  /** Colour of the title and of the button's background. */
  tintColor?: string;
  backgroundColor?: string;
  /** At most 48 by 48 points. It handles its own presses. */
  rightComponent?: ReactNode;
  /** Action of the back or close button. By default the app goes back one page. */
  goBack?: () => void;
  /** Called after the button's own action. */
  leftPressCallback?: () => void;
  /** Shows an empty bar, to keep its space. */
  showAsTemplate?: boolean;
}

const TOP_PADDING = IS_IPAD ? 20 : IS_X ? 34 : IS_IOS ? 20 : 0;
const BUTTON_SIZE = 48;
const HEIGHT = BUTTON_SIZE + FAMILY_MARGIN;

export function TopBar({
  mode,
  title,
  showLogo,
  tintColor = colors.lighterPurple,
  backgroundColor,
  rightComponent,
  goBack = goBackInApp,
  leftPressCallback,
  showAsTemplate,
}: TopBarProps) {
  const handlePress = () => {
    SpeechSoundController.playBack();
    if (mode === 'menu') navigate('ParentalGate', { page: 'NewSettings', action: 'navigate' });
    else goBack();
    leftPressCallback?.();
  };
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      {!showAsTemplate && (
        <>
          {title ? (
            <AppText
              variant="display1"
              allowFontScaling={false}
              accessibilityRole="header"
              style={[styles.title, { color: tintColor }]}
            >
              {title}
            </AppText>
          ) : (
            showLogo && (
              <Image source={pictures.speechAppName} resizeMode="contain" style={styles.logo} />
            )
          )}
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t(MODES[mode].label)}
            testID={`topBarLeftButton-${mode}`}
            onPress={handlePress}
            style={({ pressed }) => [
              styles.button,
              styles.left,
              { backgroundColor: tintColor, opacity: pressed ? 0.6 : 1 },
            ]}
          >
            <Icon name={MODES[mode].icon} size={24} color="white" />
          </Pressable>
          {rightComponent && <View style={[styles.button, styles.right]}>{rightComponent}</View>}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: HEIGHT + TOP_PADDING,
    paddingTop: TOP_PADDING,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: {
    fontFamily: 'Nunito-ExtraBold',
    textAlign: 'center',
    marginHorizontal: IS_IPAD ? 0 : 60,
  },
  logo: { height: 36, width: 160 },
  button: {
    position: 'absolute',
    top: TOP_PADDING + FAMILY_MARGIN / 2,
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
  left: { left: FAMILY_MARGIN / 2 },
  right: { right: FAMILY_MARGIN / 2 },
});
