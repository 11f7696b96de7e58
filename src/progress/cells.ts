import type { DataSet, Row, RowValue } from '#messages/generated/apipb/analytics.ts';

export const numberOf = (cell: RowValue | undefined): number => cell?.real || cell?.int || 0;

/** Seconds since 1970; 0 for a cell without a time. */
export const timeOf = (cell: RowValue | undefined): number => Math.max(Number(cell?.date ?? 0), 0);

export const textOf = (cell: RowValue): string => cell.str ?? '';

/** The cells of each row, in the order of the names asked for. */
export function readColumns({ columns, rows }: DataSet, names: readonly string[]): RowValue[][] {
  // An answer without data need not name what it would tell.
  if (!columns.length && !rows.length) return [];
  const places = names.map((name) => {
    const place = columns.findIndex((column) => column.name === name);
    if (place < 0) throw new Error(`The answer has no column "${name}"`);
    return place;
  });
  return rows.map(({ values }) => {
    if (places.some((place) => !values[place])) throw new Error('A row of the answer is too short');
    return places.map((place) => values[place]);
  });
}

/** Of a row over time: when it was, and how much. */
export function readMoment({ values }: Row): { time: number; value: number } {
  const lastAbove0 = (read: (cell: RowValue) => number) =>
    values.map(read).findLast((found) => found > 0) ?? 0;
  return { time: lastAbove0(timeOf), value: lastAbove0(numberOf) };
}
