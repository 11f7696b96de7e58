import type {
  SpeechUser,
  Stage,
  StageItem,
  UserStageProgress,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { PreparedExercise } from './slice.ts';

export interface NextExercise {
  exercise?: PreparedExercise;
  /** Stage of the learning path; absent if the exercise is opened from the catalogue. */
  stageId?: string;
}

type StageRecord = Pick<UserStageProgress, 'items' | 'completed'> | undefined;

const byIndex = <T extends { index: number }>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => a.index - b.index);

/**
 * Returns the exercise after `index` in the category. After the last one, returns the first, whose index is 0
 * or 1. If that one was retired, returns `undefined`.
 */
export function getNextCategoryExercise(
  { categoryId, index }: Pick<PreparedExercise, 'categoryId' | 'index'>,
  exercises: readonly PreparedExercise[],
): PreparedExercise | undefined {
  const categoryExercises = byIndex(
    exercises.filter((exercise) => exercise.categoryId === categoryId),
  );
  return (
    categoryExercises.find((exercise) => exercise.index > index) ??
    categoryExercises.find((exercise) => exercise.index === 0 || exercise.index === 1)
  );
}

function progressPercent(
  { exerciseId, requiredCompletion }: StageItem,
  record: StageRecord,
): number {
  const { stars = 0, currentProgress = 0 } = record?.items[exerciseId] ?? {};
  const startedPercent =
    requiredCompletion > 0 ? Math.round((currentProgress / requiredCompletion) * 100) : 0;
  return 100 * stars + startedPercent;
}

/**
 * Returns the id of the stage's least advanced open exercise, if possible one after the current exercise. If
 * none is open but the stage is unfinished, returns a skipped or completed one. Without `checksProgress`,
 * completed and skipped exercises count as open too.
 */
function pickInStage(
  stage: Stage,
  currentId: string | undefined,
  record: StageRecord,
  checksProgress: boolean,
): string | undefined {
  const items = byIndex(stage.exercises);
  const currentIndex = items.findIndex(({ exerciseId }) => exerciseId === currentId);
  const isOpen = ({ exerciseId }: StageItem) => {
    const itemRecord = checksProgress ? record?.items[exerciseId] : undefined;
    return !itemRecord || (itemRecord.stars < 1 && !itemRecord.skipped);
  };
  const laterItems = items.slice(currentIndex + 1).filter(isOpen);
  const candidates = laterItems.length
    ? laterItems
    : items.slice(0, Math.max(currentIndex, 0)).filter(isOpen);
  const [leastAdvanced] = candidates.sort(
    (a, b) => progressPercent(a, record) - progressPercent(b, record),
  );
  if (leastAdvanced) return leastAdvanced.exerciseId;
  // Repeat the stage's only exercise until it has a star, which opens the next stage.
  if (checksProgress && items.length === 1 && items.every(isOpen)) return currentId;

  // An unfinished stage may have only skipped exercises left.
  const recordedItems = Object.entries(record?.items ?? {}).filter(([id]) =>
    items.some(({ exerciseId }) => exerciseId === id),
  );
  if (!recordedItems.length || record?.completed) return undefined;
  const others = recordedItems.filter(([id]) => id !== currentId);
  const unfinished = others.find(([, { stars }]) => stars < 1);
  if (unfinished) return unfinished[0];
  const isIncomplete =
    recordedItems.length !== items.length || recordedItems.some(([, { stars }]) => stars < 1);
  return isIncomplete ? others[0]?.[0] : undefined;
}

/**
 * Returns the next open exercise on the learning path. Searches this stage and the later ones, then the
 * earlier ones. If no exercise is open, returns one to repeat; if the stage is not on the path, returns none.
 */
export function getNextStageExercise(
  { id }: Pick<PreparedExercise, 'id'>,
  stageId: string,
  allStages: readonly Stage[],
  exercises: readonly PreparedExercise[],
  user: Partial<Pick<SpeechUser, 'stages'>>,
): NextExercise {
  const availableIds = new Set(exercises.map((exercise) => exercise.id));
  const stages = byIndex(allStages).map((stage) => ({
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
      exercise: firstStage && exerciseOf(byIndex(firstStage.exercises)[0]?.exerciseId),
      stageId: firstStage?.id,
    }
  );
}
