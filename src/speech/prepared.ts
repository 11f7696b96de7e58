import type { Timestamp } from '#messages/generated/google/protobuf/timestamp.ts';
import type {
  Category,
  Exercise,
  SpeechUser,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import type { PreparedExercise } from './slice.ts';
import { getUnsentPractices } from './unsent.ts';

type Progress = Partial<Pick<SpeechUser, 'progress' | 'userId'>>;

/**
 * Adds the category to each exercise, and marks the exercises that the user has completed. The others keep
 * the marks that they had.
 */
export function getPreparedExercises(
  exercises: readonly (Exercise | PreparedExercise)[],
  categories: readonly Category[],
  user: Progress,
): PreparedExercise[] {
  if (!categories.length) return [...exercises];
  const byId = new Map(categories.map((category) => [category.id, category]));
  const completedTimes = getCompletedTimes(user);
  return exercises.map((exercise) => ({
    ...exercise,
    category: byId.get(exercise.categoryId) ?? categories[0],
    ...(completedTimes.has(exercise.id) && {
      isCompleted: true,
      completedAt: completedTimes.get(exercise.id),
    }),
  }));
}

/** Marks the exercises that the user has completed, and removes the marks of all others. */
export function markCompleted(
  exercises: readonly PreparedExercise[],
  user: Progress,
): PreparedExercise[] {
  const completedTimes = getCompletedTimes(user);
  return exercises.map((exercise) => ({
    ...exercise,
    isCompleted: completedTimes.has(exercise.id),
    completedAt: completedTimes.get(exercise.id),
  }));
}

/** Returns when each exercise was completed, by id. Includes unsent practice, except on the learning path. */
function getCompletedTimes({
  progress = [],
  userId,
}: Progress): Map<string, Timestamp | undefined> {
  const completedAtById = new Map(
    progress.map(({ exerciseId, completedAt }) => [exerciseId, completedAt]),
  );
  if (!userId) return completedAtById;
  for (const { exerciseId, stageId, completedAt } of getUnsentPractices(userId))
    if (!stageId) completedAtById.set(exerciseId, toTimestamp(completedAt));
  return completedAtById;
}
