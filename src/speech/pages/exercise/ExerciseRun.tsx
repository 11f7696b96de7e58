import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useIsMounted } from '#common/useIsMounted.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { permissions } from '#sdk/native/permissions.ts';
import { CongratsView } from '../../components/CongratsView.tsx';
import { PermissionView } from '../../components/PermissionView.tsx';
import type { PreparedExercise } from '../../slice.ts';
import { CameraSessionView, type CameraSize } from './CameraSessionView.tsx';
import { colorsOf } from './colorsOf.ts';
import { DEV_PANEL_ACTIVE, DevPanel } from './DevPanel.tsx';
import { ExitBar } from './exit.tsx';
import { type SessionPhase, SoundSessionView } from './SoundSessionView.tsx';
import { type SoundListener, startWithMeasure, stop, stopListener } from './soundBridge.ts';
import { TutorialExercise } from './TutorialExercise.tsx';
import { playFlash, savePhoto } from './takePhoto.ts';
import { useTimers } from './useTimers.ts';

const logger = createLogger('speech.exercise');

const COUNTDOWN_STEPS = 3;
const COUNTDOWN_STEP_MS = 1200;
const COMPLETION_DELAY_MS = 100;
const FLASH_MS = 1000;

interface ExerciseRunProps {
  /** `undefined` until the exercises are loaded. */
  exercise?: PreparedExercise;
  stageId?: string;
  /** Path of the sticker database. */
  dbPath: string;
  userId: string;
  videoRate: number;
  /**
   * If the child has completed this exercise before (with a `stageId`: in that stage), the camera is large
   * from the start.
   */
  wasCompleted: boolean;
  /** Whether the tutorial has been completed. If not, this exercise is the tutorial. */
  isTutorialShown: boolean;
  setTutorialShown: (shown: boolean) => void;
  onCompleted: (exercise: PreparedExercise, stageId?: string) => void;
  onPhotoTaken: () => void;
  /** Called after the microphone is turned off. After the tutorial, `startedAt` is `undefined`. */
  openNext: (exercise: PreparedExercise, startedAt?: number) => void;
  /** Receives the function to call when the user leaves with the phone's back button. */
  onLeaveReady?: (leave: () => void) => void;
}

/**
 * `checking` reads the camera and microphone permissions, `asking` requests them. `tutorial` has separate
 * pages. `praise` changes to `camera` when the praise's animation has finished.
 */
type Phase = 'checking' | 'asking' | 'tutorial' | 'praise' | SessionPhase;

interface SoundUpdate {
  revision: number;
  power: number;
  noise: number;
  prediction?: number;
}

const hasPermissions = async () =>
  (await permissions.check('camera')) === 'granted' &&
  (await permissions.check('microphone')) === 'granted';

/**
 * Runs an exercise, from the permission request to the photos. Give it a new `key` for each exercise, or
 * the next one would continue with the state of the last.
 */
export function ExerciseRun({
  exercise,
  stageId,
  dbPath,
  userId,
  videoRate,
  wasCompleted,
  isTutorialShown,
  setTutorialShown,
  onCompleted,
  onPhotoTaken,
  openNext,
  onLeaveReady,
}: ExerciseRunProps) {
  const timers = useTimers();
  const [phase, setPhase] = useState<Phase>('checking');
  const [countdown, setCountdown] = useState(COUNTDOWN_STEPS);
  const [isPaused, setPaused] = useState(false);
  const [isVideoLoaded, setVideoLoaded] = useState(false);
  const [cameraSize, setCameraSize] = useState<CameraSize>('none');
  const [sound, setSound] = useState<SoundUpdate>({ revision: 0, power: 0, noise: 0 });
  const [photoAnim] = useState(() => new Animated.Value(0));
  const cameraView = useRef<object>(null);
  /** When the countdown began, and when `onMiddlePress` was last called. At first both are the same. */
  const timestamps = useRef<{ startedAt?: number; swappedAt?: number }>({});

  const categoryID = exercise?.category?.id ?? '';
  const isMounted = useIsMounted();
  const [onProcessData] = useState<SoundListener>(
    () => (power: number, noise: number, prediction?: number) =>
      setSound(({ revision }) => ({ revision: revision + 1, power, noise, prediction })),
  );

  function startExercise(): void {
    // Choose the phase only once: `isTutorialShown` becomes true while the tutorial's last page is still
    // open.
    setPhase(isTutorialShown ? 'countdown' : 'tutorial');
    if (!exercise || !isTutorialShown) return;
    if (wasCompleted) setCameraSize('large');
    startWithMeasure({ exerciseId: exercise.id, category: exercise.category }, onProcessData);
    let remainingSteps = COUNTDOWN_STEPS;
    timers.every(COUNTDOWN_STEP_MS, () => {
      remainingSteps -= 1;
      setCountdown(remainingSteps);
      if (remainingSteps === 0) setPhase(wasCompleted ? 'repetition' : 'practice');
      return remainingSteps === 0;
    });
    timestamps.current = { startedAt: Date.now(), swappedAt: Date.now() };
    logEvent('exercise:start', {
      id: exercise.id,
      categoryID,
      isCompleted: wasCompleted,
      stageId: stageId ?? '',
      kidId: userId,
    });
  }

  async function checkCameraPermission(): Promise<void> {
    const isGranted = await hasPermissions();
    if (!isMounted.current) return;
    if (isGranted) return startExercise();
    setPhase('asking');
    logEvent('permission:asking');
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: starts once for each exercise
  useEffect(() => {
    checkCameraPermission().catch((error) => logger.error('checkCameraPermission failed', error));
    return () => stopListener(onProcessData);
  }, []);

  function onPermissionGranted(): void {
    if (isTutorialShown) logEvent('permission:granted');
    startExercise();
  }

  /**
   * Returns the event property `duration` in ms, or an empty object if no countdown has begun, as in the
   * tutorial.
   */
  const getDuration = () =>
    timestamps.current.startedAt === undefined
      ? {}
      : { duration: Date.now() - timestamps.current.startedAt };

  function complete(): void {
    if (!exercise) return;
    stop(false);
    const duration = getDuration();
    // Not in `timers`, which are cancelled on unmount: the exercise counts even if the child leaves it now.
    setTimeout(() => {
      onCompleted(exercise, stageId);
      logEvent('exercise:completed', {
        id: exercise.id,
        categoryID,
        ...duration,
        stageId: stageId ?? '',
        kidId: userId,
      });
      if (!isMounted.current) return;
      SpeechSoundController.playAward();
      setPhase('praise');
    }, COMPLETION_DELAY_MS);
  }

  function onCongratsAnimationComplete(): void {
    setPhase('camera');
    setCameraSize('large');
    logEvent('exercise:badge:earned', { id: exercise?.id ?? '' });
  }

  function onBarFull(): void {
    const isVideoLarge = cameraSize !== 'large';
    // A repeated exercise counts again only if the child has switched to the large video.
    if (phase === 'practice' || (phase === 'repetition' && isVideoLarge)) complete();
    else {
      SpeechSoundController.playAward();
      // The photo button is shown only with the large camera.
      if (isVideoLarge) onMiddlePress();
      setPhase('photo');
    }
  }

  function takePhoto(): void {
    if (!exercise) return;
    playFlash(photoAnim, FLASH_MS);
    savePhoto(cameraView.current, userId, exercise, { kidId: userId }, onPhotoTaken);
  }

  /** Swaps camera and video. */
  function onMiddlePress(): void {
    const viewDuration = { duration: Date.now() - (timestamps.current.swappedAt ?? Date.now()) };
    const isCameraLarge = cameraSize === 'large';
    logEvent(isCameraLarge ? 'exercise:duration:camera' : 'exercise:duration:video', viewDuration);
    timestamps.current.swappedAt = Date.now();
    setCameraSize(isCameraLarge ? 'small' : 'large');
  }

  function quitExercise(): void {
    stop(true);
    timers.clear();
    if (exercise)
      logEvent('exercise:quit', { id: exercise.id, categoryID, ...getDuration(), kidId: userId });
  }
  const latestQuitExercise = useLatest(quitExercise);
  useEffect(() => onLeaveReady?.(() => latestQuitExercise.current()), [onLeaveReady]);

  function openNextExercise(): void {
    if (!exercise) return;
    stop(true);
    openNext(exercise, timestamps.current.startedAt);
  }

  if (phase === 'asking')
    return <PermissionView onPermissionGranted={onPermissionGranted} hideBack={!isTutorialShown} />;
  if (!exercise || phase === 'checking')
    return (
      <View style={styles.page}>
        <ExitBar tintColor={colorsOf(exercise).primary} onLeave={quitExercise} />
      </View>
    );
  if (phase === 'tutorial')
    return (
      <TutorialExercise
        exercise={exercise}
        dbPath={dbPath}
        isTutorialShown={false}
        setTutorialShown={setTutorialShown}
        stageId={stageId}
        openNext={openNextExercise}
      />
    );
  if (phase === 'praise')
    return (
      <CongratsView
        exercise={exercise}
        color={exercise.category?.color?.primary || colors.black}
        onAnimationComplete={onCongratsAnimationComplete}
      />
    );
  const paused = isPaused || phase === 'countdown';
  return (
    <View style={styles.page}>
      <CameraSessionView
        exercise={exercise}
        stageId={stageId}
        cameraSize={cameraSize}
        countdown={countdown}
        paused={paused}
        videoRate={videoRate}
        photoAnim={photoAnim}
        showNextGame={phase === 'photo'}
        dbPath={dbPath}
        onCameraRef={(view) => {
          if (view) cameraView.current = view;
        }}
        onChange={onMiddlePress}
        openNextGame={openNextExercise}
        leftPressCallback={quitExercise}
        onLoad={() => setVideoLoaded(true)}
      />
      <SoundSessionView
        exercise={exercise}
        phase={phase}
        countdown={countdown}
        paused={paused}
        cameraSize={cameraSize}
        processRevision={sound.revision}
        processValue={sound.power}
        processNoise={sound.noise}
        processPredict={sound.prediction}
        onBarFull={onBarFull}
        takePhoto={takePhoto}
        playPause={() => isVideoLoaded && setPaused(!isPaused)}
      />
      {DEV_PANEL_ACTIVE && <DevPanel fastPass={onBarFull} takePhoto={takePhoto} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
