import type { MessageType } from '#messages/message.ts';
import { bytesOf, type SqlValue } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { KVBlobTable, KVTable } from './tables.ts';
import { changeRow, unwrittenRow, withUnwritten } from './unwritten.ts';
import { MOST_PARAMETERS, upsertRows } from './upsert.ts';

export interface Entry<T> {
  key: string;
  value: T;
}

type StoreTable = typeof KVTable | typeof KVBlobTable;

/** What `readAhead` has found, until it is changed or forgotten. */
const ahead = new Map<string, SqlValue | undefined>();
const place = (table: StoreTable, key: string) => `${table}/${key}`;

/**
 * Reads entries of both stores at once, for every read until `forgetReadAhead`: a call to the host
 * may cost more than what it fetches.
 */
export function readAhead(keys: readonly string[]): void {
  const tables = [KVTable, KVBlobTable] as const;
  const params: string[] = [];
  const select = (table: StoreTable) =>
    `SELECT '${table}', key, value FROM ${table} WHERE key IN (${keys.map((key) => `$${params.push(key)}`)})`;
  const found = storage().db.query<[StoreTable, string, SqlValue]>(
    tables.map(select).join(' UNION ALL '),
    params,
  );
  const entries = found.map(([table, key, value]) => [place(table, key), value] as const).value;
  if (!entries) return;
  for (const table of tables) for (const key of keys) ahead.set(place(table, key), undefined);
  for (const [at, value] of entries) ahead.set(at, value);
}

export const forgetReadAhead = (): void => ahead.clear();

function read<T extends SqlValue>(table: StoreTable, key: string): T | undefined {
  const at = place(table, key);
  const left = unwrittenRow(at);
  if (left) return left.row as T | undefined;
  if (ahead.has(at)) return ahead.get(at) as T | undefined;
  return storage()
    .db.query<[T]>(`SELECT value FROM ${table} WHERE key = $1`, [key])
    .mapOne((row) => row[0]).value;
}

const write = (table: StoreTable, key: string, value: SqlValue): void =>
  changeRow(place(table, key), value, () => {
    ahead.delete(place(table, key));
    return upsertRows(storage().db, table, [[key, value]]);
  });

const remove = (table: StoreTable, key: string): void =>
  changeRow(place(table, key), undefined, () => {
    ahead.delete(place(table, key));
    return storage().db.execute(`DELETE FROM ${table} WHERE key = $1`, [key]);
  });

function scan<T extends SqlValue>(table: StoreTable, from: string, to?: string): Entry<T>[] {
  const until = to === undefined ? '' : ' AND key < $2';
  const found = storage()
    .db.query<[string, T]>(
      `SELECT key, value FROM ${table} WHERE key >= $1${until}`,
      to === undefined ? [from] : [from, to],
    )
    .map(([key, value]): [string, T] => [place(table, key), value]);
  const start = place(table, '');
  const isWanted = (at: string) =>
    at.startsWith(start) && at >= place(table, from) && (to === undefined || at < place(table, to));
  return withUnwritten(found.value ?? [], isWanted)
    .map(([at, value]) => ({ key: at.slice(start.length), value }))
    .sort((one, other) => (one.key < other.key ? -1 : 1));
}

export const getItem = (key: string): string | null => read<string>(KVTable, key) ?? null;

export const setItem = (key: string, value: string): void => write(KVTable, key, value);

export const removeItem = (key: string): void => remove(KVTable, key);

/** Entries with `from` <= key < `to`. */
export const scanItems = (from: string, to?: string): Entry<string>[] => scan(KVTable, from, to);

export const getBlob = (key: string): Uint8Array | undefined => read(KVBlobTable, key);

export function setBlob(key: string, value: Uint8Array | ArrayBuffer): void;
export function setBlob<T extends object>(key: string, value: T, type: MessageType<T>): void;
export function setBlob(key: string, value: object, type?: MessageType<object>): void {
  const isRaw = value instanceof ArrayBuffer || value instanceof Uint8Array;
  const bytes = isRaw ? bytesOf(value) : type?.encode(value);
  if (bytes) write(KVBlobTable, key, bytes);
}

export const removeBlob = (key: string): void => remove(KVBlobTable, key);

/** For hundreds of old ones, in few calls. What a full device cannot remove is still there afterwards. */
export function removeBlobs(keys: readonly string[]): void {
  for (let from = 0; from < keys.length; from += MOST_PARAMETERS) {
    const some = keys.slice(from, from + MOST_PARAMETERS);
    const places = some.map((_, at) => `$${at + 1}`);
    storage().db.execute(`DELETE FROM ${KVBlobTable} WHERE key IN (${places})`, some);
  }
}

export const scanBlobs = (from: string, to?: string): Entry<Uint8Array>[] =>
  scan(KVBlobTable, from, to);

/** A value that does not decode is given as undefined. */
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

/** Raises the decoder's error when the stored value is no such message. */
export function getBlobDecoded<T extends object>(key: string, type: MessageType<T>): T | undefined {
  const bytes = getBlob(key);
  return bytes && type.decode(bytes);
}
