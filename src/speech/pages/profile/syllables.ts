import type { PhonemeIndex, PreparedExercise } from '../../slice.ts';

/** Sounds are grouped by their position in a word. */
export type SyllableGroup = keyof PhonemeIndex;

export interface SyllableRow {
  syllable: string;
  /** Number of exercises that the child has completed. */
  completed: number;
  /** Number of exercises. */
  total: number;
  exerciseIdList: string[];
}

/** Sounds that are listed first. */
const PRIORITIES: Record<SyllableGroup, readonly string[]> = {
  early: ['g', 't', 'n', 'k', 'h'],
  medium: ['d', 'f', 'j', 'l'],
  late: ['r', 'v', 'z', 'th'],
};

/** Returns the sounds of a group with the active child's progress. */
export function syllableRows(
  group: SyllableGroup,
  phonemes: PhonemeIndex,
  exercises: readonly PreparedExercise[],
): SyllableRow[] {
  const completedIds = new Set(
    exercises.filter(({ isCompleted }) => isCompleted).map(({ id }) => id),
  );
  const rows = Object.entries(phonemes[group]).map(([syllable, exerciseIdList]) => ({
    syllable,
    completed: exerciseIdList.filter((id) => completedIds.has(id)).length,
    total: exerciseIdList.length,
    exerciseIdList,
  }));
  const isPriority = ({ syllable }: SyllableRow) => PRIORITIES[group].includes(syllable);
  return [...rows.filter(isPriority), ...rows.filter((row) => !isPriority(row))];
}
