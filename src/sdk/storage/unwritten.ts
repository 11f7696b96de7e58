import { createLogger } from '#sdk/logger.ts';
import type { HostResult } from '#sdk/native/host.ts';

const logger = createLogger('sdk.storage');

interface Change {
  /** `undefined` if the row was deleted. */
  row: unknown;
  write: () => HostResult;
}

/** Changes that could not be written, for example because the phone is full, by `<table>/<key>`. */
const unwrittenChanges = new Map<string, Change>();

export const clearUnwritten = (): void => unwrittenChanges.clear();

/** If `write` fails, keeps the change in memory and retries it after later successful writes. */
export function changeRow(rowKey: string, row: unknown, write: () => HostResult): void {
  unwrittenChanges.delete(rowKey);
  const { is_ok, error } = write();
  if (!is_ok) {
    logger.error('failed to write, retrying later:', rowKey, error);
    unwrittenChanges.set(rowKey, { row, write });
    return;
  }
  for (const [nextKey, change] of unwrittenChanges) {
    unwrittenChanges.delete(nextKey);
    if (change.write().is_ok) continue;
    // Hundreds may be queued, so stop here. Move this change to the end: a smaller one may still fit.
    unwrittenChanges.set(nextKey, change);
    break;
  }
}

export const getUnwrittenChange = (rowKey: string): Change | undefined =>
  unwrittenChanges.get(rowKey);

/** Applies the unwritten changes of the included keys to rows read from the database. New rows come last. */
export function applyUnwrittenChanges<Row>(
  storedRows: [rowKey: string, row: Row][],
  isIncluded: (rowKey: string) => boolean,
): [rowKey: string, row: Row][] {
  if (!unwrittenChanges.size) return storedRows;
  const rows = new Map(storedRows);
  for (const [rowKey, { row }] of unwrittenChanges) {
    if (!isIncluded(rowKey)) continue;
    if (row === undefined) rows.delete(rowKey);
    else rows.set(rowKey, row as Row);
  }
  return [...rows];
}
