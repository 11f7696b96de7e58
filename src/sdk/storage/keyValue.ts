import type { MessageType } from '#messages/message.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { KVBlobTable, KVTable } from './tables.ts';
import { upsertRows } from './upsert.ts';

export interface Entry<T> {
  key: string;
  value: T;
}

type StoreTable = typeof KVTable | typeof KVBlobTable;

const read = <T extends SqlValue>(table: StoreTable, key: string): T | undefined =>
  storage()
    .db.query<[T]>(`SELECT value FROM ${table} WHERE key = $1`, [key])
    .mapOne((row) => row[0]).value;

function remove(table: StoreTable, key: string): void {
  storage().db.execute(`DELETE FROM ${table} WHERE key = $1`, [key]);
}

function scan<T extends SqlValue>(table: StoreTable, from: string, to?: string): Entry<T>[] {
  const until = to === undefined ? '' : ' AND key < $2';
  const found = storage()
    .db.query<[string, T]>(
      `SELECT key, value FROM ${table} WHERE key >= $1${until}`,
      to === undefined ? [from] : [from, to],
    )
    .map(([key, value]) => ({ key, value }));
  return found.value ?? [];
}

export const getItem = (key: string): string | null => read<string>(KVTable, key) ?? null;

export function setItem(key: string, value: string): void {
  upsertRows(storage().db, KVTable, [[key, value]]);
}

export const removeItem = (key: string): void => remove(KVTable, key);

/** Entries with `from` <= key < `to`. */
export const scanItems = (from: string, to?: string): Entry<string>[] => scan(KVTable, from, to);

export const getBlob = (key: string): Uint8Array | undefined => read(KVBlobTable, key);

export function setBlob(key: string, value: Uint8Array | ArrayBuffer): void;
export function setBlob<T extends object>(key: string, value: T, type: MessageType<T>): void;
export function setBlob(key: string, value: object, type?: MessageType<object>): void {
  const bytes =
    value instanceof Uint8Array
      ? value
      : value instanceof ArrayBuffer
        ? new Uint8Array(value)
        : type?.encode(value);
  if (bytes) upsertRows(storage().db, KVBlobTable, [[key, bytes]]);
}

export const removeBlob = (key: string): void => remove(KVBlobTable, key);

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
