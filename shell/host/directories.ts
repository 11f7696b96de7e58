import { mkdirSync } from 'node:fs';
import { join } from 'node:path';

const FOLDERS = {
  mainBundleDirectory: 'bundle',
  documentDirectory: 'documents',
  libraryDirectory: 'library',
  cachesDirectory: 'library/caches',
  temporaryDirectory: 'temporary',
  picturesDirectory: 'pictures',
  musicDirectory: 'music',
  movieDirectory: 'movies',
} as const;

export type Directories = Record<keyof typeof FOLDERS, string>;

/** Creates the directories that are missing. */
export function prepareDirectories(root: string): Directories {
  const entries = Object.entries(FOLDERS).map(([name, folder]) => [name, join(root, folder)]);
  for (const [, path] of entries) mkdirSync(path, { recursive: true });
  return Object.fromEntries(entries);
}
