import type { DataSet, Row, RowValue } from '#messages/generated/apipb/analytics.ts';

export const numberOf = (cell: RowValue | undefined): number => cell?.real || cell?.int || 0;

/** Seconds since 1970; 0 for a cell without a time. */
const timeOf = (cell: RowValue | undefined): number => Math.max(Number(cell?.date ?? 0), 0);

export const textOf = (cell: RowValue): string => cell.str ?? '';

/** Returns the cells of each row in the order of `names`. */
export function readColumns({ columns, rows }: DataSet, names: readonly string[]): RowValue[][] {
  // A response without rows may have no columns either.
  if (!columns.length && !rows.length) return [];
  const indexes = names.map((name) => {
    const index = columns.findIndex((column) => column.name === name);
    if (index < 0) throw new Error(`The response has no column "${name}"`);
    return index;
  });
  return rows.map(({ values }) => {
    if (indexes.some((index) => !values[index]))
      throw new Error('A row of the response has too few cells');
    return indexes.map((index) => values[index]);
  });
}

export function readTimeAndValue({ values }: Row): { time: number; value: number } {
  const lastPositive = (read: (cell: RowValue) => number) =>
    values.map(read).findLast((found) => found > 0) ?? 0;
  return { time: lastPositive(timeOf), value: lastPositive(numberOf) };
}
