import type { Bridge } from './bridge.ts';

const SQLITE_FUNCTIONS = [
  'new_connection',
  'query',
  'execute',
  'execute_batch',
  'close_connection',
];
const HOST_FUNCTIONS = [
  'fs_mkdir',
  'fs_ls',
  'fs_exists',
  'fs_readText',
  'fs_createText',
  'fs_readBinary',
  'fs_createBinary',
  'fs_unlink',
  'fs_mv',
  'fs_cp',
  'read_packaged',
  'download_file',
  'game_download',
  'game_garbage_collect',
  'server_start',
  'server_status',
  'server_stop',
];

/** Creates the host object for the page. Each call blocks until Node has responded. */
export function createRemoteHost(bridge: Bridge, systemdb: unknown): Record<string, unknown> {
  const remoteFunction =
    (method: string) =>
    (...args: unknown[]) =>
      bridge.call(`host.${method}`, args);
  return {
    ...Object.fromEntries(HOST_FUNCTIONS.map((name) => [name, remoteFunction(name)])),
    sqlite: Object.fromEntries(
      SQLITE_FUNCTIONS.map((name) => [name, remoteFunction(`sqlite.${name}`)]),
    ),
    // Notifies native code of a changed learning path. The pretend phone has no such code.
    push_lp_event() {},
    systemdb,
  };
}
