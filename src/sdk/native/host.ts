/**
 * The host object `$kavuni`, which the phone's native shell installs shortly after the script
 * starts. Its calls answer at once, and only values that fit in a message cross it, so that a
 * shell may live in another process.
 */
export type HostResult<T = unknown> =
  | { is_ok: true; value?: T; error?: undefined }
  | { is_ok: false; value?: undefined; error: string };

/** A host gives whole numbers beyond 2^53 as bigint, never rounded. */
export type SqlValue = string | number | bigint | null | Uint8Array;
export type Row = SqlValue[];

/** Opaque: only the host knows what stands behind it. */
export type ConnectionHandle = number | object;

export interface HostSqlite {
  new_connection(path: string): HostResult<ConnectionHandle>;
  close_connection(handle: ConnectionHandle): void;
  query(handle: ConnectionHandle, stmt: string, params: readonly SqlValue[]): HostResult<Row[]>;
  execute(handle: ConnectionHandle, stmt: string, params: readonly SqlValue[]): HostResult;
  execute_batch(handle: ConnectionHandle, sql: string): HostResult;
}

export interface Host {
  sqlite: HostSqlite;
  systemdb?: ConnectionHandle;
  fs_mkdir(path: string): HostResult;
  fs_ls(path: string): HostResult<string[]>;
  fs_exists(path: string): boolean;
  fs_readText(path: string): HostResult<string>;
  fs_createText(path: string, text: string): HostResult;
  fs_readBinary(path: string): HostResult<Uint8Array>;
  fs_createBinary(path: string, bytes: Uint8Array): HostResult;
  fs_unlink(path: string): HostResult;
  fs_mv(from: string, to: string): HostResult;
  fs_cp(from: string, to: string): HostResult;
  /** A file that ships with the app, by its place below `src/assets/packaged/`. */
  read_packaged(file: string): HostResult<Uint8Array>;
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
