import type { MessageType } from '#messages/message.ts';
import { type SqlValue, toBytes } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { KVBlobTable, KVTable } from './tables.ts';
import { applyUnwrittenChanges, changeRow, getUnwrittenChange } from './unwritten.ts';
import { MAX_PARAMETERS, upsertRows } from './upsert.ts';

interface Entry<T> {
  key: string;
  value: T;
}

type StoreTable = typeof KVTable | typeof KVBlobTable;

/** Values loaded by `readAhead`, by row key; `undefined` for keys that are not stored. */
const preloadedValues = new Map<string, SqlValue | undefined>();
const toRowKey = (table: StoreTable, key: string) => `${table}/${key}`;

/**
 * Loads many keys from both tables with a single host call, since each call takes time. Later reads of a key
 * use the loaded value, until the entry changes or all loaded values are cleared.
 */
export function readAhead(keys: readonly string[]): void {
  const tables = [KVTable, KVBlobTable] as const;
  const params: string[] = [];
  const select = (table: StoreTable) =>
    `SELECT '${table}', key, value FROM ${table} WHERE key IN (${keys.map((key) => `$${params.push(key)}`)})`;
  const result = storage().db.query<[StoreTable, string, SqlValue]>(
    tables.map(select).join(' UNION ALL '),
    params,
  );
  const entries = result.map(([table, key, value]) => [toRowKey(table, key), value] as const).value;
  if (!entries) return;
  for (const table of tables)
    for (const key of keys) preloadedValues.set(toRowKey(table, key), undefined);
  for (const [rowKey, value] of entries) preloadedValues.set(rowKey, value);
}

export const clearReadAhead = (): void => preloadedValues.clear();

function read<T extends SqlValue>(table: StoreTable, key: string): T | undefined {
  const rowKey = toRowKey(table, key);
  const unwrittenChange = getUnwrittenChange(rowKey);
  if (unwrittenChange) return unwrittenChange.row as T | undefined;
  if (preloadedValues.has(rowKey)) return preloadedValues.get(rowKey) as T | undefined;
  return storage()
    .db.query<[T]>(`SELECT value FROM ${table} WHERE key = $1`, [key])
    .mapOne((row) => row[0]).value;
}

const write = (table: StoreTable, key: string, value: SqlValue): void =>
  changeRow(toRowKey(table, key), value, () => {
    preloadedValues.delete(toRowKey(table, key));
    return upsertRows(storage().db, table, [[key, value]]);
  });

const remove = (table: StoreTable, key: string): void =>
  changeRow(toRowKey(table, key), undefined, () => {
    preloadedValues.delete(toRowKey(table, key));
    return storage().db.execute(`DELETE FROM ${table} WHERE key = $1`, [key]);
  });

function scan<T extends SqlValue>(table: StoreTable, from: string, to?: string): Entry<T>[] {
  const upperBound = to === undefined ? '' : ' AND key < $2';
  const storedRows = storage()
    .db.query<[string, T]>(
      `SELECT key, value FROM ${table} WHERE key >= $1${upperBound}`,
      to === undefined ? [from] : [from, to],
    )
    .map(([key, value]): [string, T] => [toRowKey(table, key), value]);
  const tablePrefix = toRowKey(table, '');
  const isInRange = (rowKey: string) =>
    rowKey.startsWith(tablePrefix) &&
    rowKey >= toRowKey(table, from) &&
    (to === undefined || rowKey < toRowKey(table, to));
  return applyUnwrittenChanges(storedRows.value ?? [], isInRange)
    .map(([rowKey, value]) => ({ key: rowKey.slice(tablePrefix.length), value }))
    .sort((a, b) => (a.key < b.key ? -1 : 1));
}

export const getItem = (key: string): string | null => read<string>(KVTable, key) ?? null;

export const setItem = (key: string, value: string): void => write(KVTable, key, value);

export const removeItem = (key: string): void => remove(KVTable, key);

/** Returns the entries with `from` <= key < `to`, sorted by key. */
export const scanItems = (from: string, to?: string): Entry<string>[] => scan(KVTable, from, to);

export const getBlob = (key: string): Uint8Array | undefined => read(KVBlobTable, key);

export function setBlob(key: string, value: Uint8Array | ArrayBuffer): void;
export function setBlob<T extends object>(key: string, value: T, type: MessageType<T>): void;
export function setBlob(key: string, value: object, type?: MessageType<object>): void {
  const isRaw = value instanceof ArrayBuffer || value instanceof Uint8Array;
  const bytes = isRaw ? toBytes(value) : type?.encode(value);
  if (bytes) write(KVBlobTable, key, bytes);
}

export const removeBlob = (key: string): void => remove(KVBlobTable, key);

/** Deletes many blobs in few host calls. If these fail, as on a full phone, stored blobs may remain. */
export function removeBlobs(keys: readonly string[]): void {
  for (let start = 0; start < keys.length; start += MAX_PARAMETERS) {
    const batch = keys.slice(start, start + MAX_PARAMETERS);
    const placeholders = batch.map((_, i) => `$${i + 1}`);
    // A write that has failed would be retried later, and restore the blob.
    const unwritten = batch.filter((key) => getUnwrittenChange(toRowKey(KVBlobTable, key)));
    storage().db.execute(`DELETE FROM ${KVBlobTable} WHERE key IN (${placeholders})`, batch);
    for (const key of unwritten) removeBlob(key);
  }
}

export const scanBlobs = (from: string, to?: string): Entry<Uint8Array>[] =>
  scan(KVBlobTable, from, to);

/** `value` is `undefined` if it can't be decoded. */
export function scanBlobsDecoded<T extends object>(
  type: MessageType<T>,
  from: string,
  to?: string,
): Entry<T | undefined>[] {
  return scanBlobs(from, to).map(({ key, value }) => {
    try {
      return { key, value: type.decode(value) };
    } catch {
      return { key, value: undefined };
    }
  });
}

/** Throws if the stored bytes can't be decoded. */
export function getBlobDecoded<T extends object>(key: string, type: MessageType<T>): T | undefined {
  const bytes = getBlob(key);
  return bytes && type.decode(bytes);
}
