import { findHost, type HostResult, host } from '#sdk/native/host.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

const {
  mainBundleDirectory,
  cachesDirectory,
  documentDirectory,
  libraryDirectory,
  picturesDirectory,
  musicDirectory,
  temporaryDirectory,
  DCIMDir,
  movieDirectory,
  ringtoneDirectory,
  SDCardDirectory,
  SDCardApplicationDirectory,
} = modules.DeviceInfo;

/** The device's directories; one that the platform does not offer is undefined. */
export const dirs = {
  mainBundleDirectory,
  cachesDirectory,
  documentDirectory,
  libraryDirectory,
  picturesDirectory,
  musicDirectory,
  temporaryDirectory,
  DCIMDir,
  movieDirectory,
  ringtoneDirectory,
  SDCardDirectory,
  SDCardApplicationDirectory,
};

/** Where a file is now whose path was kept: an iPhone moves the app's folder with each update. */
export function presentPath(kept: string): string {
  const home = documentDirectory ?? '';
  const name = `${home.slice(home.lastIndexOf('/'))}/`;
  const at = IS_IOS ? kept.indexOf(name) : -1;
  return at < 0 ? kept : home + kept.slice(at + name.length - 1);
}

const missingHost: HostResult<never> = { is_ok: false, error: '$kavuni not found' };

export const mkdir = (path: string) => host().fs_mkdir(path);
export const ls = (path: string) => host().fs_ls(path);
export const exists = (path: string) => host().fs_exists(path);
/** Also asked before the host object is there. */
export const readText = (path: string) => findHost()?.fs_readText(path) ?? missingHost;
export const createText = (path: string, text: string) => host().fs_createText(path, text);
export const readBinary = (path: string) => findHost()?.fs_readBinary(path) ?? missingHost;
export const createBinary = (path: string, bytes: Uint8Array) =>
  host().fs_createBinary(path, bytes);
export const unlink = (path: string) => host().fs_unlink(path);
export const mv = (from: string, to: string) => host().fs_mv(from, to);
export const cp = (from: string, to: string) => host().fs_cp(from, to);
/** Only starts the download; `exists` tells when the file is there. */
export const downloadFile = (address: string, target: string) =>
  host().download_file(address, target);
