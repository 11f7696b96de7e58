import { StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

const QUESTION = 'kavuni.speech.pages.developmentalTest.question_tsx';

interface AnswerProps {
  title: string;
  testID: string;
  isGiven: boolean;
  onPress: () => void;
}

const Answer = ({ title, testID, isGiven, onPress }: AnswerProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityState={{ selected: isGiven }}
    onPress={onPress}
    style={({ pressed }) => [styles.pill, isGiven && styles.given, pressed && styles.pressed]}
  >
    <AppText variant="button2" style={isGiven ? styles.givenTitle : styles.title}>
      {title}
    </AppText>
  </Pressable>
);

interface AnswerBarProps {
  /** The answer that was given before, if any. */
  given?: boolean;
  yesID: string;
  noID: string;
  onYes: () => void;
  onNo: () => void;
  onSkip: () => void;
}

export const AnswerBar = ({ given, yesID, noID, onYes, onNo, onSkip }: AnswerBarProps) => (
  <>
    <View style={styles.row}>
      <Answer
        title={t(`${QUESTION}.yes`)}
        testID={yesID}
        isGiven={given === true}
        onPress={onYes}
      />
      <Answer title={t(`${QUESTION}.no`)} testID={noID} isGiven={given === false} onPress={onNo} />
    </View>
    <Pressable
      testID="answerCantTell"
      accessibilityRole="button"
      hitSlop={8}
      onPress={onSkip}
      style={styles.skip}
    >
      <AppText variant="button1" style={styles.title}>
        {t(`${QUESTION}.canTTell`)}
      </AppText>
    </Pressable>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, width: '100%', maxWidth: 400 },
  pill: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 56,
    borderWidth: 2,
    borderRadius: 28,
    borderColor: colors.lavenderBlue,
    backgroundColor: 'white',
  },
  given: { backgroundColor: colors.lavenderBlue },
  pressed: { opacity: 0.7 },
  title: { color: colors.lavenderBlue },
  givenTitle: { color: 'white' },
  skip: { marginTop: 16, padding: 8 },
});
