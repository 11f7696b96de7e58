import { useEffect, useRef, useState } from 'react';
import { Animated, AppState, type AppStateStatus, Easing, StyleSheet, View } from 'react-native';
import { SPEECH_EXERCISE_HEIGHT } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import type { PreparedExercise } from '../../slice.ts';
import type { CameraSize } from './CameraSessionView.tsx';
import { colorsOf } from './colorsOf.ts';
import { VoiceBar } from './ExerciseProgress.tsx';
import { MicrophoneAnimation } from './MicrophoneAnimation.tsx';
import { createSoundBar, judge, type SoundBar } from './soundBar.ts';
import { ExerciseStage, switchStage } from './soundBridge.ts';

/** Between countdown and photo the child fills the bar. In a repetition it sees itself at once. */
export type PassPhase = 'countdown' | 'practice' | 'repetition' | 'camera' | 'photo';

const SILENT_MS = 10_000;

interface SoundSessionViewProps {
  exercise: PreparedExercise;
  phase: PassPhase;
  countdown: number;
  paused: boolean;
  cameraSize: CameraSize;
  /** Raised with every frame of sound; the frame itself follows. */
  processRevision: number;
  processValue: number;
  processNoise: number;
  processPredict?: number;
  /** Once for each pass. */
  onBarFull: () => void;
  takePhoto: () => void;
  playPause: () => void;
}

/** An exercise without a voice takes its time, and waits while the app is away. */
function fillWhileSeen(bar: SoundBar): () => void {
  const follow = (state: AppStateStatus) =>
    state === 'background' ? bar.hold() : bar.fill(1, SILENT_MS * (1 - bar.value));
  follow(AppState.currentState);
  const states = AppState.addEventListener('change', follow);
  return () => states.remove();
}

/** The lower part of an exercise: counts down, listens, and lets the child take its photo. */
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
  const [level] = useState(() => new Animated.Value(0));
  const [microphoneOpacity] = useState(() => new Animated.Value(1));
  const [cameraOpacity] = useState(() => new Animated.Value(0));
  const { primary, secondary } = colorsOf(exercise);
  const isLarge = cameraSize === 'large';
  const canTakePhoto = phase === 'photo';

  const onFull = useRef(() => {});
  onFull.current = () => {
    bar.whenFull();
    onBarFull();
  };

  useEffect(() => {
    bar.whenFull(() => onFull.current());
    return () => {
      bar.close();
      level.stopAnimation();
    };
  }, [bar, level]);

  /** Of the pass before this one. */
  const [lastRevision] = useState(processRevision);
  useEffect(() => {
    if (phase === 'countdown' || phase === 'photo') return;
    if (exercise.isSilent) return fillWhileSeen(bar);
    switchStage(phase === 'practice' ? ExerciseStage.PROCESS : ExerciseStage.AFTER_COMPLETE);
  }, [phase, exercise.isSilent, bar]);

  useEffect(() => {
    if (!canTakePhoto) return;
    const change = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, { toValue, duration: 200, useNativeDriver: true });
    Animated.sequence([change(microphoneOpacity, 0), change(cameraOpacity, 1)]).start();
  }, [canTakePhoto, microphoneOpacity, cameraOpacity]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: equal frames count too
  useEffect(() => {
    if (processRevision === lastRevision) return;
    const frame = { power: processValue, noise: processNoise, prediction: processPredict };
    bar.follow(judge(bar.value, frame, 'normal'));
    level.stopAnimation();
    Animated.timing(level, {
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
              <MicrophoneAnimation anim={level} />
            </Animated.View>
            {isLarge && (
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
            {canTakePhoto && !isLarge && (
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

const BUTTON = 96;

const styles = StyleSheet.create({
  panel: { backgroundColor: 'white', paddingTop: 12, paddingBottom: 24 },
  title: { textAlign: 'center', paddingHorizontal: 24 },
  square: { height: SPEECH_EXERCISE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 88, lineHeight: 100 },
  button: {
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
});
