/** What came of a call to the host. */
export type HostResult<T = unknown> =
  | { is_ok: true; value?: T; error?: undefined }
  | { is_ok: false; value?: undefined; error: string };

/** The same in a host's own words: `is_ok` alone tells, whatever stands beside it. */
export interface HostAnswer<T = unknown> {
  is_ok: boolean;
  value?: T | null;
  error?: string | null;
}

export const resultOf = <T>({ is_ok, value, error }: HostAnswer<T>): HostResult<T> =>
  is_ok ? { is_ok, value: value ?? undefined } : { is_ok, error: error || 'no reason given' };

/** Hosts give bytes as a raw buffer or as a view of one. */
export type HostBytes = ArrayBuffer | ArrayBufferView;

export function bytesOf(given: HostBytes): Uint8Array {
  if (given instanceof Uint8Array) return given;
  return ArrayBuffer.isView(given)
    ? new Uint8Array(given.buffer, given.byteOffset, given.byteLength)
    : new Uint8Array(given);
}

/** A host gives whole numbers beyond 2^53 as bigint, never rounded. */
export type SqlValue = string | number | bigint | null | Uint8Array;
export type Row = SqlValue[];
type HostRow = (SqlValue | HostBytes)[];

/** Opaque: only the host knows what stands behind it. */
export type ConnectionHandle = number | object;

export interface HostSqlite {
  new_connection(path: string): HostAnswer<ConnectionHandle>;
  close_connection(handle: ConnectionHandle): void;
  /** Binds the values in their order: `$1`, `$2` and so on stand once each, in this order. */
  query(handle: ConnectionHandle, stmt: string, params: readonly SqlValue[]): HostAnswer<HostRow[]>;
  execute(handle: ConnectionHandle, stmt: string, params: readonly SqlValue[]): HostAnswer;
  execute_batch(handle: ConnectionHandle, sql: string): HostAnswer;
}

/**
 * The host object `$kavuni`, which the phone's native shell installs shortly after the script
 * starts. Its calls answer at once, and only values that fit in a message cross it, so that a
 * shell may live in another process.
 */
export interface Host {
  sqlite: HostSqlite;
  systemdb?: ConnectionHandle;
  fs_mkdir(path: string): HostAnswer;
  fs_ls(path: string): HostAnswer<string[]>;
  fs_exists(path: string): boolean;
  fs_readText(path: string): HostAnswer<string>;
  fs_createText(path: string, text: string): HostAnswer;
  fs_readBinary(path: string): HostAnswer<HostBytes>;
  fs_createBinary(path: string, bytes: Uint8Array): HostAnswer;
  fs_unlink(path: string): HostAnswer;
  fs_mv(from: string, to: string): HostAnswer;
  fs_cp(from: string, to: string): HostAnswer;
  /** A file that ships with the app, by its place below `src/assets/packaged/`. */
  read_packaged(file: string): HostAnswer<HostBytes>;
  /** Keeps only a complete file, and no web page that came in its place. */
  download_file(address: string, target: string): void;
  /** Fetches and unpacks a package. Its folder holds "kavuni.json" once it is complete. */
  game_download(address: string, folder: string): void;
  game_garbage_collect(gamesDir: string, kind: 'provisioner'): void;
  /** Tells the native side of the learning path that the script has changed it. */
  push_lp_event(kind: number, flag: boolean): void;
  /** Serves the games to their pages, and what they lack from below `proxy`. */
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
  const found = globalThis.$kavuni;
  if (!found) throw new Error('$kavuni not found');
  return found;
}
