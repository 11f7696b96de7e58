import { lstatSync, realpathSync } from 'node:fs';
import { basename, dirname, isAbsolute, join, resolve, sep } from 'node:path';

/** Returns the path with its symbolic links resolved, or throws if it is outside the allowed folder. */
export type CheckPath = (path: string) => string;

export function createPathCheck(root: string): CheckPath {
  const realRoot = realpathSync(root);
  return (path) => {
    if (typeof path !== 'string' || !isAbsolute(path) || path.includes('\0'))
      throw new Error(`not an absolute path: ${JSON.stringify(path)}`);
    const real = resolveLinks(resolve(path));
    if (real !== realRoot && !real.startsWith(realRoot + sep))
      throw new Error(`outside the device's storage: ${path}`);
    return real;
  };
}

/** Like `realpathSync`, but the last parts of the path may not exist yet. */
function resolveLinks(path: string): string {
  // `existsSync` would return false for a broken link, and a write could then create its target outside the
  // folder. For a broken link, `realpathSync` throws.
  const exists = lstatSync(path, { throwIfNoEntry: false });
  return exists ? realpathSync(path) : join(resolveLinks(dirname(path)), basename(path));
}
