import type { ReactNode } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, IconButton, Pressable, TextButton } from '#packages/kavuni-ui/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

/** Moves a view in from the right edge (0) to its place (1), and out at the left edge (2). */
export function useSlide(anim: Animated.Value) {
  const { width } = useWindowDimensions();
  const translateX = anim.interpolate({
    inputRange: [0, 1, 2],
    outputRange: [width, 0, -width],
  });
  return { transform: [{ translateX }] };
}

interface SexyContainerProps {
  title?: string;
  backgroundColor?: string;
  anim: Animated.Value;
  /** Whether the next button is enabled. */
  valid?: boolean;
  onNextPress?: () => void;
  onBackPress?: () => void;
  disableBack?: boolean;
  topRowText?: string;
  /** Called by the button for a forgotten password, which is hidden without this. */
  onRightButton?: () => void;
  buttonFollowsAnim?: boolean;
  noNextButton?: boolean;
  children?: ReactNode;
}

/** A page of `ShadowContinueEmail`. */
export function SexyContainer({
  title,
  backgroundColor = '#3498db',
  anim,
  valid = true,
  onNextPress,
  onBackPress,
  disableBack = false,
  topRowText,
  onRightButton,
  buttonFollowsAnim = false,
  noNextButton = false,
  children,
}: SexyContainerProps) {
  const slide = useSlide(anim);
  const opacity = anim.interpolate({
    inputRange: [0, 0.7, 1, 1.3, 2],
    outputRange: [0, 0, 1, 0, 0],
  });
  const rise = anim.interpolate({ inputRange: [0, 1, 2], outputRange: [0, -200, 0] });
  return (
    <SafeAreaView style={[styles.page, { backgroundColor }]}>
      <KeyboardAvoidingView behavior="padding" enabled={IS_IOS} style={styles.page}>
        <Animated.View style={[styles.top, { opacity }]}>
          <Pressable
            testID="backButton"
            accessibilityRole="button"
            accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
            hitSlop={16}
            style={styles.back}
            onPress={onBackPress}
          >
            {!disableBack && <Icon name="chevron-left" size={28} color="white" />}
            {topRowText && <AppText style={styles.topText}>{topRowText}</AppText>}
          </Pressable>
          {onRightButton && (
            <TextButton
              size="small"
              textColor="white"
              title={t('boarding.forgotPassword')}
              onPress={onRightButton}
            />
          )}
        </Animated.View>
        {title && (
          <Animated.View style={slide}>
            <AppText
              variant="display3"
              bold
              allowFontScaling={false}
              accessibilityRole="header"
              style={styles.title}
            >
              {title}
            </AppText>
          </Animated.View>
        )}
        <View style={styles.page}>{children}</View>
        {!noNextButton && (
          <Animated.View
            style={[
              styles.next,
              !valid && styles.disabled,
              buttonFollowsAnim && { transform: [{ translateY: rise }] },
            ]}
          >
            <IconButton
              testID="nextButton"
              size="large"
              disabled={!valid}
              accessibilityLabel={t('done')}
              Icon={<Icon name="arrow-right" color={backgroundColor} />}
              style={styles.nextButton}
              onPress={onNextPress}
            />
          </Animated.View>
        )}
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 64,
    paddingHorizontal: 24,
  },
  back: { flexDirection: 'row', alignItems: 'center' },
  topText: { marginLeft: 12, color: 'white' },
  title: { marginHorizontal: 24, marginBottom: 24, fontSize: 32, color: 'white' },
  next: { position: 'absolute', right: 24, bottom: 24 },
  disabled: { opacity: 0.5 },
  nextButton: { backgroundColor: 'white' },
});
