import { createLogger } from '#sdk/logger.ts';
import type { HostResult } from '#sdk/native/host.ts';

const logger = createLogger('sdk.storage');

interface Change {
  /** Nothing when it was deleted. */
  row: unknown;
  write: () => HostResult;
}

/** What the device could not write down, as when it is full, by table and key. */
const unwritten = new Map<string, Change>();

export const forgetUnwritten = (): void => unwritten.clear();

/**
 * Writes or deletes a row. Should that fail, it counts all the same as long as the app runs, and is
 * written as soon as something can be again.
 */
export function changeRow(place: string, row: unknown, write: () => HostResult): void {
  unwritten.delete(place);
  const { is_ok, error } = write();
  if (!is_ok) {
    logger.error('not written:', place, error);
    unwritten.set(place, { row, write });
    return;
  }
  for (const [earlier, left] of unwritten) {
    unwritten.delete(earlier);
    if (left.write().is_ok) continue;
    // Another is tried the next time: hundreds may wait, and a smaller one still find room.
    unwritten.set(earlier, left);
    break;
  }
}

export const unwrittenRow = (place: string): Change | undefined => unwritten.get(place);

/** The stored rows of these places as they would be if all had been written; new ones come last. */
export function withUnwritten<Row>(
  stored: [place: string, row: Row][],
  isWanted: (place: string) => boolean,
): [place: string, row: Row][] {
  if (!unwritten.size) return stored;
  const rows = new Map(stored);
  for (const [place, { row }] of unwritten) {
    if (!isWanted(place)) continue;
    if (row === undefined) rows.delete(place);
    else rows.set(place, row as Row);
  }
  return [...rows];
}
