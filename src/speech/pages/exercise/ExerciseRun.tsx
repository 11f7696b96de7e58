import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useIsOpen } from '#common/useIsOpen.ts';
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
import { type PassPhase, SoundSessionView } from './SoundSessionView.tsx';
import { type SoundListener, startWithMeasure, stop, stopListener } from './soundBridge.ts';
import { TutorialExercise } from './TutorialExercise.tsx';
import { flash, photograph } from './takePhoto.ts';
import { useTimers } from './useTimers.ts';

const logger = createLogger('speech.exercise');

const COUNTDOWN = 3;
const COUNT_MS = 1200;
const COMPLETION_DELAY = 100;
const FLASH_MS = 1000;

export interface ExerciseRunProps {
  /** Absent while the speech list has not been loaded. */
  exercise?: PreparedExercise;
  stageId?: string;
  dbPath: string;
  userId: string;
  videoRate: number;
  /** The child has done it before, and goes on with the camera. */
  isDone: boolean;
  isTutorialShown: boolean;
  setTutorialShown: (shown: boolean) => void;
  onCompleted: (exercise: PreparedExercise, stageId?: string) => void;
  onPhotoTaken: () => void;
  /** Microphone and camera have been let go. The tutorial has no start. */
  openNext: (exercise: PreparedExercise, startedAt?: number) => void;
  /** Hands out what has to run when the exercise is left by a key of the phone. */
  onLeaveReady?: (leave: () => void) => void;
}

/** The tutorial leads through its own pages; `praise` goes over to `camera` by itself. */
type Phase = 'checking' | 'asking' | 'tutorial' | 'praise' | PassPhase;

interface Frame {
  revision: number;
  power: number;
  noise: number;
  prediction?: number;
}

const hasPermissions = async () =>
  (await permissions.check('camera')) === 'granted' &&
  (await permissions.check('microphone')) === 'granted';

/** One exercise from the first question to the last photo. Made anew for each exercise. */
export function ExerciseRun({
  exercise,
  stageId,
  dbPath,
  userId,
  videoRate,
  isDone,
  isTutorialShown,
  setTutorialShown,
  onCompleted,
  onPhotoTaken,
  openNext,
  onLeaveReady,
}: ExerciseRunProps) {
  const timers = useTimers();
  const [phase, setPhase] = useState<Phase>('checking');
  const [countdown, setCountdown] = useState(COUNTDOWN);
  const [isPaused, setPaused] = useState(false);
  const [loaded, setLoaded] = useState(false);
  const [cameraSize, setCameraSize] = useState<CameraSize>('none');
  const [sound, setSound] = useState<Frame>({ revision: 0, power: 0, noise: 0 });
  const [photoAnim] = useState(() => new Animated.Value(0));
  const cameraView = useRef<object>(null);
  const times = useRef<{ mount?: number; view?: number }>({});

  const categoryID = exercise?.category?.id ?? '';
  const isOpen = useIsOpen();
  const [onProcessData] = useState<SoundListener>(
    () => (power: number, noise: number, prediction?: number) =>
      setSound(({ revision }) => ({ revision: revision + 1, power, noise, prediction })),
  );

  function start(): void {
    // The tutorial's own end counts as shown, and must not end it here.
    setPhase(isTutorialShown ? 'countdown' : 'tutorial');
    if (!exercise || !isTutorialShown) return;
    if (isDone) setCameraSize('large');
    startWithMeasure({ exerciseId: exercise.id, category: exercise.category }, onProcessData);
    let left = COUNTDOWN;
    timers.every(COUNT_MS, () => {
      left -= 1;
      setCountdown(left);
      if (left === 0) setPhase(isDone ? 'repetition' : 'practice');
      return left === 0;
    });
    times.current = { mount: Date.now(), view: Date.now() };
    logEvent('exercise:start', {
      id: exercise.id,
      categoryID,
      isCompleted: isDone,
      stageId: stageId ?? '',
      kidId: userId,
    });
  }

  async function checkCameraPermission(): Promise<void> {
    const isGranted = await hasPermissions();
    if (!isOpen.current) return;
    if (isGranted) return start();
    setPhase('asking');
    logEvent('permission:asking');
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: one start for each exercise
  useEffect(() => {
    checkCameraPermission().catch((error) => logger.error('checkCameraPermission failed', error));
    return () => stopListener(onProcessData);
  }, []);

  function onPermissionGranted(): void {
    if (isTutorialShown) logEvent('permission:granted');
    start();
  }

  /** Milliseconds since the start, of an exercise that has started. */
  const duration = () =>
    times.current.mount === undefined ? {} : { duration: Date.now() - times.current.mount };

  function complete(): void {
    if (!exercise) return;
    stop(false);
    const took = duration();
    // A child that leaves at once has completed it all the same.
    setTimeout(() => {
      onCompleted(exercise, stageId);
      logEvent('exercise:completed', {
        id: exercise.id,
        categoryID,
        ...took,
        stageId: stageId ?? '',
        kidId: userId,
      });
      if (!isOpen.current) return;
      SpeechSoundController.playAward();
      setPhase('praise');
    }, COMPLETION_DELAY);
  }

  function onCongratsAnimationComplete(): void {
    setPhase('camera');
    setCameraSize('large');
    logEvent('exercise:badge:earned', { id: exercise?.id ?? '' });
  }

  function onBarFull(): void {
    const isVideoLarge = cameraSize !== 'large';
    // A child that has done it before and turns to the video practises it once more.
    if (phase === 'practice' || (phase === 'repetition' && isVideoLarge)) complete();
    else {
      SpeechSoundController.playAward();
      // There is no photo without the large camera.
      if (isVideoLarge) onMiddlePress();
      setPhase('photo');
    }
  }

  function takePhoto(): void {
    if (!exercise) return;
    flash(photoAnim, FLASH_MS);
    photograph(cameraView.current, userId, exercise, { kidId: userId }, onPhotoTaken);
  }

  function onMiddlePress(): void {
    const spent = { duration: Date.now() - (times.current.view ?? Date.now()) };
    const isLarge = cameraSize === 'large';
    logEvent(isLarge ? 'exercise:duration:camera' : 'exercise:duration:video', spent);
    times.current.view = Date.now();
    setCameraSize(isLarge ? 'small' : 'large');
  }

  function leave(): void {
    stop(true);
    timers.clear();
    if (exercise)
      logEvent('exercise:quit', { id: exercise.id, categoryID, ...duration(), kidId: userId });
  }
  const latestLeave = useRef(leave);
  latestLeave.current = leave;
  useEffect(() => onLeaveReady?.(() => latestLeave.current()), [onLeaveReady]);

  function goOn(): void {
    if (!exercise) return;
    stop(true);
    openNext(exercise, times.current.mount);
  }

  if (phase === 'asking')
    return <PermissionView onPermissionGranted={onPermissionGranted} hideBack={!isTutorialShown} />;
  if (!exercise || phase === 'checking')
    return (
      <View style={styles.page}>
        <ExitBar tintColor={colorsOf(exercise).primary} onLeave={leave} />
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
        openNext={goOn}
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
        openNextGame={goOn}
        leftPressCallback={leave}
        onLoad={() => setLoaded(true)}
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
        playPause={() => loaded && setPaused(!isPaused)}
      />
      {DEV_PANEL_ACTIVE && <DevPanel fastPass={onBarFull} takePhoto={takePhoto} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
