import { useMemo, useState } from 'react';
import { type Animated, Image, StyleSheet, View } from 'react-native';
import {
  FAMILY_MARGIN,
  IS_X,
  SPEECH_CAMERA_SIZE,
  SPEECH_CAMERA_SMALL_TOP,
  SPEECH_VIDEO_TOP,
} from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { ModelVideo } from '#packages/kavuni-ui/ModelVideo/index.ts';
import { getVideoAndThumbnail, imageMedia } from '../../media.ts';
import { getNextExercise } from '../../practice.ts';
import type { PreparedExercise } from '../../slice.ts';
import { colorsOf } from './colorsOf.ts';
import { ExitBar } from './exit.tsx';
import { NextExerciseButton } from './NextExerciseButton.tsx';
import { PhotoFlash } from './PhotoFlash.tsx';
import { cameraConfig, StickerCameraView } from './StickerCameraView.tsx';

/** `none`: the camera is not shown, until the child has completed the exercise. */
export type CameraSize = 'none' | 'small' | 'large';

interface CameraSessionViewProps {
  exercise: PreparedExercise;
  stageId?: string;
  cameraSize: CameraSize;
  /** The number counted down before the exercise; 0 once the exercise has begun. */
  countdown: number;
  paused: boolean;
  videoRate: number;
  /** Progress of the flash when a photo is taken, from 0 to 1. */
  photoAnim: Animated.Value;
  showNextGame: boolean;
  /** Path of the sticker database. */
  dbPath: string;
  onCameraRef: (view: object | null) => void;
  /** Swaps camera and video. */
  onChange: () => void;
  openNextGame: () => void;
  /** Called when the back button is pressed. */
  leftPressCallback: () => void;
  /** Called when the video has loaded. */
  onLoad: () => void;
}

/**
 * Shows the video that the child imitates. If the camera is on too, one of them fills the page and the
 * other a small circle.
 */
export function CameraSessionView({
  exercise,
  stageId,
  cameraSize,
  countdown,
  paused,
  videoRate,
  photoAnim,
  showNextGame,
  dbPath,
  onCameraRef,
  onChange,
  openNextGame,
  leftPressCallback,
  onLoad,
}: CameraSessionViewProps) {
  const [{ videoSrc, thumbnailSrc }] = useState(() => getVideoAndThumbnail(exercise));
  const [isVideoReady, setVideoReady] = useState(false);
  const { exercise: nextExercise } = useMemo(
    () => getNextExercise(exercise, stageId),
    [exercise, stageId],
  );
  const isCameraLarge = cameraSize === 'large';
  const config = useMemo(() => cameraConfig(dbPath, exercise), [dbPath, exercise]);

  const swapButtonProps = {
    accessibilityRole: 'button',
    accessibilityLabel: t('kavuni.speech.pages.exercise.index_tsx.swapPictures'),
    onPress: onChange,
  } as const;

  return (
    <View style={styles.page}>
      {isCameraLarge && (
        <StickerCameraView
          key="large"
          ref={onCameraRef}
          config={config}
          enableFilter
          style={StyleSheet.absoluteFill}
        />
      )}
      <Pressable
        {...(isCameraLarge && swapButtonProps)}
        accessible={isCameraLarge}
        focusable={isCameraLarge}
        disabled={!isCameraLarge}
        testID="modelVideo"
        style={isCameraLarge ? [styles.corner, styles.bubble] : styles.full}
      >
        {videoSrc && (
          <ModelVideo
            source={videoSrc}
            poster={isVideoReady ? undefined : thumbnailSrc}
            paused={paused}
            rate={videoRate}
            onLoad={onLoad}
            onReadyForDisplay={() => setVideoReady(true)}
            style={isCameraLarge ? styles.smallVideo : styles.video}
          />
        )}
      </Pressable>
      {cameraSize === 'small' && (
        <Pressable {...swapButtonProps} style={[styles.corner, styles.bubble]}>
          <StickerCameraView
            key="small"
            ref={onCameraRef}
            config={config}
            style={StyleSheet.absoluteFill}
          />
        </Pressable>
      )}
      {cameraSize === 'none' && exercise.thumbnail && (
        <Image
          source={imageMedia(exercise.thumbnail)}
          style={[styles.corner, styles.square, styles.placeholder]}
        />
      )}
      <View style={styles.top}>
        <ExitBar tintColor={colorsOf(exercise).primary} onLeave={leftPressCallback} />
      </View>
      {countdown === 0 && !isCameraLarge && <View style={styles.strip} />}
      {showNextGame && nextExercise && (
        <View style={styles.next}>
          <NextExerciseButton exercise={nextExercise} onPress={openNextGame} />
        </View>
      )}
      <PhotoFlash progress={photoAnim} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', justifyContent: 'flex-end' },
  full: { position: 'absolute', left: 0, right: 0, bottom: 0, top: SPEECH_VIDEO_TOP },
  video: { flex: 1 },
  corner: {
    position: 'absolute',
    top: FAMILY_MARGIN / 2 + (IS_X ? 34 : 0),
    right: FAMILY_MARGIN / 2,
    width: SPEECH_CAMERA_SIZE,
    height: SPEECH_CAMERA_SIZE,
  },
  bubble: {
    zIndex: 10,
    borderRadius: SPEECH_CAMERA_SIZE / 2,
    borderWidth: 4,
    borderColor: 'white',
    backgroundColor: 'white',
    overflow: 'hidden',
    cursor: 'pointer',
  },
  square: { borderRadius: 16 },
  placeholder: { opacity: 0.4 },
  smallVideo: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    top: -SPEECH_CAMERA_SMALL_TOP,
  },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  strip: { height: 48 },
  next: { position: 'absolute', right: 16, bottom: 16, zIndex: 15 },
});
