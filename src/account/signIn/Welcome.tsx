import { type ReactNode, useState } from 'react';
import { Animated, Dimensions, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IOS, IS_IPAD, IS_SMALL } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { KavuniText, TextButton, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { Backdrop, type Film } from './Backdrop.tsx';
import { isFamilyBeside, isFamilyUnder } from './filmPlace.ts';
import { PrivacyLine } from './PrivacyLine.tsx';

/** As high as the buttons that are hidden at first. */
const HIDDEN_HEIGHT = IS_SMALL ? 165 : 230;

const COLUMN = 400;

/** Of a button in the upper corner. */
export const CORNER_TOP = IS_IPAD ? 48 : IS_IOS ? 36 : 16;
/** From the window's edges to the button's far ones, in the language with the longest word. */
const CORNER = { width: IS_IPAD ? 190 : 166, height: CORNER_TOP + 32 };

const { width, height } = Dimensions.get('screen');
const BUTTONS_WIDTH = IS_IPAD ? 380 : Math.min(width, height) - 32;

export interface Options {
  /** From 0, only the first way in, to 1. */
  opening: Animated.Value;
  isOpen: boolean;
}

interface WelcomeProps {
  film: Film;
  title: string;
  subtitle: string;
  privacyText: string;
  /** Some of the ways in are hidden at first. */
  hidesOptions?: boolean;
  /** Nothing but the film, while an account is made. */
  isBare?: boolean;
  choices: (options: Options) => ReactNode;
  onToggle?: (isOpen: boolean) => void;
}

/** What a user without a session sees first: a film, a greeting and the ways in. */
export function Welcome({
  film,
  title,
  subtitle,
  privacyText,
  hidesOptions = true,
  isBare = false,
  choices,
  onToggle,
}: WelcomeProps) {
  const window = useWindowDimensions();
  const [opening] = useState(() => new Animated.Value(0));
  const [isOpen, setOpen] = useState(false);
  const [textTop, setTextTop] = useState(height / 2);
  /** The height of the window in which a large title reaches the corner, or lifts the family there. */
  const [tightHeight, setTightHeight] = useState(0);

  function toggle(): void {
    event(isOpen ? 'speech:onboarding:hideoptions' : 'speech:onboarding:showoptions');
    setOpen(!isOpen);
    onToggle?.(!isOpen);
    Animated.timing(opening, {
      toValue: isOpen ? 0 : 1,
      duration: 350,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }

  const along = (from: number, to: number) =>
    opening.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const placeText = (columnTop: number) => {
    const top = columnTop + (hidesOptions ? HIDDEN_HEIGHT : 0);
    setTextTop(top);
    if (top < CORNER.height || isFamilyUnder(CORNER, window, top)) setTightHeight(window.height);
  };
  /** A low window: the text then stands beside the picture, on a ground of its own. */
  const isBeside = isFamilyBeside(window, textTop);

  if (isBare) return <Backdrop film={film} textTop={textTop} />;
  return (
    <>
      <Backdrop film={film} textTop={textTop} />
      <Animated.View style={[styles.veil, { opacity: along(0.2, 0.6) }]} />
      {isBeside && <View style={[styles.side, { backgroundColor: film.ground }]} />}
      <View
        style={[
          styles.column,
          isBeside && { left: Math.min(window.width / 4, (window.width - COLUMN) / 2) },
        ]}
        testID="boardingLastPage"
      >
        <View
          style={styles.room}
          onLayout={({ nativeEvent }) => {
            const { height: room } = nativeEvent.layout;
            if (room > 0) placeText(room);
          }}
        />
        <Animated.View
          // Without any room above, the text reaches out of the column.
          onLayout={({ nativeEvent }) => placeText(nativeEvent.layout.y)}
          style={hidesOptions && { transform: [{ translateY: along(HIDDEN_HEIGHT, 0) }] }}
        >
          <Animated.View style={{ opacity: along(1, 0) }}>
            <KavuniText
              variant={tightHeight === window.height ? 'title2' : 'bigTitle'}
              testID="welcomeText"
              style={styles.welcome}
            >
              {title}
            </KavuniText>
            <KavuniText
              allowFontScaling={false}
              style={[styles.welcome, styles.subtitle, isBeside && styles.close]}
            >
              {subtitle}
            </KavuniText>
          </Animated.View>
          <View style={[styles.buttons, { width: Math.min(BUTTONS_WIDTH, window.width - 32) }]}>
            {choices({ opening, isOpen })}
          </View>
        </Animated.View>
        {hidesOptions && (
          <TextButton
            title={t(
              isOpen
                ? 'kavuni.speech.boarding.index_tsx.hideOtherOptions'
                : 'kavuni.speech.boarding.index_tsx.seeOtherOptions',
            )}
            textColor="white"
            testID="seeOtherOptionsButton"
            style={!isBeside && styles.toggle}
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
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'black', pointerEvents: 'none' },
  side: { position: 'absolute', top: 0, right: 0, bottom: 0, width: '50%', opacity: 0.8 },
  column: {
    flex: 1,
    // On a low screen the greeting leaves it rather than the buttons.
    justifyContent: 'flex-end',
    alignSelf: 'center',
    width: '100%',
    maxWidth: COLUMN,
    paddingHorizontal: IS_IPAD ? 32 : 16,
  },
  room: { flex: 1 },
  welcome: { color: 'white', textAlign: 'center' },
  subtitle: { fontSize: 18, marginBottom: IS_SMALL ? 16 : 48 },
  close: { marginBottom: 16 },
  buttons: { alignSelf: 'center' },
  toggle: { marginTop: IS_SMALL ? 8 : 24 },
});
