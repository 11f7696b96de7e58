import type { PhonemeIndex, PreparedExercise } from '../../slice.ts';

export type SyllableGroup = keyof PhonemeIndex;

export interface SyllableRow {
  syllable: string;
  completed: number;
  total: number;
  exerciseIdList: string[];
}

/** The sounds that parents ask for first. */
const PRIORITIES: Record<SyllableGroup, readonly string[]> = {
  early: ['g', 't', 'n', 'k', 'h'],
  medium: ['d', 'f', 'j', 'l'],
  late: ['r', 'v', 'z', 'th'],
};

/** Each sound of a group with how many of its exercises the active child has done. */
export function syllableRows(
  group: SyllableGroup,
  phonemes: PhonemeIndex,
  exercises: readonly PreparedExercise[],
): SyllableRow[] {
  const done = new Set(exercises.filter(({ isCompleted }) => isCompleted).map(({ id }) => id));
  const rows = Object.entries(phonemes[group]).map(([syllable, exerciseIdList]) => ({
    syllable,
    completed: exerciseIdList.filter((id) => done.has(id)).length,
    total: exerciseIdList.length,
    exerciseIdList,
  }));
  const isFirst = ({ syllable }: SyllableRow) => PRIORITIES[group].includes(syllable);
  return [...rows.filter(isFirst), ...rows.filter((row) => !isFirst(row))];
}
