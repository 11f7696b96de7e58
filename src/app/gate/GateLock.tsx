import { useEffect, useEffectEvent, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import {
  colors,
  PG_DESCRIPTION_TEXT_FONT_SIZE,
  PG_INPUT_NUMBERS_FONT_SIZE,
  PG_NUMERIC_INPUT_CONTAINER_WIDTH,
  PG_PRE_NUMBERS_FONT_SIZE,
} from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

export const gateColor = Edition.select({ speech: colors.lighterPurple, default: colors.azure });

const WORDS = [
  'numbers.zero',
  'numbers.one',
  'numbers.two',
  'numbers.three',
  'numbers.four',
  'numbers.five',
  'numbers.six',
  'numbers.seven',
  'numbers.eight',
  'numbers.nine',
] as const;

const randomDigits = (length: number) =>
  Array.from({ length }, () => Math.floor(Math.random() * WORDS.length));

interface GateLockProps {
  length: number;
  /** What is typed so far. */
  text: string;
  descriptiveText: string;
  /** Asks to empty the text. */
  reset: () => void;
  onComplete: (passed: true) => void;
}

export function GateLock({ length, text, descriptiveText, reset, onComplete }: GateLockProps) {
  const [challenge] = useState(() => randomDigits(length));
  const [shake] = useState(() => new Animated.Value(0));
  const isFull = text.length === length;
  const isCorrect = isFull && text === challenge.join('');
  const isIncorrect = isFull && !isCorrect;

  const refuse = useEffectEvent(reset);
  const accept = useEffectEvent(() => onComplete(true));

  useEffect(() => {
    if (!isCorrect) return;
    const shown = setTimeout(() => accept(), 300);
    return () => clearTimeout(shown);
  }, [isCorrect]);

  useEffect(() => {
    if (!isIncorrect) return;
    AccessibilityInfo.announceForAccessibilityWithOptions(t('parentalZone.tryAgain'), {
      queue: true,
    });
    shake.setValue(0);
    const shaking = Animated.timing(shake, {
      toValue: 2,
      duration: 500,
      easing: Easing.bounce,
      useNativeDriver: true,
    });
    shaking.start(({ finished }) => finished && refuse());
    return () => shaking.stop();
  }, [isIncorrect, shake]);

  const translateX = shake.interpolate({
    inputRange: [0, 0.5, 1, 1.5, 2],
    outputRange: [0, 5, 0, -5, 0],
  });

  return (
    <View style={styles.lock}>
      <View style={styles.half}>
        <AppText variant="display3" allowFontScaling={false} style={styles.instruction}>
          {descriptiveText}
        </AppText>
        <AppText
          variant="display3"
          allowFontScaling={false}
          testID="gateLockCorrectValueText"
          style={styles.words}
        >
          {challenge.map((digit) => t(WORDS[digit] as (typeof WORDS)[number])).join(', ')}
        </AppText>
      </View>
      <View style={styles.half}>
        <View style={styles.boxes}>
          {challenge.map((_, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place.
            <View key={place} style={styles.box}>
              <AppText
                variant="display3"
                allowFontScaling={false}
                style={[styles.digit, isCorrect && styles.correct]}
              >
                {text[place] ?? ' '}
              </AppText>
            </View>
          ))}
        </View>
        <View style={styles.noteRoom}>
          {isIncorrect && (
            <Animated.View
              accessibilityRole="alert"
              style={[styles.note, { transform: [{ translateX }] }]}
            >
              <AppText bold allowFontScaling={false} style={styles.noteText}>
                {t('parentalZone.tryAgain')}
              </AppText>
            </Animated.View>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  lock: { flex: 1 },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  instruction: {
    fontSize: PG_DESCRIPTION_TEXT_FONT_SIZE,
    color: colors.warmGrey,
    textAlign: 'center',
    marginHorizontal: 16,
    marginBottom: 8,
  },
  words: {
    fontSize: PG_PRE_NUMBERS_FONT_SIZE,
    color: gateColor,
    textAlign: 'center',
    marginHorizontal: 16,
  },
  boxes: { flexDirection: 'row', marginRight: 16 },
  box: {
    width: PG_NUMERIC_INPUT_CONTAINER_WIDTH,
    marginLeft: 16,
    alignItems: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.pinkishGrey,
    borderRadius: 9,
  },
  digit: { fontSize: PG_INPUT_NUMBERS_FONT_SIZE, color: gateColor },
  correct: { color: 'green' },
  // Kept free, so that nothing moves when the note comes
  noteRoom: { height: 1.4 * PG_DESCRIPTION_TEXT_FONT_SIZE + 20, marginTop: 8 },
  note: {
    padding: 10,
    borderRadius: 10,
    backgroundColor: '#ff5656',
  },
  noteText: {
    paddingHorizontal: 16,
    fontSize: PG_DESCRIPTION_TEXT_FONT_SIZE,
    color: 'white',
  },
});
