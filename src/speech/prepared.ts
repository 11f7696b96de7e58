import type { Timestamp } from '#messages/generated/google/protobuf/timestamp.ts';
import type {
  Category,
  Exercise,
  SpeechUser,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import type { PreparedExercise } from './slice.ts';
import { unsentOf } from './unsent.ts';

type Progress = Partial<Pick<SpeechUser, 'progress' | 'userId'>>;

/**
 * Gives the exercises their category and what the user has completed of them. An
 * exercise that the user has not completed keeps the marks it had.
 */
export function getPreparedExercises(
  exercises: readonly (Exercise | PreparedExercise)[],
  categories: readonly Category[],
  user: Progress,
): PreparedExercise[] {
  if (!categories.length) return [...exercises];
  const byId = new Map(categories.map((category) => [category.id, category]));
  const completed = completions(user);
  return exercises.map((exercise) => ({
    ...exercise,
    category: byId.get(exercise.categoryId) ?? categories[0],
    ...(completed.has(exercise.id) && {
      isCompleted: true,
      completedAt: completed.get(exercise.id),
    }),
  }));
}

/** For another user: nothing of the one before stays. */
export function markCompleted(
  exercises: readonly PreparedExercise[],
  user: Progress,
): PreparedExercise[] {
  const completed = completions(user);
  return exercises.map((exercise) => ({
    ...exercise,
    isCompleted: completed.has(exercise.id),
    completedAt: completed.get(exercise.id),
  }));
}

/** With what the service does not know yet. */
function completions({ progress = [], userId }: Progress): Map<string, Timestamp | undefined> {
  const times = new Map(progress.map(({ exerciseId, completedAt }) => [exerciseId, completedAt]));
  if (!userId) return times;
  for (const { exerciseId, stageId, completedAt } of unsentOf(userId))
    if (!stageId) times.set(exerciseId, toTimestamp(completedAt));
  return times;
}
