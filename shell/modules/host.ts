import type { Bridge } from './bridge.ts';

const SQLITE = ['new_connection', 'query', 'execute', 'execute_batch', 'close_connection'];
const FUNCTIONS = [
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

/** The host object as the browser sees it: every call blocks until Node has answered. */
export function remoteHost(bridge: Bridge, systemdb: unknown): Record<string, unknown> {
  const remote =
    (method: string) =>
    (...args: unknown[]) =>
      bridge.call(`host.${method}`, args);
  return {
    ...Object.fromEntries(FUNCTIONS.map((name) => [name, remote(name)])),
    sqlite: Object.fromEntries(SQLITE.map((name) => [name, remote(`sqlite.${name}`)])),
    // The path's view here draws the script's own state, which tells it of every change.
    push_lp_event() {},
    systemdb,
  };
}
