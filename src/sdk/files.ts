import { findHost, type HostResult, host } from '#sdk/native/host.ts';
import { type Directories, modules } from '#sdk/native/modules.ts';

export const dirs: Directories = modules.DeviceInfo;

/** Converts a path to a URL for images and videos. An unescaped "?" or "#" would end its path. */
export const fileUrl = (path: string): string =>
  `file://${path.split('/').map(encodeURIComponent).join('/')}`;

const missingHost: HostResult<never> = { is_ok: false, error: '$kavuni not found' };

export const mkdir = (path: string) => host().fs_mkdir(path);
export const ls = (path: string) => host().fs_ls(path);
export const exists = (path: string) => host().fs_exists(path);
/** Returns an error if the host object doesn't exist yet. */
export const readText = (path: string) => findHost()?.fs_readText(path) ?? missingHost;
export const createText = (path: string, text: string) => host().fs_createText(path, text);
export const readBinary = (path: string) => findHost()?.fs_readBinary(path) ?? missingHost;
export const createBinary = (path: string, bytes: Uint8Array) =>
  host().fs_createBinary(path, bytes);
export const unlink = (path: string) => host().fs_unlink(path);
export const mv = (from: string, to: string) => host().fs_mv(from, to);
export const cp = (from: string, to: string) => host().fs_cp(from, to);
/** Only starts the download. `exists` tells whether it has finished. */
export const downloadFile = (url: string, path: string) => host().download_file(url, path);
