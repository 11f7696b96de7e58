import { type ReactNode, useState } from 'react';
import { Animated, Dimensions, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IOS, IS_IPAD, IS_SMALL } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { KavuniText, TextButton, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { Backdrop, type Film } from './Backdrop.tsx';
import { isFamilyBesideText, isFamilyUnderButton } from './filmPlace.ts';
import { PrivacyLine } from './PrivacyLine.tsx';

/** Height of the buttons that are hidden at first. */
const HIDDEN_HEIGHT = IS_SMALL ? 165 : 230;

const MAX_COLUMN_WIDTH = 400;

/** Distance of the "Sign in" button in the upper right corner from the top. */
export const CORNER_TOP = IS_IPAD ? 48 : IS_IOS ? 36 : 16;
/** Size of the corner that "Sign in" covers in the language with the longest word for it. */
const BUTTON_CORNER = { width: IS_IPAD ? 190 : 166, height: CORNER_TOP + 32 };

const { width, height } = Dimensions.get('screen');
const BUTTONS_WIDTH = IS_IPAD ? 380 : Math.min(width, height) - 32;

interface Options {
  /** Animated from 0 (only the first button is visible) to 1 (all are). */
  expansion: Animated.Value;
  isExpanded: boolean;
}

interface WelcomeProps {
  film: Film;
  title: string;
  subtitle: string;
  privacyText: string;
  /** Hides all sign-in buttons but the first until the user asks for them. */
  hidesOptions?: boolean;
  /** Set while an account is created. */
  showsOnlyFilm?: boolean;
  choices: (options: Options) => ReactNode;
  onToggle?: (isOpen: boolean) => void;
}

/** First screen of a signed-out user. */
export function Welcome({
  film,
  title,
  subtitle,
  privacyText,
  hidesOptions = true,
  showsOnlyFilm = false,
  choices,
  onToggle,
}: WelcomeProps) {
  const window = useWindowDimensions();
  const [expansion] = useState(() => new Animated.Value(0));
  const [isExpanded, setExpanded] = useState(false);
  const [textTop, setTextTop] = useState(height / 2);
  /**
   * Window height at which a large title does not fit: it would reach the "Sign in" button, or push
   * the family in the film under it.
   */
  const [smallTitleHeight, setSmallTitleHeight] = useState(0);

  function toggle(): void {
    event(isExpanded ? 'speech:onboarding:hideoptions' : 'speech:onboarding:showoptions');
    setExpanded(!isExpanded);
    onToggle?.(!isExpanded);
    Animated.timing(expansion, {
      toValue: isExpanded ? 0 : 1,
      duration: 350,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }

  const interpolate = (from: number, to: number) =>
    expansion.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const updateTextTop = (columnTop: number) => {
    const top = columnTop + (hidesOptions ? HIDDEN_HEIGHT : 0);
    setTextTop(top);
    if (top < BUTTON_CORNER.height || isFamilyUnderButton(BUTTON_CORNER, window, top))
      setSmallTitleHeight(window.height);
  };
  /** In a low window, the text is beside the family in the film and needs its own background. */
  const isTextBeside = isFamilyBesideText(window, textTop);

  if (showsOnlyFilm) return <Backdrop film={film} textTop={textTop} />;
  return (
    <>
      <Backdrop film={film} textTop={textTop} />
      <Animated.View style={[styles.shade, { opacity: interpolate(0.2, 0.6) }]} />
      {isTextBeside && <View style={[styles.sidePanel, { backgroundColor: film.ground }]} />}
      <View
        style={[
          styles.column,
          isTextBeside && {
            left: Math.min(window.width / 4, (window.width - MAX_COLUMN_WIDTH) / 2),
          },
        ]}
        testID="boardingLastPage"
      >
        <View
          style={styles.spacer}
          onLayout={({ nativeEvent }) => {
            const { height: spacerHeight } = nativeEvent.layout;
            if (spacerHeight > 0) updateTextTop(spacerHeight);
          }}
        />
        <Animated.View
          // If the text is taller than the column, the spacer has no height and `y` is negative.
          onLayout={({ nativeEvent }) => updateTextTop(nativeEvent.layout.y)}
          style={hidesOptions && { transform: [{ translateY: interpolate(HIDDEN_HEIGHT, 0) }] }}
        >
          <Animated.View style={{ opacity: interpolate(1, 0) }}>
            <KavuniText
              variant={smallTitleHeight === window.height ? 'title2' : 'bigTitle'}
              testID="welcomeText"
              style={styles.welcome}
            >
              {title}
            </KavuniText>
            <KavuniText
              allowFontScaling={false}
              style={[styles.welcome, styles.subtitle, isTextBeside && styles.compactSubtitle]}
            >
              {subtitle}
            </KavuniText>
          </Animated.View>
          <View style={[styles.buttons, { width: Math.min(BUTTONS_WIDTH, window.width - 32) }]}>
            {choices({ expansion, isExpanded })}
          </View>
        </Animated.View>
        {hidesOptions && (
          <TextButton
            title={t(
              isExpanded
                ? 'kavuni.speech.boarding.index_tsx.hideOtherOptions'
                : 'kavuni.speech.boarding.index_tsx.seeOtherOptions',
            )}
            textColor="white"
            testID="seeOtherOptionsButton"
            style={!isTextBeside && styles.toggle}
            onPress={toggle}
          />
        )}
        <ThemeContext value={darkTheme}>
          <PrivacyLine text={privacyText} />
        </ThemeContext>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'black', pointerEvents: 'none' },
  sidePanel: { position: 'absolute', top: 0, right: 0, bottom: 0, width: '50%', opacity: 0.8 },
  column: {
    flex: 1,
    // On a low screen, the greeting is cut off rather than the buttons.
    justifyContent: 'flex-end',
    alignSelf: 'center',
    width: '100%',
    maxWidth: MAX_COLUMN_WIDTH,
    paddingHorizontal: IS_IPAD ? 32 : 16,
  },
  spacer: { flex: 1 },
  welcome: { color: 'white', textAlign: 'center' },
  subtitle: { fontSize: 18, marginBottom: IS_SMALL ? 16 : 48 },
  compactSubtitle: { marginBottom: 16 },
  buttons: { alignSelf: 'center' },
  toggle: { marginTop: IS_SMALL ? 8 : 24 },
});
