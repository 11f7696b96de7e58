import type {
  SpeechUser,
  Stage,
  StageItem,
  UserStageProgress,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { PreparedExercise } from './slice.ts';
import { sortByIndex } from './sortByIndex.ts';

export interface NextExercise {
  exercise?: PreparedExercise;
  /** Absent if the exercise is opened from the catalogue. */
  stageId?: string;
}

type StageProgress = Pick<UserStageProgress, 'items' | 'completed'> | undefined;

/**
 * Returns the exercise after `index` in the category. After the last one, returns the first, whose index is 0
 * or 1. If that one was retired, returns `undefined`.
 */
export function getNextCategoryExercise(
  { categoryId, index }: Pick<PreparedExercise, 'categoryId' | 'index'>,
  exercises: readonly PreparedExercise[],
): PreparedExercise | undefined {
  const categoryExercises = sortByIndex(
    exercises.filter((exercise) => exercise.categoryId === categoryId),
  );
  return (
    categoryExercises.find((exercise) => exercise.index > index) ??
    categoryExercises.find((exercise) => exercise.index === 0 || exercise.index === 1)
  );
}

function progressPercent(
  { exerciseId, requiredCompletion }: StageItem,
  stageProgress: StageProgress,
): number {
  const { stars = 0, currentProgress = 0 } = stageProgress?.items[exerciseId] ?? {};
  const startedPercent =
    requiredCompletion > 0 ? Math.round((currentProgress / requiredCompletion) * 100) : 0;
  return 100 * stars + startedPercent;
}

/**
 * Returns the id of the exercise with the least progress after the current exercise, or else before it.
 * Leaves out completed and skipped exercises, unless an unfinished stage has no others besides the current
 * one. Returns the current exercise only if it is unfinished and the stage's only one. Without
 * `checksProgress`, completed and skipped exercises are treated like all others.
 */
function pickInStage(
  stage: Stage,
  currentId: string | undefined,
  stageProgress: StageProgress,
  checksProgress: boolean,
): string | undefined {
  const items = sortByIndex(stage.exercises);
  const currentIndex = items.findIndex(({ exerciseId }) => exerciseId === currentId);
  const needsPractice = ({ exerciseId }: StageItem) => {
    const exerciseProgress = checksProgress ? stageProgress?.items[exerciseId] : undefined;
    return !exerciseProgress || (exerciseProgress.stars < 1 && !exerciseProgress.skipped);
  };
  const laterItems = items.slice(currentIndex + 1).filter(needsPractice);
  const candidates = laterItems.length
    ? laterItems
    : items.slice(0, Math.max(currentIndex, 0)).filter(needsPractice);
  const [leastAdvanced] = candidates.sort(
    (a, b) => progressPercent(a, stageProgress) - progressPercent(b, stageProgress),
  );
  if (leastAdvanced) return leastAdvanced.exerciseId;
  // Repeat the stage's only exercise until it has a star, which opens the next stage.
  if (checksProgress && items.length === 1 && items.every(needsPractice)) return currentId;

  // An unfinished stage may have only skipped exercises left.
  const itemsWithProgress = Object.entries(stageProgress?.items ?? {}).filter(([id]) =>
    items.some(({ exerciseId }) => exerciseId === id),
  );
  if (!itemsWithProgress.length || stageProgress?.completed) return undefined;
  const otherItems = itemsWithProgress.filter(([id]) => id !== currentId);
  const unfinished = otherItems.find(([, { stars }]) => stars < 1);
  if (unfinished) return unfinished[0];
  const isIncomplete =
    itemsWithProgress.length !== items.length ||
    itemsWithProgress.some(([, { stars }]) => stars < 1);
  return isIncomplete ? otherItems[0]?.[0] : undefined;
}

/**
 * Returns the next exercise on the learning path. It belongs to an unfinished stage: the current one, a later
 * one, or else an earlier one. If all stages are finished, returns an exercise to repeat. If the current
 * stage is not on the path, returns an empty object.
 */
export function getNextStageExercise(
  { id }: Pick<PreparedExercise, 'id'>,
  stageId: string,
  allStages: readonly Stage[],
  exercises: readonly PreparedExercise[],
  user: Partial<Pick<SpeechUser, 'stages'>>,
): NextExercise {
  const availableIds = new Set(exercises.map((exercise) => exercise.id));
  const stages = sortByIndex(allStages).map((stage) => ({
    ...stage,
    exercises: stage.exercises.filter(({ exerciseId }) => availableIds.has(exerciseId)),
  }));
  const stageIndex = stages.findIndex((stage) => stage.id === stageId);
  if (stageIndex < 0) return {};
  const exerciseOf = (exerciseId: string | undefined) =>
    exercises.find((exercise) => exercise.id === exerciseId);

  const search = (searchedStages: Stage[], checksProgress: boolean): NextExercise | undefined => {
    for (const stage of searchedStages) {
      const currentId = stage.id === stageId ? id : undefined;
      const pickedId = pickInStage(stage, currentId, user.stages?.[stage.id], checksProgress);
      if (!pickedId) continue;
      const exercise = exerciseOf(pickedId);
      return exercise && { exercise, stageId: stage.id };
    }
    return undefined;
  };
  const [firstStage] = stages;
  return (
    search(stages.slice(stageIndex), true) ??
    search(stages.slice(0, stageIndex), true) ??
    search(stages.slice(stageIndex), false) ?? {
      exercise: firstStage && exerciseOf(sortByIndex(firstStage.exercises)[0]?.exerciseId),
      stageId: firstStage?.id,
    }
  );
}
