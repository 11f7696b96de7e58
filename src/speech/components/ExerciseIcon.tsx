import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { Icon } from '#packages/kavuni-ui/index.ts';
import { imageMedia } from '../media.ts';
import { openExercise, type Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';
import { withFrame } from '../withFrame.ts';
import { ExerciseTouch } from './ExerciseTouch.tsx';

const SIZE = 96;
const VISIBLE_PATH = {
  simple: {
    type: 'rounded',
    rect: [
      [8, 0],
      [SIZE, SIZE],
    ],
    cornerRadius: 100,
  },
};

/** A round card that starts its exercise. */
export function ExerciseIcon({ exercise }: { exercise: PreparedExercise }) {
  const picture = useRef<View>(null);
  const { thumbnail, isCompleted, category } = exercise;

  const openWithSound = (speed: Speed) => {
    SpeechSoundController.playOpen();
    withFrame(picture.current, (frame) => openExercise(exercise, undefined, false, frame, speed));
  };

  return (
    <ExerciseTouch
      exercise={exercise}
      onOpen={openWithSound}
      visiblePath={VISIBLE_PATH}
      style={styles.card}
    >
      <View style={[styles.disc, { backgroundColor: category?.color?.background || colors.azure }]}>
        {thumbnail && (
          <View ref={picture} style={styles.picture}>
            <Image source={imageMedia(thumbnail)} resizeMode="contain" style={styles.full} />
          </View>
        )}
      </View>
      {!isCompleted && (
        <View
          style={[styles.badge, { backgroundColor: category?.color?.primary || colors.skyBlue }]}
        >
          <Icon name="play" size={16} color="white" />
        </View>
      )}
    </ExerciseTouch>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 8 },
  disc: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  picture: { width: '70%', aspectRatio: 1, borderRadius: SIZE, overflow: 'hidden' },
  full: { width: '100%', height: '100%' },
  badge: {
    position: 'absolute',
    left: 4,
    bottom: 0,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
