import { Animated, Easing } from 'react-native';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { takePicture } from '#sdk/native/exercise.ts';
import type { PreparedExercise } from '../../slice.ts';

const logger = createLogger('speech.exercise');

export function flash(progress: Animated.Value, duration: number, done?: () => void): void {
  progress.setValue(0);
  Animated.timing(progress, {
    toValue: 1,
    duration,
    easing: Easing.linear,
    useNativeDriver: true,
  }).start(({ finished }) => {
    if (finished) done?.();
  });
}

/** Keeps what the camera shows. A photo that could not be taken is only missing. */
export async function photograph(
  camera: object | null,
  userId: string,
  exercise: Pick<PreparedExercise, 'id' | 'categoryId'>,
  details: Record<string, string>,
  onTaken: () => void,
): Promise<void> {
  try {
    await takePicture(camera, userId);
  } catch (error) {
    logger.warn('no photo was taken', error);
    return;
  }
  logEvent('exercise:photo', {
    id: exercise.id,
    categoryID: exercise.categoryId,
    ...details,
  });
  onTaken();
}
