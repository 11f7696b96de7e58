import { lstatSync, realpathSync } from 'node:fs';
import { basename, dirname, isAbsolute, join, resolve, sep } from 'node:path';

/** Gives the real place of a path, or throws when that lies outside the fenced folder. */
export type Fence = (path: string) => string;

export function createFence(root: string): Fence {
  const realRoot = realpathSync(root);
  return (path) => {
    if (typeof path !== 'string' || !isAbsolute(path) || path.includes('\0'))
      throw new Error(`not an absolute path: ${JSON.stringify(path)}`);
    const real = realPlace(resolve(path));
    if (real !== realRoot && !real.startsWith(realRoot + sep))
      throw new Error(`outside the device's storage: ${path}`);
    return real;
  };
}

/** Like realpath, for a path whose last parts may not exist yet. */
function realPlace(path: string): string {
  // A link that points nowhere must not pass as a missing file: writing would follow it.
  const exists = lstatSync(path, { throwIfNoEntry: false });
  return exists ? realpathSync(path) : join(realPlace(dirname(path)), basename(path));
}
