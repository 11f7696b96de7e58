export type HostResult<T = unknown> =
  | { is_ok: true; value?: T; error?: undefined }
  | { is_ok: false; value?: undefined; error: string };

/** The result as the host returns it. Check `is_ok`: `value` and `error` may be set in either case. */
export interface HostResponse<T = unknown> {
  is_ok: boolean;
  value?: T | null;
  error?: string | null;
}

export const toResult = <T>({ is_ok, value, error }: HostResponse<T>): HostResult<T> =>
  is_ok ? { is_ok, value: value ?? undefined } : { is_ok, error: error || 'no reason given' };

type HostBytes = ArrayBuffer | ArrayBufferView;

export function toBytes(bytes: HostBytes): Uint8Array {
  if (bytes instanceof Uint8Array) return bytes;
  return ArrayBuffer.isView(bytes)
    ? new Uint8Array(bytes.buffer, bytes.byteOffset, bytes.byteLength)
    : new Uint8Array(bytes);
}

/** Hosts return whole numbers beyond 2^53 as `bigint`, so that they are not rounded. */
export type SqlValue = string | number | bigint | null | Uint8Array;
export type Row = SqlValue[];
type HostRow = (SqlValue | HostBytes)[];

/** Identifies a database connection. Pass the value back to the host unchanged. */
export type ConnectionHandle = number | object;

export interface HostSqlite {
  new_connection(path: string): HostResponse<ConnectionHandle>;
  close_connection(handle: ConnectionHandle): void;
  /** Binds the values by position, so `stmt` must contain `$1`, `$2` and so on once each, in this order. */
  query(
    handle: ConnectionHandle,
    stmt: string,
    params: readonly SqlValue[],
  ): HostResponse<HostRow[]>;
  execute(handle: ConnectionHandle, stmt: string, params: readonly SqlValue[]): HostResponse;
  execute_batch(handle: ConnectionHandle, sql: string): HostResponse;
}

/**
 * The host object `$kavuni`, which the native side may install only after the script has started. Its
 * functions are synchronous, and only take and return plain data, since the host may run in another process.
 */
export interface Host {
  sqlite: HostSqlite;
  systemdb?: ConnectionHandle;
  fs_mkdir(path: string): HostResponse;
  fs_ls(path: string): HostResponse<string[]>;
  fs_exists(path: string): boolean;
  fs_readText(path: string): HostResponse<string>;
  fs_createText(path: string, text: string): HostResponse;
  fs_readBinary(path: string): HostResponse<HostBytes>;
  fs_createBinary(path: string, bytes: Uint8Array): HostResponse;
  fs_unlink(path: string): HostResponse;
  fs_mv(from: string, to: string): HostResponse;
  fs_cp(from: string, to: string): HostResponse;
  /** Reads a file that ships with the app, by its path below `src/assets/packaged/`. */
  read_packaged(file: string): HostResponse<HostBytes>;
  /** Starts a download. Discards an incomplete file, and a web page that was returned instead of the file. */
  download_file(url: string, target: string): void;
  /** Starts to download and unpack a game. The folder contains `kavuni.json` once the game is complete. */
  game_download(url: string, folder: string): void;
  game_garbage_collect(gamesDir: string, kind: 'provisioner'): void;
  /** Tells the native side that the learning path has changed. */
  push_lp_event(kind: number, flag: boolean): void;
  /** Serves the files in `gamesDir` to the games' web pages, and downloads missing files from `proxy`. */
  server_start(address: string, gamesDir: string, proxy?: string): void;
  server_status(): boolean;
  server_stop(): void;
}

declare global {
  var $kavuni: Host | undefined;
}

export function findHost(): Host | undefined {
  return globalThis.$kavuni;
}

export function host(): Host {
  const foundHost = globalThis.$kavuni;
  if (!foundHost) throw new Error('$kavuni not found');
  return foundHost;
}
