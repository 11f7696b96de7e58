import { IS_IPAD } from '#app/constants/layout.ts';
import type { Stage, StageItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StageFrame } from '../../learningPath.ts';
import type { PreparedExercise } from '../../slice.ts';

/** How many exercises stand side by side. */
export const rowLength = (width: number) => (IS_IPAD && width > 480 ? 3 : 2);
/** A row of exercises on the path that stands. */
export const ROW_HEIGHT = 235;
/** Two exercises, one above the other, on the path that lies. */
export const COLUMN_WIDTH = 176;
export const DESCRIPTION_LINE = 23;
/** A letter's width in a description. */
export const LETTER = 7.333;

const HEADER = (IS_IPAD ? 28 : 0) + 80 + 73;

/** A stage's place on the path and what is practised there. */
export interface Block extends StageFrame {
  stage: Stage;
  exercises: PreparedExercise[];
}

function heightOf(count: number, letters: number, inRow: number): number {
  const lettersALine = inRow > 2 ? 42 : 32;
  return (
    HEADER +
    DESCRIPTION_LINE * Math.ceil(letters / lettersALine) +
    ROW_HEIGHT * Math.ceil(count / inRow)
  );
}

const widthOf = (count: number, letters: number) =>
  Math.max(80 + COLUMN_WIDTH * Math.ceil(count / 2), (letters / 3) * LETTER);

/**
 * Counted, not measured, so that a path of any length is known before it is drawn. One without rows
 * lies.
 */
export function blocksOf(
  stages: readonly Stage[],
  exercises: readonly PreparedExercise[],
  inRow?: number,
): Block[] {
  const byId = new Map(exercises.map((exercise) => [exercise.id, exercise]));
  let end = 0;
  return stages.map((stage) => {
    const shown = [...stage.exercises]
      .sort((a: StageItem, b: StageItem) => a.index - b.index)
      .flatMap(({ exerciseId }) => byId.get(exerciseId) ?? []);
    const start = end;
    const letters = stage.description.length;
    const size = inRow ? heightOf(shown.length, letters, inRow) : widthOf(shown.length, letters);
    end = start + size;
    return { stage, exercises: shown, start, end, size };
  });
}

/** Rows from top to bottom; a short one comes first. */
export function rowsOf<Item>(items: readonly Item[], inRow: number): Item[][] {
  const rest = items.length % inRow;
  const rows = rest ? [items.slice(0, rest)] : [];
  for (let i = rest; i < items.length; i += inRow) rows.push(items.slice(i, i + inRow));
  return rows;
}
