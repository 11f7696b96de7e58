import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import analysing from '#assets/animations/analysing.json';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.preparing_tsx';
const STEP_MS = 2000;

/** Only a pause before the report: the result is calculated in an instant. */
export function PreparingPage({ onComplete }: { onComplete: () => void }) {
  const [texts] = useState(() => [
    t(`${TEXT_PREFIX}.analyzingYourAnswers`),
    t(`${TEXT_PREFIX}.preparingReport`),
    t(`${TEXT_PREFIX}.preparingSummary`),
    t(`${TEXT_PREFIX}.preparingAdvices`),
  ]);
  const [step, setStep] = useState(0);
  const latestOnComplete = useLatest(onComplete);
  const isLast = step === texts.length - 1;
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts the timer once for each step
  useEffect(() => {
    const timer = setTimeout(
      () => (isLast ? latestOnComplete.current() : setStep(step + 1)),
      STEP_MS,
    );
    return () => clearTimeout(timer);
  }, [step]);
  return (
    <View style={styles.page}>
      <LottieAnimation source={analysing} autoPlay loop style={styles.animation} />
      <AppText variant="display2" accessibilityLiveRegion="polite" style={styles.text}>
        {texts[step]}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', marginTop: 144, paddingHorizontal: 28 },
  animation: { width: 200, height: 200 },
  text: { marginTop: 24, textAlign: 'center' },
});
