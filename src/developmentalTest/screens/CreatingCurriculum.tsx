import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { App, Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import curriculum from '#assets/animations/curriculum.json';
import rotateDevice from '#assets/animations/rotateDevice.json';
import toddlerCurriculum from '#assets/animations/toddlerCurriculum.json';
import stickers from '#assets/videos/speech_sticker_animation.mp4';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { unlockAllOrientations } from '#sdk/native/orientation.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { isMainEdition, isSpeechEdition } from '../curriculum.ts';
import { OpeningVideo } from './OpeningVideo.tsx';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.creatingCurriculum_tsx';
const PROGRESS_MS = App.select({ speech: 4000, default: 5000 });
const TICK_MS = 16;

const isToddler = deviceinfo.edition === 'kid';

const TITLE = Edition.select({
  speech: `${TEXT_PREFIX}.learningPathIsLoading`,
  kid: `${TEXT_PREFIX}.creatingCurriculum`,
  default: 'kavuni.speech.pages.developmentalTest.creatingCurriculum_tsx.creatingCurriculum',
} as const);

/** Returns the percentage to show after `elapsed` ms. It rises slowly at the start and at the end. */
export function percentOf(elapsed: number, total: number): number {
  const progress = Math.min(1, elapsed / total);
  const eased = progress < 0.5 ? 16 * progress ** 5 : 1 - (2 - 2 * progress) ** 5 / 2;
  return Math.round(100 * eased);
}

interface PercentageProps {
  onProgressComplete: () => void;
  children: (percent: number) => React.ReactNode;
}

/** A component of its own, so that the rest of the page is not rendered at each tick. */
function Percentage({ onProgressComplete, children }: PercentageProps) {
  const [percent, setPercent] = useState(0);
  const latestOnProgressComplete = useLatest(onProgressComplete);
  useEffect(() => {
    const start = Date.now();
    const timer = setInterval(() => {
      const elapsed = Date.now() - start;
      setPercent(percentOf(elapsed, PROGRESS_MS));
      if (elapsed < PROGRESS_MS) return;
      clearInterval(timer);
      latestOnProgressComplete.current();
    }, TICK_MS);
    return () => clearInterval(timer);
  }, []);
  return children(percent);
}

type Stage = 'progress' | 'rotate' | 'video' | 'over';

/**
 * Returns functions that call `onComplete`, at once or after a second. Only the first call counts, since
 * several events can end the page.
 */
function useCompleteOnce(onComplete: () => void) {
  const latestOnComplete = useLatest(onComplete);
  const isCompleted = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const [complete] = useState(() => () => {
    if (isCompleted.current) return;
    isCompleted.current = true;
    latestOnComplete.current();
  });
  const completeSoon = () => {
    timer.current ??= setTimeout(complete, 1000);
  };
  return { complete, completeSoon };
}

/** Shows animations or a video, and may unlock rotation. The caller prepares the learning path. */
export function CreatingCurriculum({ onComplete }: { onComplete: () => void }) {
  const orientation = useAppSelector(({ common }) => common.orientation);
  const [stage, setStage] = useState<Stage>('progress');
  const { complete, completeSoon } = useCompleteOnce(onComplete);

  useEffect(() => {
    if (IS_FAMILY_APP && orientation !== 'portrait') complete();
  }, [orientation, complete]);

  const onAnimationEnd = () => {
    if (isMainEdition || isToddler) {
      unlockAllOrientations();
      const isPortrait = store.getState().common.orientation === 'portrait';
      setStage(isToddler || isPortrait ? 'rotate' : 'over');
    }
    completeSoon();
  };

  const onProgressComplete = () => {
    if (isToddler) setStage('rotate');
    else if (store.getState().speech.dontShowOpeningVideo) {
      setStage('over');
      complete();
    } else setStage('video');
  };

  if (stage === 'video') return <OpeningVideo onComplete={complete} />;
  return (
    <View style={styles.page}>
      <StatusBar barStyle={IS_IOS ? 'dark-content' : 'light-content'} />
      {stage === 'rotate' && (
        <View style={styles.centred}>
          <LottieAnimation
            key="rotate"
            source={rotateDevice}
            autoPlay
            loop={false}
            onFinish={onAnimationEnd}
            style={styles.animation}
          />
          <KavuniText variant="title1" testID="rotateYourDevice" style={styles.text}>
            {t(`${TEXT_PREFIX}.rotateYourDeviceNow`)}
          </KavuniText>
        </View>
      )}
      {stage === 'progress' && isSpeechEdition && (
        <>
          <View style={styles.flex2} />
          <SilentVideo source={stickers} fit="contain" style={styles.flex3} />
          <View style={[styles.flex2, styles.centredText]}>
            <Percentage onProgressComplete={onProgressComplete}>
              {(percent) => (
                <KavuniText variant="overline" style={styles.speechPercent}>
                  {`${percent} %`}
                </KavuniText>
              )}
            </Percentage>
            <KavuniText variant="body" testID="learningPathIsLoading" style={styles.speechText}>
              {t(TITLE)}
            </KavuniText>
          </View>
          <View style={styles.flex1} />
        </>
      )}
      {stage === 'progress' && !isSpeechEdition && (
        <View style={[styles.centred, styles.raised]}>
          <LottieAnimation
            key="curriculum"
            source={isToddler ? toddlerCurriculum : curriculum}
            autoPlay
            loop={isToddler}
            onFinish={onAnimationEnd}
            style={styles.animation}
          />
          {isToddler && (
            <Percentage onProgressComplete={onProgressComplete}>
              {(percent) => (
                <KavuniText variant="title1" style={styles.percent}>
                  {`${percent} % completed`}
                </KavuniText>
              )}
            </Percentage>
          )}
          <KavuniText variant="title1" testID="creatingCurriculum" style={styles.text}>
            {t(TITLE)}
          </KavuniText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 28 },
  raised: { paddingBottom: 180 },
  animation: { width: 150, height: 200 },
  text: { marginTop: 16, textAlign: 'center' },
  percent: { marginTop: 16, textAlign: 'center', color: colors.blue.dark2 },
  flex1: { flex: 1 },
  flex2: { flex: 2 },
  flex3: { flex: 3 },
  centredText: { alignItems: 'center' },
  speechPercent: { fontSize: 36, color: colors.brand.purple },
  speechText: { marginTop: 8, fontSize: 24, textAlign: 'center', color: colors.grayscale.c3dark },
});
