import type {
  SpeechUser,
  Stage,
  StageItem,
  UserStageProgress,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { PreparedExercise } from './slice.ts';

export interface NextExercise {
  exercise?: PreparedExercise;
  /** When it is practised along the learning path. */
  stageId?: string;
}

type StageRecord = Pick<UserStageProgress, 'items' | 'completed'> | undefined;

const byIndex = <T extends { index: number }>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => a.index - b.index);

/** After the last one it begins again with the first. */
export function getNextCategoryExercise(
  { categoryId, index }: Pick<PreparedExercise, 'categoryId' | 'index'>,
  exercises: readonly PreparedExercise[],
): PreparedExercise | undefined {
  const all = byIndex(exercises.filter((exercise) => exercise.categoryId === categoryId));
  return (
    all.find((exercise) => exercise.index > index) ??
    all.find((exercise) => exercise.index === 0 || exercise.index === 1)
  );
}

function percentage({ exerciseId, requiredCompletion }: StageItem, record: StageRecord): number {
  const { stars = 0, currentProgress = 0 } = record?.items[exerciseId] ?? {};
  const begun =
    requiredCompletion > 0 ? Math.round((currentProgress / requiredCompletion) * 100) : 0;
  return 100 * stars + begun;
}

/** The least advanced open exercise of a stage, those after the current one first. */
function pickInStage(
  stage: Stage,
  currentId: string | undefined,
  record: StageRecord,
  checksProgress: boolean,
): string | undefined {
  const items = byIndex(stage.exercises);
  const at = items.findIndex(({ exerciseId }) => exerciseId === currentId);
  const isOpen = ({ exerciseId }: StageItem) => {
    const done = checksProgress ? record?.items[exerciseId] : undefined;
    return !done || (done.stars < 1 && !done.skipped);
  };
  const after = items.slice(at + 1).filter(isOpen);
  const candidates = after.length ? after : items.slice(0, Math.max(at, 0)).filter(isOpen);
  const [least] = candidates.sort((a, b) => percentage(a, record) - percentage(b, record));
  if (least) return least.exerciseId;
  // The next stage is closed until a stage's only exercise has its star.
  if (checksProgress && items.length === 1 && items.every(isOpen)) return currentId;

  // A stage that is not finished may have nothing left but what was skipped.
  const begun = Object.entries(record?.items ?? {}).filter(([id]) =>
    items.some(({ exerciseId }) => exerciseId === id),
  );
  if (!begun.length || record?.completed) return undefined;
  const others = begun.filter(([id]) => id !== currentId);
  const unfinished = others.find(([, { stars }]) => stars < 1);
  if (unfinished) return unfinished[0];
  const isIncomplete = begun.length !== items.length || begun.some(([, { stars }]) => stars < 1);
  return isIncomplete ? others[0]?.[0] : undefined;
}

/**
 * Along the learning path: what is open from this stage on, then in the stages before it, then what
 * could be practised again.
 */
export function getNextStageExercise(
  { id }: Pick<PreparedExercise, 'id'>,
  stageId: string,
  allStages: readonly Stage[],
  exercises: readonly PreparedExercise[],
  user: Partial<Pick<SpeechUser, 'stages'>>,
): NextExercise {
  const known = new Set(exercises.map((exercise) => exercise.id));
  const stages = byIndex(allStages).map((stage) => ({
    ...stage,
    exercises: stage.exercises.filter(({ exerciseId }) => known.has(exerciseId)),
  }));
  const current = stages.findIndex((stage) => stage.id === stageId);
  if (current < 0) return {};
  const exerciseOf = (exerciseId: string | undefined) =>
    exercises.find((exercise) => exercise.id === exerciseId);

  const search = (range: Stage[], checksProgress: boolean): NextExercise | undefined => {
    for (const stage of range) {
      const currentId = stage.id === stageId ? id : undefined;
      const picked = pickInStage(stage, currentId, user.stages?.[stage.id], checksProgress);
      if (!picked) continue;
      const exercise = exerciseOf(picked);
      return exercise && { exercise, stageId: stage.id };
    }
    return undefined;
  };
  const [first] = stages;
  return (
    search(stages.slice(current), true) ??
    search(stages.slice(0, current), true) ??
    search(stages.slice(current), false) ?? {
      exercise: first && exerciseOf(byIndex(first.exercises)[0]?.exerciseId),
      stageId: first?.id,
    }
  );
}
