import { Animated, Easing } from 'react-native';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { takePicture } from '#sdk/native/exercise.ts';
import type { PreparedExercise } from '../../slice.ts';

const logger = createLogger('speech.exercise');

export function playFlash(
  progress: Animated.Value,
  duration: number,
  onFinished?: () => void,
): void {
  progress.setValue(0);
  Animated.timing(progress, {
    toValue: 1,
    duration,
    easing: Easing.linear,
    useNativeDriver: true,
  }).start(({ finished }) => {
    if (finished) onFinished?.();
  });
}

/** If saving fails, only logs a warning. */
export async function savePhoto(
  camera: object | null,
  userId: string,
  exercise: Pick<PreparedExercise, 'id' | 'categoryId'>,
  eventDetails: Record<string, string>,
  onTaken: () => void,
): Promise<void> {
  try {
    await takePicture(camera, userId);
  } catch (error) {
    logger.warn('failed to take a photo:', error);
    return;
  }
  logEvent('exercise:photo', {
    id: exercise.id,
    categoryID: exercise.categoryId,
    ...eventDetails,
  });
  onTaken();
}
