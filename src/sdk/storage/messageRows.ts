import type { MessageType } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { type UpsertTable, upsertRows } from './upsert.ts';

const logger = createLogger('sdk.storage');

/** An item that has no row is left out: the others are needed without a network. */
export const rowsOf = <T>(items: readonly T[], toRow: (item: T) => SqlValue[]): SqlValue[][] =>
  items.flatMap((item) => {
    try {
      return [toRow(item)];
    } catch (error) {
      logger.error('not stored:', error);
      return [];
    }
  });

export function cacheRows<T>(
  table: UpsertTable,
  items: readonly T[],
  toRow: (item: T) => SqlValue[],
): void {
  storage().transaction('DEFERRED', (db) => {
    upsertRows(db, table, rowsOf(items, toRow));
    return undefined;
  });
}

/** A row that does not decode is deleted: it would keep its own version from being stored again. */
export function cachedMessages<T extends object>(
  table: UpsertTable,
  key: string,
  type: MessageType<T>,
  rest = '',
  params: readonly SqlValue[] = [],
): T[] {
  const { db } = storage();
  const messages: T[] = [];
  db.query<[string, Uint8Array]>(`SELECT ${key}, data FROM ${table} ${rest}`, params).forEach(
    ([id, data]) => {
      try {
        messages.push(type.decode(data));
      } catch (error) {
        logger.warn(`dropped ${id} from ${table}:`, error);
        db.execute(`DELETE FROM ${table} WHERE ${key} = $1`, [id]);
      }
    },
  );
  return messages;
}
