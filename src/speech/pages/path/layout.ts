import { IS_IPAD } from '#app/constants/layout.ts';
import type { Stage, StageItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StageFrame } from '../../learningPath.ts';
import type { PreparedExercise } from '../../slice.ts';

/** Returns the number of exercises in a row of the vertical path. */
export const columnCountOf = (width: number) => (IS_IPAD && width > 480 ? 3 : 2);
/** Height of a row of exercises on the vertical path. */
export const ROW_HEIGHT = 235;
/** Width of a column of two exercises on the horizontal path. */
export const COLUMN_WIDTH = 176;
export const DESCRIPTION_LINE_HEIGHT = 23;
/** Estimated width of a letter in a stage's description. */
export const LETTER_WIDTH = 7.333;

const HEADER_HEIGHT = (IS_IPAD ? 28 : 0) + 80 + 73;

export interface Block extends StageFrame {
  stage: Stage;
  exercises: PreparedExercise[];
}

function stageHeightOf(exerciseCount: number, letterCount: number, columnCount: number): number {
  const lettersPerLine = columnCount > 2 ? 42 : 32;
  return (
    HEADER_HEIGHT +
    DESCRIPTION_LINE_HEIGHT * Math.ceil(letterCount / lettersPerLine) +
    ROW_HEIGHT * Math.ceil(exerciseCount / columnCount)
  );
}

const stageWidthOf = (exerciseCount: number, letterCount: number) =>
  Math.max(80 + COLUMN_WIDTH * Math.ceil(exerciseCount / 2), (letterCount / 3) * LETTER_WIDTH);

/**
 * Calculates the position of each stage, so that stages off the screen need not be rendered. Without
 * `columnCount` the path is horizontal.
 */
export function blocksOf(
  stages: readonly Stage[],
  exercises: readonly PreparedExercise[],
  columnCount?: number,
): Block[] {
  const exercisesById = new Map(exercises.map((exercise) => [exercise.id, exercise]));
  let end = 0;
  return stages.map((stage) => {
    const stageExercises = [...stage.exercises]
      .sort((a: StageItem, b: StageItem) => a.index - b.index)
      .flatMap(({ exerciseId }) => exercisesById.get(exerciseId) ?? []);
    const start = end;
    const letterCount = stage.description.length;
    const size = columnCount
      ? stageHeightOf(stageExercises.length, letterCount, columnCount)
      : stageWidthOf(stageExercises.length, letterCount);
    end = start + size;
    return { stage, exercises: stageExercises, start, end, size };
  });
}

/** Splits items into rows. If they don't fill all rows, the first row is shorter. */
export function rowsOf<Item>(items: readonly Item[], columnCount: number): Item[][] {
  const remainder = items.length % columnCount;
  const rows = remainder ? [items.slice(0, remainder)] : [];
  for (let i = remainder; i < items.length; i += columnCount)
    rows.push(items.slice(i, i + columnCount));
  return rows;
}
