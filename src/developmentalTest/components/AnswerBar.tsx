import { StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.question_tsx';

interface AnswerProps {
  title: string;
  testID: string;
  isSelected: boolean;
  onPress: () => void;
}

const AnswerButton = ({ title, testID, isSelected, onPress }: AnswerProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityState={{ selected: isSelected }}
    onPress={onPress}
    style={({ pressed }) => [styles.pill, isSelected && styles.selected, pressed && styles.pressed]}
  >
    <AppText variant="button2" style={isSelected ? styles.selectedTitle : styles.title}>
      {title}
    </AppText>
  </Pressable>
);

interface AnswerBarProps {
  answer?: boolean;
  yesID: string;
  noID: string;
  onYes: () => void;
  onNo: () => void;
  onSkip: () => void;
}

export const AnswerBar = ({ answer, yesID, noID, onYes, onNo, onSkip }: AnswerBarProps) => (
  <>
    <View style={styles.row}>
      <AnswerButton
        title={t(`${TEXT_PREFIX}.yes`)}
        testID={yesID}
        isSelected={answer === true}
        onPress={onYes}
      />
      <AnswerButton
        title={t(`${TEXT_PREFIX}.no`)}
        testID={noID}
        isSelected={answer === false}
        onPress={onNo}
      />
    </View>
    <Pressable
      testID="answerCantTell"
      accessibilityRole="button"
      hitSlop={8}
      onPress={onSkip}
      style={styles.skip}
    >
      <AppText variant="button1" style={styles.title}>
        {t(`${TEXT_PREFIX}.canTTell`)}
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
  selected: { backgroundColor: colors.lavenderBlue },
  pressed: { opacity: 0.7 },
  title: { color: colors.lavenderBlue },
  selectedTitle: { color: 'white' },
  skip: { marginTop: 16, padding: 8 },
});
