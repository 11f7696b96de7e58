import type { MessageType } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { type UpsertTable, upsertRows } from './upsert.ts';

const logger = createLogger('sdk.storage');

/** Leaves out items for which `toRow` throws, so that the others are still available offline. */
export const toRows = <T>(items: readonly T[], toRow: (item: T) => SqlValue[]): SqlValue[][] =>
  items.flatMap((item) => {
    try {
      return [toRow(item)];
    } catch (error) {
      logger.error('leaving out an invalid item:', error);
      return [];
    }
  });

export function cacheRows<T>(
  table: UpsertTable,
  items: readonly T[],
  toRow: (item: T) => SqlValue[],
): void {
  storage().transaction('DEFERRED', (db) => {
    upsertRows(db, table, toRows(items, toRow));
    return undefined;
  });
}

/**
 * Decodes the messages in the column `data`. Deletes rows that can't be decoded. Otherwise `upsertRows` would
 * skip the same version when it is downloaded again.
 */
export function readMessages<T extends object>(
  table: UpsertTable,
  keyColumn: string,
  type: MessageType<T>,
  clauses = '',
  params: readonly SqlValue[] = [],
): T[] {
  const { db } = storage();
  const messages: T[] = [];
  db.query<[string, Uint8Array]>(
    `SELECT ${keyColumn}, data FROM ${table} ${clauses}`,
    params,
  ).forEach(([id, data]) => {
    try {
      messages.push(type.decode(data));
    } catch (error) {
      logger.warn(`deleting unreadable row ${id} from ${table}:`, error);
      db.execute(`DELETE FROM ${table} WHERE ${keyColumn} = $1`, [id]);
    }
  });
  return messages;
}
