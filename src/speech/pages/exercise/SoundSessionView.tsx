import { useEffect, useState } from 'react';
import { Animated, AppState, type AppStateStatus, Easing, StyleSheet, View } from 'react-native';
import { SPEECH_EXERCISE_HEIGHT } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import type { PreparedExercise } from '../../slice.ts';
import type { CameraSize } from './CameraSessionView.tsx';
import { colorsOf } from './colorsOf.ts';
import { VoiceBar } from './ExerciseProgress.tsx';
import { MicrophoneAnimation } from './MicrophoneAnimation.tsx';
import { createSoundBar, judgeFrame, type SoundBar } from './soundBar.ts';
import { ExerciseStage, switchStage } from './soundBridge.ts';

/**
 * The child fills the sound bar in `practice`, or in `repetition` if it has completed the exercise before.
 * After the praise, it fills the bar again in `camera`. In `photo` the bar is full.
 */
export type SessionPhase = 'countdown' | 'practice' | 'repetition' | 'camera' | 'photo';

const SILENT_FILL_MS = 10_000;

interface SoundSessionViewProps {
  exercise: PreparedExercise;
  phase: SessionPhase;
  countdown: number;
  paused: boolean;
  cameraSize: CameraSize;
  /** Incremented with each sound frame. The next three props describe the latest frame. */
  processRevision: number;
  /** Loudness in dB. */
  processValue: number;
  /** In dB, 15 below the measured background noise. */
  processNoise: number;
  /** How well the sound matches the exercise, from 0 to 1. */
  processPredict?: number;
  /** Called only once for each mount. */
  onBarFull: () => void;
  takePhoto: () => void;
  playPause: () => void;
}

/**
 * Fills the bar for exercises without sound, except while the app is in the background. Returns an
 * unsubscribe function.
 */
function fillInForeground(bar: SoundBar): () => void {
  const onAppState = (state: AppStateStatus) =>
    state === 'background' ? bar.pause() : bar.fill(1, SILENT_FILL_MS * (1 - bar.value));
  onAppState(AppState.currentState);
  const subscription = AppState.addEventListener('change', onAppState);
  return () => subscription.remove();
}

/** The lower part of an exercise. */
export function SoundSessionView({
  exercise,
  phase,
  countdown,
  paused,
  cameraSize,
  processRevision,
  processValue,
  processNoise,
  processPredict,
  onBarFull,
  takePhoto,
  playPause,
}: SoundSessionViewProps) {
  const [bar] = useState(createSoundBar);
  const [voiceLevel] = useState(() => new Animated.Value(0));
  const [microphoneOpacity] = useState(() => new Animated.Value(1));
  const [cameraOpacity] = useState(() => new Animated.Value(0));
  const { primary, secondary } = colorsOf(exercise);
  const isCameraLarge = cameraSize === 'large';
  const canTakePhoto = phase === 'photo';

  const onFirstFull = useLatest(() => {
    bar.setOnFull();
    onBarFull();
  });

  useEffect(() => {
    bar.setOnFull(() => onFirstFull.current());
    return () => {
      bar.dispose();
      voiceLevel.stopAnimation();
    };
  }, [bar, voiceLevel]);

  /** Identifies the last sound frame before this component was mounted, which must not fill the bar. */
  const [revisionAtMount] = useState(processRevision);
  useEffect(() => {
    if (phase === 'countdown' || phase === 'photo') return;
    if (exercise.isSilent) return fillInForeground(bar);
    switchStage(phase === 'practice' ? ExerciseStage.PROCESS : ExerciseStage.AFTER_COMPLETE);
  }, [phase, exercise.isSilent, bar]);

  useEffect(() => {
    if (!canTakePhoto) return;
    const fade = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, { toValue, duration: 200, useNativeDriver: true });
    Animated.sequence([fade(microphoneOpacity, 0), fade(cameraOpacity, 1)]).start();
  }, [canTakePhoto, microphoneOpacity, cameraOpacity]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a frame counts even if it equals the last one
  useEffect(() => {
    if (processRevision === revisionAtMount) return;
    const frame = { power: processValue, noise: processNoise, prediction: processPredict };
    bar.applyJudgement(judgeFrame(bar.value, frame, 'normal'));
    voiceLevel.stopAnimation();
    Animated.timing(voiceLevel, {
      toValue: Math.max(0, (100 + processValue) / 150),
      duration: 100,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
  }, [processRevision]);

  return (
    <View style={styles.panel}>
      <AppText variant="display1" allowFontScaling={false} style={styles.title}>
        {exercise.title}
      </AppText>
      <View style={styles.square}>
        {phase !== 'countdown' ? (
          <>
            <Animated.View style={[styles.layer, { opacity: microphoneOpacity }]}>
              <MicrophoneAnimation anim={voiceLevel} />
            </Animated.View>
            {isCameraLarge && (
              <Animated.View
                style={[
                  styles.layer,
                  { opacity: cameraOpacity, transform: [{ scale: cameraOpacity }] },
                ]}
              >
                <Pressable
                  accessibilityRole="button"
                  accessibilityLabel={t('kavuni.speech.pages.exercise.index_tsx.takePhoto')}
                  testID="takePhoto"
                  onPress={() => canTakePhoto && takePhoto()}
                  style={[styles.button, { backgroundColor: primary }]}
                >
                  <Icon name="camera" size={52} color="white" />
                </Pressable>
              </Animated.View>
            )}
            {canTakePhoto && !isCameraLarge && (
              <View style={styles.layer}>
                <Pressable
                  accessibilityRole="button"
                  accessibilityLabel={t(
                    paused
                      ? 'kavuni.speech.pages.exercise.index_tsx.play'
                      : 'kavuni.speech.pages.exercise.index_tsx.pause',
                  )}
                  testID="playPause"
                  onPress={playPause}
                  style={[styles.button, { backgroundColor: primary }]}
                >
                  <Icon name={paused ? 'play' : 'pause'} size={44} color="white" />
                </Pressable>
              </View>
            )}
          </>
        ) : (
          <AppText extraBold allowFontScaling={false} style={[styles.number, { color: primary }]}>
            {countdown}
          </AppText>
        )}
      </View>
      <VoiceBar
        percentageAnimation={bar.percentage}
        colorAnimation={bar.color}
        primaryColor={primary}
        secondaryColor={secondary}
      />
    </View>
  );
}

const BUTTON_SIZE = 96;

const styles = StyleSheet.create({
  panel: { backgroundColor: 'white', paddingTop: 12, paddingBottom: 24 },
  title: { textAlign: 'center', paddingHorizontal: 24 },
  square: { height: SPEECH_EXERCISE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 88, lineHeight: 100 },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
});
