import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD, IS_X, SPEECH_CAMERA_SIZE } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { getSpeechImages } from '../../photos.ts';
import { getNextExercise } from '../../practice.ts';
import type { PreparedExercise } from '../../slice.ts';
import { colorsOf } from './colorsOf.ts';
import { DEV_PANEL_ACTIVE, DevPanel } from './DevPanel.tsx';
import { ExerciseProgress } from './ExerciseProgress.tsx';
import { ExerciseVideo } from './ExerciseVideo.tsx';
import type { Detection } from './HeadlessSoundDetect.tsx';
import { NextExerciseButton } from './NextExerciseButton.tsx';
import { PhotoFlash } from './PhotoFlash.tsx';
import { cameraConfig, StickerCameraView } from './StickerCameraView.tsx';
import { ExerciseStage, switchStage } from './soundBridge.ts';
import { TipBox } from './TipBox.tsx';
import { playFlash, savePhoto } from './takePhoto.ts';

interface ExerciseCameraPageProps {
  detection: Detection;
  exercise: PreparedExercise;
  stageId?: string;
  isTutorialShown: boolean;
  /** Path of the sticker database. */
  dbPath: string;
  openNext: () => void;
}

/** Leaves time to write the photo file before the photos are listed again. */
const GALLERY_DELAY_MS = 5000;

const animateTo = (value: Animated.Value, toValue: number) =>
  Animated.timing(value, { toValue, duration: 200, useNativeDriver: true });

const fadeAndScale = (value: Animated.Value) => ({ opacity: value, transform: [{ scale: value }] });

const createAnimations = () => ({
  flash: new Animated.Value(1),
  progress: new Animated.Value(1),
  photo: new Animated.Value(0),
  photoTip: new Animated.Value(0),
  nextTip: new Animated.Value(0),
});

/**
 * The tutorial's pages `cameraExercise` and `photoTake`: the child fills the sound bar again, now in front
 * of the camera, and can then take a photo and open the next exercise.
 */
export function ExerciseCameraPage({
  detection,
  exercise,
  stageId,
  isTutorialShown,
  dbPath,
  openNext,
}: ExerciseCameraPageProps) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector((state) => state.speech.user.userId ?? '');
  const exercises = useAppSelector((state) => state.speech.exercises);
  const [animations] = useState(createAnimations);
  const camera = useRef<object>(null);
  const canTakePhoto = detection.page === 'photoTake';
  const { primary, secondary } = colorsOf(exercise);
  const config = useMemo(() => cameraConfig(dbPath, exercise), [dbPath, exercise]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `getNextExercise` reads `exercises` from the store
  const next = useMemo(() => getNextExercise(exercise, stageId), [exercise, stageId, exercises]);

  useEffect(() => switchStage(ExerciseStage.PROCESS), []);

  useEffect(() => {
    if (!canTakePhoto) return;
    SpeechSoundController.letsTakeAPhoto();
    const steps = [animateTo(animations.progress, 0), animateTo(animations.photo, 1)];
    if (!isTutorialShown) steps.push(animateTo(animations.photoTip, 1));
    Animated.sequence(steps).start();
  }, [canTakePhoto, animations, isTutorialShown]);

  function takePhoto(): void {
    if (!canTakePhoto) return;
    playFlash(animations.flash, 800, () => {
      if (!isTutorialShown)
        Animated.sequence([
          animateTo(animations.photoTip, 0),
          animateTo(animations.nextTip, 1),
        ]).start();
    });
    savePhoto(camera.current, userId, exercise, {}, () =>
      setTimeout(() => dispatch(getSpeechImages()), GALLERY_DELAY_MS),
    );
  }

  return (
    <View style={styles.page}>
      <StickerCameraView
        key="kavuni-camera-large"
        ref={camera}
        config={config}
        enableFilter
        style={StyleSheet.absoluteFill}
      />
      <Animated.View style={[styles.bottom, fadeAndScale(animations.progress)]}>
        <ExerciseProgress
          colorAnimation={detection.color}
          percentageAnimation={detection.percentage}
          primaryColor={primary}
          secondaryColor={secondary}
          transparent
        />
      </Animated.View>
      <Animated.View style={[styles.bottom, styles.photo, fadeAndScale(animations.photo)]}>
        <Animated.View style={fadeAndScale(animations.photoTip)}>
          <TipBox backgroundColor="white" triangle={{ direction: 'down' }}>
            <AppText variant="display1">Take a photo</AppText>
          </TipBox>
        </Animated.View>
        <Animated.View style={[styles.nextTip, fadeAndScale(animations.nextTip)]}>
          <TipBox
            backgroundColor="white"
            triangle={{ direction: 'down', alignment: 'flex-end', offset: { right: 36 } }}
          >
            <AppText variant="display1">{'Jump to the\nnext activity'}</AppText>
          </TipBox>
        </Animated.View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('kavuni.speech.pages.exercise.index_tsx.takePhoto')}
          testID="takePhoto"
          onPress={takePhoto}
          style={[styles.button, { backgroundColor: primary }]}
        >
          <Icon name="camera" size={52} color="white" />
        </Pressable>
        {next.exercise && (
          <View style={styles.next}>
            <NextExerciseButton exercise={next.exercise} onPress={openNext} />
          </View>
        )}
      </Animated.View>
      <PhotoFlash progress={animations.flash} />
      <ExerciseVideo
        key="video"
        exercise={exercise}
        paused={detection.videoPaused || canTakePhoto}
        style={styles.video}
        videoStyle={StyleSheet.absoluteFill}
      />
      {DEV_PANEL_ACTIVE && <DevPanel mockAudioRecord={detection.mockAudioRecord} />}
    </View>
  );
}

const BUTTON_SIZE = 96;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white', overflow: 'hidden' },
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  photo: {
    bottom: IS_X ? 48 : 24,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  nextTip: {
    position: 'absolute',
    right: 16,
    bottom: IS_IPAD ? 148 : 96,
    pointerEvents: 'none',
  },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
  next: { position: 'absolute', right: 16, bottom: 0, zIndex: 1 },
  video: {
    position: 'absolute',
    top: FAMILY_MARGIN / 2 + (IS_X ? 34 : 0),
    right: FAMILY_MARGIN / 2,
    width: SPEECH_CAMERA_SIZE,
    height: SPEECH_CAMERA_SIZE,
    borderRadius: SPEECH_CAMERA_SIZE / 2,
    borderWidth: 4,
    borderColor: 'white',
    overflow: 'hidden',
    zIndex: 10,
  },
});
