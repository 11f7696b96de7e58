import { Image, StyleSheet, View } from 'react-native';
import { SPEECH_CAMERA_SIZE } from '#app/constants/layout.ts';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { imageMedia } from '../../media.ts';
import type { PreparedExercise } from '../../slice.ts';
import { colorsOf } from './colorsOf.ts';

interface NextExerciseButtonProps {
  exercise: PreparedExercise;
  onPress: () => void;
}

const BADGE_SIZE = SPEECH_CAMERA_SIZE / 2.5;

export const NextExerciseButton = ({ exercise, onPress }: NextExerciseButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={exercise.title}
    testID="nextExercise"
    onPress={onPress}
    style={styles.button}
  >
    {exercise.thumbnail && (
      <Image source={imageMedia(exercise.thumbnail)} resizeMode="contain" style={styles.picture} />
    )}
    <View style={[styles.badge, { backgroundColor: colorsOf(exercise).primary }]}>
      <Icon name="arrow-right" size={BADGE_SIZE * 0.6} color="white" />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    width: SPEECH_CAMERA_SIZE,
    height: SPEECH_CAMERA_SIZE,
    borderRadius: 16,
    backgroundColor: 'white',
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.2)',
    cursor: 'pointer',
  },
  picture: { width: '100%', height: '100%', borderRadius: 16 },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
