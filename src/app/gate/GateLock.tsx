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

const DIGIT_TEXT_KEYS = [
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
  Array.from({ length }, () => Math.floor(Math.random() * DIGIT_TEXT_KEYS.length));

interface GateLockProps {
  length: number;
  /** The digits typed so far. */
  text: string;
  descriptiveText: string;
  /** Called after a wrong number, to clear `text`. */
  reset: () => void;
  onComplete: (passed: true) => void;
}

export function GateLock({ length, text, descriptiveText, reset, onComplete }: GateLockProps) {
  const [challenge] = useState(() => randomDigits(length));
  const [shake] = useState(() => new Animated.Value(0));
  const isFull = text.length === length;
  const isCorrect = isFull && text === challenge.join('');
  const isIncorrect = isFull && !isCorrect;

  const clearText = useEffectEvent(reset);
  const complete = useEffectEvent(() => onComplete(true));

  useEffect(() => {
    if (!isCorrect) return;
    const timer = setTimeout(() => complete(), 300);
    return () => clearTimeout(timer);
  }, [isCorrect]);

  useEffect(() => {
    if (!isIncorrect) return;
    AccessibilityInfo.announceForAccessibilityWithOptions(t('parentalZone.tryAgain'), {
      queue: true,
    });
    shake.setValue(0);
    const animation = Animated.timing(shake, {
      toValue: 2,
      duration: 500,
      easing: Easing.bounce,
      useNativeDriver: true,
    });
    animation.start(({ finished }) => finished && clearText());
    return () => animation.stop();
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
          {challenge.map((digit) => t(DIGIT_TEXT_KEYS[digit])).join(', ')}
        </AppText>
      </View>
      <View style={styles.half}>
        <View style={styles.boxes}>
          {challenge.map((_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the boxes never change their order
            <View key={index} style={styles.box}>
              <AppText
                variant="display3"
                allowFontScaling={false}
                style={[styles.digit, isCorrect && styles.correct]}
              >
                {text[index] ?? ' '}
              </AppText>
            </View>
          ))}
        </View>
        <View style={styles.messageArea}>
          {isIncorrect && (
            <Animated.View
              accessibilityRole="alert"
              style={[styles.message, { transform: [{ translateX }] }]}
            >
              <AppText bold allowFontScaling={false} style={styles.messageText}>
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
  // Reserves space, so that nothing moves when the message appears
  messageArea: { height: 1.4 * PG_DESCRIPTION_TEXT_FONT_SIZE + 20, marginTop: 8 },
  message: {
    padding: 10,
    borderRadius: 10,
    backgroundColor: '#ff5656',
  },
  messageText: {
    paddingHorizontal: 16,
    fontSize: PG_DESCRIPTION_TEXT_FONT_SIZE,
    color: 'white',
  },
});
